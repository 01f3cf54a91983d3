import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

/** The foot of a conversation, whatever stands there. */
export function BarFrame({ children }: { readonly children: ReactNode }) {
  return <View style={styles.bar}>{children}</View>;
}

const styles = StyleSheet.create({
  bar: {
    paddingBottom: Utils.getFooterPadding(),
    borderTopWidth: 1,
    borderTopColor: mixin.color(color.black, 0.12),
    backgroundColor: color.white,
  },
});
