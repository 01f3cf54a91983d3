/*
 * Lays a panel over the bottom of its container with a title, two choices and the filter button.
 * The first choice and the filter button both call `onPressOptionsFilter`, while dismissing hides
 * the panel and tells the caller.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { NeutralButton, TouchableOpacity } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { SearchFilterButton } from "./SearchFilterButton";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly onPressOptionsFilter: () => void;
  readonly onDismiss: () => void;
}

/** Tells members that they can search worldwide now, around the button that leads there. */
export function FilterOnboardingPopover({ onPressOptionsFilter, onDismiss }: Props) {
  // Lives only as long as this component is mounted: mounted anew, the panel shows again unless
  // the caller leaves it out.
  const [isVisible, setIsVisible] = useState(true);
  if (!isVisible) {
    return null;
  }
  // The one way in which the panel hides itself. Opening the filter leaves `isVisible` as it is,
  // so after that the caller decides whether the panel stays.
  const dismiss = () => {
    setIsVisible(false);
    onDismiss();
  };
  return (
    <View style={styles.panel}>
      <Text style={styles.title}>{Translation.get("search.onboarding_title")}</Text>
      <View style={styles.row}>
        <NeutralButton
          text={Translation.get("search.button_show_me")}
          onPress={onPressOptionsFilter}
          style={styles.show}
          textStyle={styles.showText}
        />
        <TouchableOpacity onPress={dismiss} style={whiteFocusRingInside}>
          <Text style={styles.dismiss}>{Translation.get("search.button_dismiss")}</Text>
        </TouchableOpacity>
      </View>
      <SearchFilterButton rippleEffect onPress={onPressOptionsFilter} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    padding: spacing.x5,
    gap: spacing.x2_5,
    overflow: "hidden",
    backgroundColor: color.searchCardOverlay,
  },
  title: { ...font.title, color: color.white },
  row: { flexDirection: "row", alignItems: "center", gap: spacing.x2_5 },
  show: { backgroundColor: color.white },
  showText: { color: color.searchCardOverlay },
  dismiss: { ...font.bodyMedium, color: color.white },
});
