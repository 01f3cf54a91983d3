import { type ReactNode, useRef } from "react";
import {
  Image,
  type LayoutChangeEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { Translation } from "../core/texts/Translation";
import { useWindowSize } from "../platform/useWindowSize";
import { ApplicationResources } from "../ui/images/ApplicationResources";
import { TouchableOpacity } from "../ui/kit/TouchableOpacity";
import DefaultStyle from "../ui/theme";

const { color, mixin, spacing } = DefaultStyle;

// Shares of the window.
const WIDTH = 0.77;
const MOST_HEIGHT = 0.9;

const CLOSE_SIZE = 28;
const CLOSE_MARK_SIZE = 14;

interface Props {
  readonly radius: number;
  readonly style: StyleProp<ViewStyle>;
  /** Lies over the upper edge of the card. */
  readonly above?: ReactNode;
  /** How far the card begins below the top of `above`. */
  readonly top?: number;
  /** If given, the card has a cross in its corner, which calls it. */
  readonly onClose?: () => void;
  readonly children: ReactNode;
}

/** A card as high as its content. When the screen leaves no more room, it scrolls. */
export function DialogCard({ radius, style, above, top = 0, onClose, children }: Props) {
  const size = useWindowSize();
  const card = useRef<ScrollView>(null);
  const height = useRef(0);

  /** The keyboard takes room from the card, and the input that opened it stands near the end. */
  const keepInputInSight = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height: newHeight } = nativeEvent.layout;
    if (newHeight < height.current) {
      card.current?.scrollToEnd();
    }
    height.current = newHeight;
  };

  const corners = { borderRadius: radius };
  return (
    <View
      pointerEvents="box-none"
      style={[styles.room, { maxHeight: MOST_HEIGHT * size.height + CLOSE_SIZE / 2 }]}
    >
      <ScrollView
        ref={card}
        onLayout={keepInputInSight}
        alwaysBounceVertical={false}
        // Android would hide the bar at once, and with it that there are buttons further down.
        persistentScrollbar
        // Otherwise the first press on a button would only close the keyboard.
        keyboardShouldPersistTaps="handled"
        style={[styles.window, corners, { width: WIDTH * size.width }]}
      >
        <View style={[styles.card, { marginTop: top }, corners, style]}>{children}</View>
        {above}
      </ScrollView>
      {onClose && (
        <TouchableOpacity
          accessibilityLabel={Translation.get("permissions.close")}
          onPress={onClose}
          style={[styles.close, { top }]}
        >
          <Image source={ApplicationResources.images.toastClose()} style={styles.closeMark} />
        </TouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Half of the cross hangs over the edge of the card. It needs this room, since phones report no
  // presses outside a view.
  room: {
    flexShrink: 1,
    marginBottom: spacing.x1,
    paddingTop: CLOSE_SIZE / 2,
    paddingHorizontal: CLOSE_SIZE / 2,
  },
  window: { flexGrow: 0 },
  card: { backgroundColor: color.white },
  close: {
    position: "absolute",
    right: 0,
    width: CLOSE_SIZE,
    height: CLOSE_SIZE,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 2,
    borderColor: color.white,
    borderRadius: CLOSE_SIZE / 2,
    backgroundColor: color.black,
    boxShadow: `0 1px 3px ${mixin.color(color.black, 0.25)}`,
  },
  closeMark: { width: CLOSE_MARK_SIZE, height: CLOSE_MARK_SIZE, tintColor: color.white },
});
