import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";

interface Props {
  readonly children: ReactNode;
  /** Below the centred content. */
  readonly footer?: ReactNode;
}

/** The frame of the notices in place of the messages. On a small phone it scrolls. */
export function NotificationScreenContainer({ children, footer }: Props) {
  return (
    <ScrollView
      // The member may be writing in the field below.
      keyboardShouldPersistTaps="handled"
      style={styles.page}
      contentContainerStyle={styles.content}
    >
      <View style={styles.column}>{children}</View>
      {footer}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: "#FAFAFA" },
  content: { flexGrow: 1, paddingVertical: 16 },
  column: { flexGrow: 1, alignItems: "center", justifyContent: "center", marginHorizontal: 24 },
});
