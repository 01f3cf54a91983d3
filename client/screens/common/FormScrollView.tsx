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
  /** For the view around the content. */
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** Scrolls a form, and keeps the field in which the member types above the keyboard. */
export function FormScrollView({ style, children }: Props) {
  return (
    // On iOS the scroll view itself makes room for the keyboard, and moves along with it.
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
