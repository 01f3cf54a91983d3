import type { ReactNode } from "react";
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Utils } from "../../core/Utils";
import { useCoveredHeight } from "../../platform/useCoveredHeight";
import { ShowInForm } from "../../ui/kit/ShowInForm";
import { useShowInForm } from "./useShowInForm";

interface Props {
  /** For the view around the content. */
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/**
 * Scrolls a form, and keeps the field in which the member types above the keyboard. The end of a
 * form that fills the page lies there as well. What turns out to be wrong comes into sight.
 */
export function FormScrollView({ style, children }: Props) {
  const { height, onLayout } = useCoveredHeight();
  // On iOS the scroll view itself makes room for the keyboard, and moves along with it.
  const makesRoom = Utils.isIos();
  const { show, frame, scrollView } = useShowInForm(height);
  return (
    <View
      ref={frame}
      onLayout={onLayout}
      style={[styles.fill, !makesRoom && { paddingBottom: height }]}
    >
      <ScrollView
        {...scrollView}
        automaticallyAdjustKeyboardInsets
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[style, makesRoom && { marginBottom: height }]}
        style={styles.fill}
      >
        <ShowInForm value={show}>{children}</ShowInForm>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
