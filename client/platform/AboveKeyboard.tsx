import type { ReactNode } from "react";
import { KeyboardAvoidingView, StyleSheet } from "react-native";

/** Ends where the keyboard begins, and moves with it. Its parent begins at the top of the screen. */
export function AboveKeyboard({ children }: { readonly children: ReactNode }) {
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.fill}>
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
