/*
 * Shows the new likes and visits in a tooltip and reads them out to screen readers. The counts are
 * filtered, named and formatted once, and both the tooltip and the announcement are made from that
 * list, so they can't differ. A press answers with the action "press", by which the caller can
 * tell it from a popup that was closed without one.
 */
import { useEffect } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../core/texts/Translation";
import { Utils } from "../core/Utils";
import type { LikeAndVisitPopup } from "../model/popups";
import { MovingView } from "../platform/MovingView";
import { announce } from "../platform/screenReader";
import { ApplicationResources } from "../ui/images/ApplicationResources";
import { BaseTooltip } from "../ui/kit/BaseTooltip";
import DefaultStyle from "../ui/theme";
import { GROWING } from "./appearance";
import { type PopupViewProps, useAutoClose } from "./popupView";

const { color, font, spacing } = DefaultStyle;
/**
 * These are functions, called only when the icon is drawn.
 */
const { popupLikes, popupVisits } = ApplicationResources.images;

const AUTO_CLOSE_MS = 5_000;
/**
 * The tooltip aims at the middle of a tab. On a width of 400 each tab has 80: 3.5 * 80 = 280 is
 * the middle of the fourth, 4.5 * 80 = 360 that of the fifth.
 */
const TABS = 5;
const ICON_SIZE = 16;
/**
 * Buttons above the tab bar are added to this: with a `buttonsHeight` of 60 the tooltip stands at
 * 100.
 */
const ABOVE_TAB_BAR = 40;

/** Points at the activity tab, which stands one place later when there is a tab for live video. */
export function LikeAndVisitPopupView(props: PopupViewProps<LikeAndVisitPopup>) {
  const { popup, shown, onPopupResolve } = props;
  useAutoClose(props, AUTO_CLOSE_MS);
  // A label is the end of a translation key, not a shown text. Counts of zero or null drop out
  // while they are still numbers, before formatting.
  const counters = [
    { label: "likes", icon: popupLikes, count: popup.likes ?? 0 },
    { label: "views", icon: popupVisits, count: popup.visits ?? 0 },
  ]
    .filter(({ count }) => count > 0)
    .map(({ label, icon, count }) => ({
      name: Translation.get(`socialprofile.label_${label}`),
      icon,
      count: Utils.formatCounter(count),
    }));
  const news = counters.map(({ name, count }) => `${name}: ${count}`).join(", ");
  // Depends on the text and not on `counters`, which is a new array at each drawing and would be
  // announced again each time.
  useEffect(() => announce(news), [news]);
  // The view covers the whole screen, but "box-none" lets presses beside the tooltip through to
  // the page.
  return (
    <MovingView
      follows={shown}
      look={GROWING}
      accessibilityRole="alert"
      pointerEvents="box-none"
      style={StyleSheet.absoluteFill}
    >
      <BaseTooltip
        bottom={ABOVE_TAB_BAR + (popup.buttonsHeight ?? 0)}
        left={(Utils.deviceWidth() / TABS) * (popup.hasLiveStreaming ? 4.5 : 3.5)}
        backgroundColor={color.brand}
        onPress={() => onPopupResolve("press")}
      >
        <View style={styles.counters}>
          {counters.map(({ name, icon, count }) => (
            <View key={name} style={styles.counter}>
              <Image source={icon()} accessibilityLabel={name} style={styles.icon} />
              <Text style={styles.count}>{count}</Text>
            </View>
          ))}
        </View>
      </BaseTooltip>
    </MovingView>
  );
}

const styles = StyleSheet.create({
  counters: {
    flexDirection: "row",
    gap: spacing.x2,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1_5,
  },
  counter: { flexDirection: "row", alignItems: "center", gap: spacing.x0_5 },
  icon: { width: ICON_SIZE, height: ICON_SIZE, tintColor: color.white },
  count: { ...font.bodyMedium, color: color.white },
});
