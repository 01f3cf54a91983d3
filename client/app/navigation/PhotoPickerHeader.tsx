/*
 * Draws a titled header with a close button that opens "Home", unless the params of the tab at
 * `index` ask for it to be hidden.
 */
import { useContext } from "react";
import { Image, StyleSheet } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { ExploreResources } from "../../ui/images/ExploreResources";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";
import { OpenContext } from "./OpenContext";
import { StackHeader } from "./StackHeader";

/**
 * The header above the tabs for a new photo. A tab
 * with live video needs the whole screen and hides it.
 */
export function PhotoPickerHeader({ tabs, index }: TabBarProps) {
  // Read before the early return below, since React needs the same hooks on each render, and
  // `index` may move between tabs that show the header and tabs that hide it.
  const open = useContext(OpenContext);
  // Only an explicit `false` hides the header: a tab without `tabBarVisible`, or an `index`
  // without a tab, still gets one.
  if (tabs[index]?.params.tabBarVisible === false) {
    return null;
  }
  return (
    <StackHeader title={Translation.get("explore.screen_photopicker_title")}>
      <TouchableOpacity
        accessibilityLabel={Translation.get("permissions.close")}
        onPress={() => open("Home")}
        style={styles.close}
      >
        <Image source={ExploreResources.images.closeIcon()} style={styles.icon} />
      </TouchableOpacity>
    </StackHeader>
  );
}

const styles = StyleSheet.create({
  close: { justifyContent: "center", paddingLeft: 21, paddingRight: 16 },
  icon: { tintColor: DefaultStyle.color.grey },
});
