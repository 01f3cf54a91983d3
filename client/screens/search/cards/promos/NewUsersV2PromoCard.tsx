/*
 * Lays out the faces, with a premium badge over their middle, beside the title. `PromoFrame`
 * handles the press; the content has no button and looks the same while busy.
 */
import { Image, StyleSheet, View } from "react-native";
import { SearchResources } from "../../../../ui/images/SearchResources";
import DefaultStyle from "../../../../ui/theme";
import { FaceSquare } from "./FaceSquare";
import { type PromoCardProps, PromoFrame } from "./PromoFrame";
import { PromoTitle } from "./PromoTitle";
import { FACES, PADDING } from "./promoMeasures";

const { color, mixin } = DefaultStyle;
const BADGE = 28;

/** Offers premium, for writing to new members before anybody else. */
export function NewUsersV2PromoCard(props: PromoCardProps) {
  const { promo } = props;
  // The plain `View` around faces and badge is what the badge is placed against; without it the
  // badge would be measured from the row.
  return (
    <PromoFrame {...props}>
      {() => (
        <View style={styles.row}>
          <View>
            <FaceSquare promo={promo} />
            <View style={styles.badge}>
              <Image source={SearchResources.images.premiumBadge()} style={styles.icon} />
            </View>
          </View>
          <PromoTitle promo={promo} />
        </View>
      )}
    </PromoFrame>
  );
}

/**
 * Half of what `FACES` leaves beside the badge of 28 goes above and to the left, which centres it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", padding: PADDING, gap: PADDING },
  badge: {
    position: "absolute",
    top: (FACES - BADGE) / 2,
    left: (FACES - BADGE) / 2,
    borderRadius: BADGE / 2,
    boxShadow: `0px 1px 4px ${mixin.color(color.black, 0.3)}`,
  },
  icon: { width: BADGE, height: BADGE },
});
