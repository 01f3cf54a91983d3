import { useEffect, useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { useMayMove } from "../../core/useMayMove";
import { FittingText } from "../../platform/FittingText";
import { OrnuXSellResources } from "../../ui/images/OrnuXSellResources";
import type { Picture } from "../../ui/images/Picture";
import { focusRingInside, whiteFocusRingInside } from "../../ui/kit/focusRing";
import { TouchableWithoutFeedback } from "../../ui/kit/TouchableWithoutFeedback";
import DefaultStyle from "../../ui/theme";
import { QEL_LIVE_PICTURES } from "./qelLivePictures";

const { mixin, font, spacing } = DefaultStyle;
const { images } = OrnuXSellResources;

export const BANNER_HEIGHT = 100;
const NOTCH_HEIGHT = 30;
/**
 * Space above a banner at the top of the screen, on phones whose camera would cover it. They are
 * known by their high status bar.
 */
export const BANNER_TOP = Utils.getHeaderPadding() > NOTCH_HEIGHT ? NOTCH_HEIGHT : 0;
/**
 * The text grows with the system's text size only up to this factor: larger letters would be cut.
 */
const LARGEST_TEXT = 1.5;

const QEL = 1;
const LIVE_VERSION = 11;
const ROTATE_EVERY_MS = 10_000;

const SHOWN_AT_ONCE = 4;
const FIRST_ROTATION = 1;

/** The picture of people beside the text, by the version of the banner. */
const PEOPLE: { readonly [version: number]: () => Picture } = {
  12: images.bannerV12Right,
  13: images.bannerV13Right,
};

const livePictures = (rotation: number) =>
  QEL_LIVE_PICTURES.filter((_, index) => (index + rotation) % SHOWN_AT_ONCE === 0);

/** What a banner for Ornu shows first. */
export function bannerPictures(version: number): Picture[] {
  const people = PEOPLE[version];
  const pictures = people ? [images.bannerLeft, people] : livePictures(FIRST_ROTATION);
  return [...pictures, images.bannerLogo].map((picture) => picture());
}

/** People who stream live, four at a time. */
function LivePictures() {
  const [rotation, setRotation] = useState(FIRST_ROTATION);
  const mayMove = useMayMove();
  useEffect(() => {
    if (!mayMove) {
      return;
    }
    const timer = setInterval(
      () => setRotation((last) => (last % SHOWN_AT_ONCE) + 1),
      ROTATE_EVERY_MS,
    );
    return () => clearInterval(timer);
  }, [mayMove]);
  return (
    <View style={styles.live}>
      {livePictures(rotation).map((picture, place) => (
        <Image key={`place${place}`} source={picture()} style={styles.livePicture} />
      ))}
    </View>
  );
}

interface Props {
  /** 1 for Qel, anything else for Ornu. */
  readonly partner: number;
  readonly version: number;
  /** Whether the banner stands at the top edge of the screen. */
  readonly top?: boolean;
  readonly onPress: () => void;
}

/** Advertises one of the sibling services. */
export function XSellBanner({ partner, version, top, onPress }: Props) {
  const isQel = partner === QEL;
  const isLive = isQel || version === LIVE_VERSION;
  const look = isQel ? qelStyles : ornuStyles;
  const people = PEOPLE[version];
  const text = isQel ? "banner_qel" : isLive ? "banner_ornu_live" : "banner_ornu";
  return (
    <TouchableWithoutFeedback onPress={onPress}>
      <View style={[styles.banner, look.ground]}>
        {top && <View style={styles.top} />}
        <View style={styles.row}>
          {!isLive && <Image source={images.bannerLeft()} style={styles.left} />}
          <View style={isLive ? styles.liveLabel : styles.label}>
            <Image
              source={isQel ? images.qelBannerLogo() : images.bannerLogo()}
              resizeMode="contain"
              style={styles.logo}
            />
            <FittingText
              maxFontSizeMultiplier={LARGEST_TEXT}
              numberOfLines={3}
              style={[styles.text, look.text]}
            >
              {Translation.get(`migration.${text}`)}
            </FittingText>
          </View>
          {isLive && <LivePictures />}
          {!isLive && people && <Image source={people()} style={styles.right} />}
        </View>
      </View>
    </TouchableWithoutFeedback>
  );
}

const qelStyles = StyleSheet.create({
  ground: { ...focusRingInside, backgroundColor: "#FFF" },
  text: { color: "#111" },
});

const ornuStyles = StyleSheet.create({
  ground: { ...whiteFocusRingInside, backgroundColor: "#8227FF" },
  text: { color: "#FEE500" },
});

const styles = StyleSheet.create({
  banner: { overflow: "hidden" },
  top: { height: BANNER_TOP },
  row: { height: BANNER_HEIGHT, flexDirection: "row", alignItems: "flex-end" },
  left: { width: 124, height: 85, flexShrink: 1 },
  label: {
    flexGrow: 1,
    flexBasis: 120,
    alignSelf: "center",
    alignItems: "center",
    paddingHorizontal: spacing.x1,
  },
  liveLabel: { flex: 1, alignSelf: "center", alignItems: "center", paddingLeft: spacing.x1 },
  logo: { width: "90%", height: 32 },
  text: { ...font.caption, ...mixin.fontWeight("700"), textAlign: "center" },
  /** Taller than the banner, which shows only its upper part. */
  right: { width: 100, height: 150, marginBottom: -58 },
  live: { flex: 4, alignSelf: "center", flexDirection: "row" },
  livePicture: { flex: 1, height: 70, marginHorizontal: 5, borderRadius: 10 },
});
