/*
 * Stacks the Spotlight on the tab bar and hands all tab props on unchanged.
 */
import { StyleSheet, View } from "react-native";
import { Utils } from "../../core/Utils";
import { CounterTabBar } from "../../ui/kit/CounterTabBar";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import DefaultStyle from "../../ui/theme";
import { Spotlight } from "../common/spotlight/Spotlight";

/** The spotlight and the tabs above the search results. */
export function SearchTabBar(props: TabBarProps) {
  return (
    <View style={styles.bar}>
      <Spotlight />
      <CounterTabBar {...props} />
    </View>
  );
}

/**
 * The top padding keeps the content clear of the header area. It is read once, when the module
 * loads.
 */
const styles = StyleSheet.create({
  bar: { paddingTop: Utils.getHeaderPadding(), backgroundColor: DefaultStyle.color.white },
});
