import type { ReactNode } from "react";
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Utils } from "../../core/Utils";
import { useCoveredHeight } from "../../platform/useCoveredHeight";

interface Props {
  /** For the view around the content. */
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/**
 * Scrolls a form, and keeps the field in which the member types above the keyboard. The end of a
 * form that fills the page lies there as well.
 */
export function FormScrollView({ style, children }: Props) {
  const { height, onLayout } = useCoveredHeight();
  // On iOS the scroll view itself makes room for the keyboard, and moves along with it.
  const makesRoom = Utils.isIos();
  return (
    <View onLayout={onLayout} style={[styles.fill, !makesRoom && { paddingBottom: height }]}>
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[style, makesRoom && { marginBottom: height }]}
        style={styles.fill}
      >
        {children}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
