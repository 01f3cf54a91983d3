import { type ReactNode, useContext } from "react";
import {
  KeyboardAvoidingView,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from "react-native";
import { Utils } from "../../core/Utils";
import { PageTop } from "../../platform/PageTop";

interface Props {
  /** For the content. */
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** Scrolls a form, and keeps the field in which the member types above the keyboard. */
export function FormScrollView({ style, children }: Props) {
  return (
    // On iOS the scroll view makes room by itself, with the keyboard's own movement.
    <KeyboardAvoidingView
      enabled={Utils.isAndroid()}
      behavior="padding"
      keyboardVerticalOffset={useContext(PageTop)}
      style={styles.fill}
    >
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={style}
        style={styles.fill}
      >
        {children}
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
