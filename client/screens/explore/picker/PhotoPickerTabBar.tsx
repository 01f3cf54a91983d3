import { StyleSheet, Text, View } from "react-native";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import { Utils } from "../../../core/Utils";
import { choiceStop, tabGroup } from "../../../platform/choiceGroups";
import { TouchableOpacity } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import type { TabBarProps } from "../../../ui/kit/TabBarProps";
import DefaultStyle from "../../../ui/theme";
import { usePhotoPicker } from "./PhotoPicker";
import { PhotoPickerCameraControls } from "./PhotoPickerCameraControls";

const { color, font } = DefaultStyle;

const TAB_WIDTH = 100;
const TAB_HEIGHT = 30;

/** The sources of a photo as tabs, and the buttons of the camera. */
export function PhotoPickerTabBar({ tabs, index, onPressTab }: TabBarProps) {
  const picker = usePhotoPicker();
  const shown = tabs[index];
  // A live stream needs the whole screen.
  if (shown?.params.tabBarVisible === false) {
    return null;
  }
  const isLibrary = ({ name }: { readonly name: string }) => name === "Library";
  const label = (title: string, isShown = false) => (
    <Text numberOfLines={1} style={[styles.label, isShown && styles.shown]}>
      {ViewHelper.strtoupper(title)}
    </Text>
  );
  return (
    <View style={styles.bar}>
      <View style={styles.tabs}>
        {/* The phone's own library opens over the picker: the tab stays where it is. */}
        {tabs.filter(isLibrary).map(({ name, title }) => (
          <TouchableOpacity
            key={name}
            accessibilityLabel={title}
            onPress={picker.selectFromLibrary}
            style={styles.tab}
          >
            {label(title)}
          </TouchableOpacity>
        ))}
        <View {...tabGroup} style={styles.group}>
          {tabs
            .filter((tab) => !isLibrary(tab))
            .map(({ name, title }) => {
              const isShown = name === shown?.name;
              return (
                <TouchableOpacity
                  key={name}
                  {...choiceStop(isShown)}
                  accessibilityRole="tab"
                  accessibilityLabel={title}
                  aria-selected={isShown}
                  onPress={() => onPressTab(name)}
                  style={styles.tab}
                >
                  {label(title, isShown)}
                </TouchableOpacity>
              );
            })}
        </View>
      </View>
      <PhotoPickerCameraControls isShown={shown?.name === "Photo"} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingBottom: Utils.getFooterPadding(), backgroundColor: color.white },
  tabs: { flexDirection: "row", justifyContent: "center", height: TAB_HEIGHT, marginTop: 8 },
  group: { flexDirection: "row" },
  tab: { ...focusRingInside, width: TAB_WIDTH, alignItems: "center", justifyContent: "center" },
  label: { ...font.captionMedium, color: color.grey },
  shown: { color: color.brand },
});
