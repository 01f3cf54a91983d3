import { type ReactNode, useRef } from "react";
import {
  type LayoutChangeEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { Utils } from "../core/Utils";
import DefaultStyle from "../ui/theme";

// Shares of the window.
const WIDTH = 0.77;
const MOST_HEIGHT = 0.9;

interface Props {
  readonly radius: number;
  readonly style: StyleProp<ViewStyle>;
  /** Lies over the upper edge of the card. */
  readonly above?: ReactNode;
  readonly children: ReactNode;
}

/** As high as what it holds, until the screen leaves no more room: then it scrolls. */
export function DialogCard({ radius, style, above, children }: Props) {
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
    <ScrollView
      ref={card}
      onLayout={keepInputInSight}
      alwaysBounceVertical={false}
      // Else the first press on a button would only close the keyboard.
      keyboardShouldPersistTaps="handled"
      style={[
        styles.window,
        corners,
        { width: WIDTH * Utils.deviceWidth(), maxHeight: MOST_HEIGHT * Utils.deviceHeight() },
      ]}
    >
      <View style={[styles.card, corners, style]}>{children}</View>
      {above}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  window: { flexGrow: 0, marginVertical: DefaultStyle.spacing.x1 },
  card: { backgroundColor: DefaultStyle.color.white },
});
