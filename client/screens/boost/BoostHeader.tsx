/*
 * Stacks the navigation bar and the tab bar on one white background, and hands the tab props on
 * untouched.
 */
import { StyleSheet, View } from "react-native";
import { useNavigation } from "../../core/PageContext";
import { Translation } from "../../core/texts/Translation";
import { CounterTabBar, MainNavigationHeader } from "../../ui/kit";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import DefaultStyle from "../../ui/theme";

const { color } = DefaultStyle;

/** The header of a running boost: a title above tabs. */
export function BoostHeader(tabs: TabBarProps) {
  // Taken from the page's context, because the tabs component that renders this header passes tab
  // props, not navigation.
  const { goBack } = useNavigation();
  return (
    <View style={styles.header}>
      <MainNavigationHeader title={Translation.get("boost.boost_progress")} onBackPress={goBack} />
      <CounterTabBar {...tabs} />
    </View>
  );
}

const styles = StyleSheet.create({ header: { backgroundColor: color.white } });
