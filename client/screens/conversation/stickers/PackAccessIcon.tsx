/*
 * Turns the way a member gets a pack into one small tinted picture. The choice comes from
 * accessTo, which also decides the wording in packOffer, so icon and text can't disagree about the
 * same pack.
 */
import { Image, StyleSheet, View } from "react-native";
import type { StickerPack } from "../../../model/giftsAndStickers";
import { StickerStoreResources } from "../../../ui/images/StickerStoreResources";
import DefaultStyle from "../../../ui/theme";
import { accessTo } from "./packAccess";

const { color } = DefaultStyle;
const { check, premium, credits, download } = StickerStoreResources.images;

const SIZE = 22;

/**
 * Has one entry for each result of accessTo; a result without an entry would break the
 * destructuring in PackAccessIcon.
 */
const ICONS = {
  added: { picture: check, tint: color.green },
  premium: { picture: premium, tint: color.premiumColor },
  credits: { picture: credits, tint: color.yellow },
  free: { picture: download, tint: color.unchecked },
};

interface Props {
  readonly pack: StickerPack;
  /** The size of the check mark, which is drawn smaller than the other icons. */
  readonly checkSize: number;
}

/** Shows how the member gets a pack. */
export function PackAccessIcon({ pack, checkSize }: Props) {
  const access = accessTo(pack);
  const { picture, tint } = ICONS[access];
  // Only the check mark follows the caller. The box around it stays at 22, so a checkSize of 16
  // leaves 3 free on each side and the texts beside it keep their width.
  const size = access === "added" ? checkSize : SIZE;
  return (
    <View aria-hidden style={styles.box}>
      <Image
        source={picture()}
        tintColor={tint}
        resizeMode="contain"
        style={{ width: size, height: size }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: SIZE, height: SIZE, alignItems: "center", justifyContent: "center" },
});
