/*
 * Stacks the page header on the tab bar, both on one white background. The tab props go on to
 * `CounterTabBar` unchanged, while the back button gets `goBack` from the page context, so whoever
 * renders this has no handler to pass.
 */
import { StyleSheet, View } from "react-native";
import { useNavigation } from "../../core/PageContext";
import { Translation } from "../../core/texts/Translation";
import { CounterTabBar } from "../../ui/kit/CounterTabBar";
import { MainNavigationHeader } from "../../ui/kit/MainNavigationHeader";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import DefaultStyle from "../../ui/theme";

/** The header and the tabs above the matches and the people whom the member likes. */
export function MatchesAndYourLikesTabBar(props: TabBarProps) {
  const { goBack } = useNavigation();
  return (
    <View style={styles.bar}>
      <MainNavigationHeader title={Translation.get("shared.tab_activity")} onBackPress={goBack} />
      <CounterTabBar {...props} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: DefaultStyle.color.white },
});
