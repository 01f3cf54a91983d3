import type { ReactNode } from "react";
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useWindowSize } from "../platform/useWindowSize";
import DefaultStyle from "../ui/theme";

const MARGIN = 18;
const MOST_WIDTH = 375;
/** As a share of the window. */
const MOST_HEIGHT = 0.9;

/** Known before anything is drawn, so that pages in the card have their width from the start. */
export const liveCardWidth = (windowWidth: number): number =>
  Math.min(MOST_WIDTH, windowWidth - 2 * MARGIN);

interface Props {
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** The wide card of the dialogs about live video. What doesn't fit scrolls. */
export function LiveDialogCard({ style, children }: Props) {
  const { width, height } = useWindowSize();
  return (
    <ScrollView
      alwaysBounceVertical={false}
      showsVerticalScrollIndicator={false}
      style={[styles.window, { width: liveCardWidth(width), maxHeight: MOST_HEIGHT * height }]}
    >
      <View style={[styles.card, style]}>{children}</View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  window: { flexGrow: 0, borderRadius: 10 },
  card: { alignItems: "center", paddingTop: DefaultStyle.spacing.x3 },
});
