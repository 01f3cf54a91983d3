import { type ReactNode, useContext } from "react";
import { KeyboardAvoidingView, StyleSheet } from "react-native";
import { PageTop } from "./PageTop";

/**
 * A view that ends where the keyboard begins, and moves
 * with it. Its parent must begin at the top of the page.
 */
export function AboveKeyboard({ children }: { readonly children: ReactNode }) {
  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={useContext(PageTop)}
      style={styles.fill}
    >
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
