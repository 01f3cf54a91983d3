/*
 * Draws a pack as one pressable line: picture, two names and the icon for how to get it. The offer
 * isn't written out in the row; it is only part of the label for screen readers, because the icon
 * that shows it is hidden from them.
 */
import { memo } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { StickerPack } from "../../../model/giftsAndStickers";
import { RemotePicture, TouchableHighlight } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { PackAccessIcon } from "./PackAccessIcon";
import { packOffer } from "./packAccess";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly pack: StickerPack;
  /**
   * Gets the pack itself, so a list can hand the same function to all rows. A new function on each
   * render would make memo useless.
   */
  readonly onPress: (pack: StickerPack) => void;
}

/** One pack in a list, with what it takes to get it. */
export const StickerPackRow = memo(function StickerPackRow({ pack, onPress }: Props) {
  // Each of these may be missing. The names are drawn only when both are there, while the label
  // leaves out just the empty ones and joins the rest.
  const { thumbImage, firstName, name } = pack;
  const offer = packOffer(pack);
  return (
    <TouchableHighlight
      accessibilityLabel={[firstName, name, offer].filter(Boolean).join(", ")}
      onPress={() => onPress(pack)}
      style={focusRingInside}
    >
      <View style={styles.row}>
        {!!thumbImage && (
          <RemotePicture picture={thumbImage} resizeMode="contain" style={styles.picture} />
        )}
        <View style={styles.texts}>
          {!!firstName && !!name && (
            <>
              <Text style={styles.title}>{firstName}</Text>
              <Text style={styles.subtitle}>{name}</Text>
            </>
          )}
        </View>
        <PackAccessIcon pack={pack} checkSize={16} />
      </View>
    </TouchableHighlight>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x2,
    padding: spacing.x2,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: mixin.color(color.black, 0.12),
  },
  picture: { width: 40, height: 40, backgroundColor: "transparent" },
  texts: { flex: 1 },
  title: { ...font.subheadingMedium, color: color.black },
  subtitle: { ...font.body, color: color.grey },
});
