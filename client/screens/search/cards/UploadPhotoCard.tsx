/*
 * Draws one large button, an icon in a tinted circle above a short text, and hands a press on to
 * the caller; it keeps no state.
 */
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { SearchResources } from "../../../ui/images/SearchResources";
import { TouchableOpacity } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { cardStyles } from "./cardStyles";

const { color, font, mixin } = DefaultStyle;
/**
 * Outer size, border included: the border of 2 leaves 86 inside, so the icon of 48 has 19 free on
 * each side.
 */
const CIRCLE = 90;

interface Props {
  readonly onPress: () => void;
  readonly style: StyleProp<ViewStyle>;
}

/** Asks a member without a photo to add one. */
export function UploadPhotoCard({ onPress, style }: Props) {
  // Later styles win: the card's own go over the shared ground, and the caller's `style` over
  // both.
  return (
    <TouchableOpacity onPress={onPress} style={[cardStyles.plain, styles.card, style]}>
      <View style={styles.circle}>
        <Image
          source={SearchResources.images.photoUpload()}
          tintColor={color.brand}
          style={styles.icon}
        />
      </View>
      <Text numberOfLines={2} style={styles.text}>
        {Translation.get("search.photoupload_add")}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * The circle's radius is half its side, 45 for 90; both follow `CIRCLE`, so a new size keeps it
 * round.
 */
const styles = StyleSheet.create({
  card: { ...focusRingInside, alignItems: "center", justifyContent: "center", gap: 10 },
  circle: {
    alignItems: "center",
    justifyContent: "center",
    width: CIRCLE,
    height: CIRCLE,
    borderWidth: 2,
    borderRadius: CIRCLE / 2,
    borderColor: color.brand,
    backgroundColor: mixin.color(color.brand, 0.1),
  },
  icon: { width: 48, height: 48 },
  text: { ...font.bodyMedium, textAlign: "center", color: color.brand },
});
