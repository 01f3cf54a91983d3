import { memo } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import DefaultStyle from "../theme";

const SIZE = 6;

interface Props {
  /**
   * False, or nothing at all, hides the dot. Null, for a member of whom it isn't known, shows it.
   */
  readonly isOnline?: boolean | null;
  readonly style?: StyleProp<ViewStyle>;
}

/** The dot that marks a member who is online. Hidden, it keeps its place. */
export const OnlineIndicator = memo(function OnlineIndicator({ isOnline = false, style }: Props) {
  if (isOnline === false) {
    return <View aria-hidden style={[styles.dot, style, styles.hidden]} />;
  }
  return (
    <View
      role="img"
      aria-label={Translation.get("messages.FILTER_ONLINE")}
      style={[styles.dot, style]}
    />
  );
});

const styles = StyleSheet.create({
  dot: {
    width: SIZE,
    height: SIZE,
    borderRadius: 7,
    backgroundColor: DefaultStyle.color.online,
  },
  hidden: { opacity: 0 },
});
