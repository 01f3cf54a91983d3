import type { ReactNode } from "react";
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from "react-native";

interface Props {
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** The words of an offer. If the card is too low, they scroll, and the buttons stay in sight. */
export function OfferWords({ style, children }: Props) {
  return (
    <ScrollView style={styles.words} contentContainerStyle={style}>
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ words: { flexGrow: 0 } });
