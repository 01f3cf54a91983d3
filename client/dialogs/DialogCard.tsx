import type { ReactNode } from "react";
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Utils } from "../core/Utils";
import DefaultStyle from "../ui/theme";

// Shares of the window.
const WIDTH = 0.77;
const MOST_HEIGHT = 0.9;

interface Props {
  readonly style: StyleProp<ViewStyle>;
  readonly contentStyle: StyleProp<ViewStyle>;
  /** Lies over the upper edge of the card and doesn't scroll. */
  readonly above?: ReactNode;
  readonly children: ReactNode;
}

/** As high as what it holds, until the screen leaves no more room: then that scrolls. */
export function DialogCard({ style, contentStyle, above, children }: Props) {
  return (
    <View
      pointerEvents="box-none"
      style={[styles.box, { maxHeight: MOST_HEIGHT * Utils.deviceHeight() }]}
    >
      <ScrollView
        alwaysBounceVertical={false}
        // Else the first press on a button would only close the keyboard.
        keyboardShouldPersistTaps="handled"
        style={[styles.card, { width: WIDTH * Utils.deviceWidth() }, style]}
        contentContainerStyle={contentStyle}
      >
        {children}
      </ScrollView>
      {above}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexShrink: 1 },
  card: { flexGrow: 0, backgroundColor: DefaultStyle.color.white },
});
