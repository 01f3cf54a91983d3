/*
 * Wraps a thumbnail or a running video in a press target and centres a round badge over it. It
 * keeps no state: the owner's `action` decides what is drawn, and `onPress` leaves the change to
 * the owner. The badge lies in a layer that fills the target, so it doesn't push the children
 * aside.
 */
import type { ReactNode } from "react";
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { MessagesResources } from "../images/MessagesResources";
import type { Picture } from "../images/Picture";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, mixin } = DefaultStyle;

/**
 * The values are functions that `Badge` calls as it draws. "pause" has no entry because
 * `VideoButton` leaves the badge out before it would be looked up.
 */
const ICONS = new Map<string, () => Picture>([
  ["play", MessagesResources.images.play],
  ["replay", MessagesResources.images.replay],
]);

interface Props {
  readonly accessibilityLabel: string;
  /** "play" and "replay" show a badge; "pause" shows the thumbnail alone. */
  readonly action: string;
  readonly onPress: () => void;
  readonly style?: StyleProp<ViewStyle>;
  /** The thumbnail. */
  readonly children?: ReactNode;
}

function Badge({ action }: { readonly action: string }) {
  const icon = ICONS.get(action);
  // An unknown action doesn't break the screen: the error is logged on each drawing and the white
  // circle stays empty.
  if (!icon) {
    console.error(`Unknown action[${action}]`);
  }
  return <View style={styles.badge}>{icon && <Image source={icon()} style={styles.icon} />}</View>;
}

/** Starts and stops a video. */
export function VideoButton({ accessibilityLabel, action, onPress, style, children }: Props) {
  return (
    <TouchableOpacity
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={[styles.target, style]}
    >
      {children}
      <View style={styles.layer}>{action !== "pause" && <Badge action={action} />}</View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  target: {
    flex: 1,
    minWidth: 35,
    minHeight: 35,
    alignItems: "center",
    justifyContent: "center",
  },
  layer: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  badge: {
    width: 40,
    height: 40,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 20,
    backgroundColor: color.white,
  },
  icon: { width: 20, height: 20, tintColor: mixin.color(color.black, 0.54) },
});
