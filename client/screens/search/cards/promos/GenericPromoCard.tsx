/*
 * Lays out a picture, the title and a flat button inside `PromoFrame`. The frame owns the press
 * and passes down `isBusy`, which adds a spinner beside the button.
 */
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import type { Picture } from "../../../../ui/images/Picture";
import { NeutralButton, RemotePicture } from "../../../../ui/kit";
import DefaultStyle from "../../../../ui/theme";
import { type PromoCardProps, PromoFrame } from "./PromoFrame";
import { PromoTitle } from "./PromoTitle";
import { PADDING, PICTURE } from "./promoMeasures";
import { buttonOfPromo } from "./promoTexts";

const { color, spacing } = DefaultStyle;

/**
 * Both pictures are optional, and the icon wins where both are given.
 */
interface Props extends PromoCardProps {
  readonly icon?: Picture;
  /** The address of a face, where there is no icon. */
  readonly avatar?: unknown;
}

/** Offers a product, with a picture, what it is for, and a button. */
export function GenericPromoCard({ icon, avatar, ...props }: Props) {
  // `icon` and `avatar` are already taken out, so what is spread into the frame below is only what
  // it knows.
  const { promo } = props;
  // An avatar that is not a text draws nothing, and the title then has the whole row. The button
  // has no handler here: a press counts for the card.
  return (
    <PromoFrame {...props}>
      {(isBusy) => (
        <>
          <View style={styles.row}>
            {icon ? (
              <Image source={icon} style={styles.icon} />
            ) : (
              typeof avatar === "string" && <RemotePicture picture={avatar} style={styles.avatar} />
            )}
            <PromoTitle promo={promo} />
          </View>
          <View style={styles.foot}>
            {isBusy && <ActivityIndicator size="small" color={color.azure} />}
            <NeutralButton
              text={buttonOfPromo(promo) ?? ""}
              style={styles.button}
              textStyle={styles.label}
            />
          </View>
        </>
      )}
    </PromoFrame>
  );
}

/**
 * Only the avatar is cut round, by a radius of half its side; an icon keeps its own shape. The
 * button may shrink, so that a long label leaves room for the spinner.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: PADDING,
    paddingTop: spacing.x1,
    paddingHorizontal: PADDING,
  },
  icon: { width: PICTURE, height: PICTURE },
  avatar: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2 },
  foot: { flexDirection: "row", alignItems: "center", justifyContent: "flex-end" },
  button: {
    flexShrink: 1,
    paddingHorizontal: PADDING,
    backgroundColor: "transparent",
    boxShadow: "none",
  },
  label: { color: color.azure },
});
