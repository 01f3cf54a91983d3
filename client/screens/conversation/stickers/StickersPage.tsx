/*
 * Shows the stickers of one pack under a button that gets it. The pack comes with the navigation
 * and is not loaded here; accessTo decides from it which button and icon appear and whether the
 * button can be pressed. A press goes to StickersPagePresenter, which buys or adds the pack, tells
 * other pages and closes this one.
 */
import { useEffect } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core";
import type { Navigation } from "../../../core/Navigation";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import type { StickerPack } from "../../../model/giftsAndStickers";
import {
  ButtonBack,
  CreditsButton,
  NeutralButton,
  PremiumButton,
  RemotePicture,
} from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { PackAccessIcon } from "./PackAccessIcon";
import { accessTo, packOffer } from "./packAccess";
import { StickersPagePresenter } from "./StickersPagePresenter";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Keyed by the results of accessTo, like the icons. A pack that is already owned and a free one
 * share a button; they differ in the text and in whether it is disabled.
 */
const BUTTONS = {
  added: NeutralButton,
  premium: PremiumButton,
  credits: CreditsButton,
  free: NeutralButton,
};

/**
 * Makes up for the width of the back arrow, so that the title stands in the middle of the screen.
 */
const TITLE_IN_MIDDLE = { marginRight: 39, textAlign: "center" } as const;

/**
 * The title comes from the store, not from the pack, so it is the same for all packs.
 */
function StickerPackHeader({ onPressBack }: { readonly onPressBack: () => void }) {
  return (
    <View style={styles.header}>
      <View>
        <ButtonBack colorAndroid={color.white} onPressBack={onPressBack} />
      </View>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.headerTitle}>
        {Translation.get("stickerstore.title")}
      </Text>
    </View>
  );
}

interface PackProps {
  readonly navigation: Navigation;
  readonly pack: StickerPack;
}

/**
 * Kept apart from StickersPage so that the presenter is created only when there is a pack. A hook
 * can't be called conditionally within one component.
 */
function Pack({ navigation, pack }: PackProps) {
  const presenter = usePresenter(() => new StickersPagePresenter(navigation, pack));
  const { isBuying } = presenter.state;
  const { thumbImage, firstName, descriptionText, stickers } = pack;
  // Worked out from the pack as it was when the page opened, so it doesn't become "added" after a
  // purchase. What keeps the button disabled from then until the page closes is isBuying, which
  // stays true on success.
  const access = accessTo(pack);
  // The capital letter matters: JSX would take a lower-case name for a built-in element.
  const ClaimButton = BUTTONS[access];
  return (
    <View style={styles.page}>
      <StickerPackHeader onPressBack={navigation.goBack} />
      <View style={styles.pack}>
        <View style={styles.about}>
          {!!thumbImage && (
            <RemotePicture picture={thumbImage} resizeMode="contain" style={styles.thumb} />
          )}
          <View style={styles.texts}>
            <Text style={styles.title}>{firstName}</Text>
            <Text style={styles.description}>{descriptionText}</Text>
          </View>
          <PackAccessIcon pack={pack} checkSize={14} />
        </View>
        <ClaimButton
          text={packOffer(pack)}
          onPress={presenter.claim}
          disabled={access === "added" || isBuying}
          isLoading={isBuying}
        />
      </View>
      <ScrollView style={styles.stickers} contentContainerStyle={styles.grid}>
        {stickers?.map(({ stickerId, image }) => (
          <View key={stickerId} style={styles.cell}>
            <RemotePicture picture={image} resizeMode="contain" style={styles.sticker} />
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * All stickers of one pack, and the way to get it. A link brings no pack: the page closes at once.
 */
export function StickersPage({
  navigation,
  stickerPack,
}: PageProps<typeof Path.PATH_INBOX_STICKERS_PAGE>) {
  // Going back is a side effect and has to wait until rendering is done. Until the page is gone,
  // the component renders nothing.
  useEffect(() => {
    if (!stickerPack) {
      navigation.goBack();
    }
  }, [navigation, stickerPack]);
  return stickerPack ? <Pack navigation={navigation} pack={stickerPack} /> : null;
}

/**
 * A cell takes a quarter of the width and the grid wraps, so ten stickers stand in rows of 4, 4
 * and 2. In headerTitle the part for iOS comes last because its marginRight has to replace the one
 * above; elsewhere the spread of false adds nothing.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  header: {
    ...mixin.iosHeaderSpacing(56),
    flexDirection: "row",
    alignItems: "stretch",
    backgroundColor: color.brand,
  },
  headerTitle: {
    ...mixin.fontWeight(font.weight.medium),
    flex: 1,
    alignSelf: "center",
    marginRight: spacing.x2,
    fontSize: 20,
    lineHeight: 24,
    color: color.white,
    ...(Utils.isIos() && TITLE_IN_MIDDLE),
  },
  pack: {
    gap: spacing.x2,
    padding: spacing.x2,
    borderBottomWidth: 1,
    borderBottomColor: mixin.color(color.black, 0.12),
  },
  about: { flexDirection: "row", alignItems: "center", gap: spacing.x2 },
  thumb: { width: 40, height: 40, backgroundColor: "transparent" },
  texts: { flex: 1 },
  title: { ...font.subheadingMedium, maxWidth: 250, color: color.black },
  description: { ...font.caption, maxWidth: 200, color: color.grey },
  stickers: { flex: 1, backgroundColor: "#FAFAFA" },
  grid: { flexDirection: "row", flexWrap: "wrap", paddingVertical: spacing.x1 },
  cell: { width: "25%", alignItems: "center", paddingVertical: spacing.x1 },
  sticker: { width: 74, height: 80, backgroundColor: "transparent" },
});
