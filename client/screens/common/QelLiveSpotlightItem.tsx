import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/Translation";
import { LiveMeResource } from "../../ui/images/LiveMeResource";
import type { Picture } from "../../ui/images/Picture";
import { TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const SIZE = 96;
export const QEL_TILE_WIDTH = SIZE + spacing.x1;

interface Props {
  readonly picture: Picture;
  readonly onPress: () => void;
  /** The next one of several that lead to the same place: by key and screen reader one is enough. */
  readonly isOneMore: boolean;
}

/** Somebody who streams live on Qel. */
export function QelLiveSpotlightItem({ picture, onPress, isOneMore }: Props) {
  return (
    <TouchableOpacity
      aria-hidden={isOneMore}
      focusable={!isOneMore}
      onPress={onPress}
      style={styles.tile}
    >
      <Image source={picture} style={styles.picture} />
      <View style={styles.badge}>
        <Image source={LiveMeResource.images.triangle()} style={styles.triangle} />
        <Text style={styles.live}>{Translation.get("liveme.live")}</Text>
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  tile: { width: SIZE, height: SIZE, marginRight: spacing.x1 },
  picture: { width: SIZE, height: SIZE, borderRadius: 4 },
  badge: {
    position: "absolute",
    top: spacing.x0_5,
    left: spacing.x0_5,
    flexDirection: "row",
    alignItems: "center",
    gap: 2,
    height: 14,
    paddingHorizontal: spacing.x0_5,
    borderWidth: 0.5,
    borderColor: color.white,
    borderRadius: 7,
    backgroundColor: mixin.color(color.black, 0.5),
  },
  triangle: { width: 8, height: 8 },
  live: { ...font.verySmallMedium, color: color.white },
});
