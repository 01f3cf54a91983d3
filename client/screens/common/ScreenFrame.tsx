import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Utils } from "../../core/Utils";
import { MainNavigationHeader } from "../../ui/kit/MainNavigationHeader";
import DefaultStyle from "../../ui/theme";
import { FormScrollView } from "./FormScrollView";

interface Props {
  readonly title: string;
  readonly onBackPress: () => void;
  /** For the view around all rows. */
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** A title above rows that scroll. Screens also show it while they load. */
export const ScreenFrame = ({ title, onBackPress, style, children }: Props) => (
  <View style={styles.screen}>
    <MainNavigationHeader title={title} onBackPress={onBackPress} />
    <FormScrollView style={[styles.rows, style]}>{children}</FormScrollView>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: DefaultStyle.color.white },
  rows: { flexGrow: 1, paddingBottom: Utils.getFooterPadding() },
});
