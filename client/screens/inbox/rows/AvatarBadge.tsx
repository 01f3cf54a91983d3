import { Image, StyleSheet, View } from "react-native";
import type { Picture } from "../../../ui/images/Picture";
import DefaultStyle from "../../../ui/theme";

const { color } = DefaultStyle;

const SIZE = 20;

interface Props {
  readonly ground: string;
  readonly icon: Picture;
}

/** A small sign at the lower right of a picture, such as the heart of a match. */
export function AvatarBadge({ ground, icon }: Props) {
  return (
    <View style={[styles.badge, { backgroundColor: ground }]}>
      <Image source={icon} resizeMode="contain" tintColor={color.white} style={styles.icon} />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    right: 0,
    bottom: -1,
    alignItems: "center",
    justifyContent: "center",
    width: SIZE,
    height: SIZE,
    borderWidth: 2,
    borderColor: color.white,
    borderRadius: SIZE / 2,
  },
  icon: { width: 8, height: 7 },
});
