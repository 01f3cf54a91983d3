import { useLayoutEffect, useState, useSyncExternalStore } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { configSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import { openOutside } from "../../core/openOutside";
import { Utils } from "../../core/Utils";
import { BuildSettings } from "../../platform/constants";
import { foldWithin } from "../../platform/foldWithin";
import { Listeners } from "../../platform/Listeners";
import { MovingValue, run } from "../../platform/movement";
import { windowSize } from "../../platform/system";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import DefaultStyle from "../../ui/theme";
import { BANNER_HEIGHT, BANNER_TOP, XSellBanner } from "../common/XSellBanner";
import { LandingHeader } from "./LandingHeader";
import { LandingTabRow, TAB_ROW_HEIGHT } from "./LandingTabRow";
import { LandingXSellHeader } from "./LandingXSellHeader";
import { versionOfToday } from "./loginPictures";
import { isQelCountry, XSellPartner } from "./xSellPartner";

const { color, mixin } = DefaultStyle;

const LEAST_WINDOW_HEIGHT = 480;
const FULL_HEIGHT = 110;
const BAR_HEIGHT = 50;
const COLLAPSED_HEIGHT = 65;
const SIGNUP_HEIGHT = 250;
const SLIDE_MS = 250;

/** The logo needs this much space above it, also on phones whose status bar is lower. */
const LEAST_INSET = 40;
const LEAST_INSET_OF_SMALL_DEVICES = 16;

/** From 0, the full header, to 1, what is left of it above the keyboard. */
const collapse = new MovingValue(0);
/** The same for the height of the header: that isn't drawn by `collapse`, but by a new layout. */
let fold: { readonly isCollapsed: boolean; readonly style?: ViewStyle } = { isCollapsed: false };
const watchers = new Listeners<() => void>();
const watchFold = (watcher: () => void) => watchers.add(watcher);

function slide(isCollapsed: boolean, ms: number): void {
  run(collapse, { to: isCollapsed ? 1 : 0, ms });
  fold = { isCollapsed, style: ms > 0 ? foldWithin(ms) : undefined };
  watchers.forEach((tell) => {
    tell();
  });
}

/** How high the header is, by the height of the window. */
function measure() {
  const inset = Utils.getHeaderPadding();
  const isSmall = Utils.isSmallDevice();
  if (windowSize().height <= LEAST_WINDOW_HEIGHT) {
    const height = BAR_HEIGHT + inset;
    return { isFull: false, isSmall, login: height, aboveKeyboard: height, signup: height };
  }
  const room = Math.max(inset, isSmall ? LEAST_INSET_OF_SMALL_DEVICES : LEAST_INSET);
  return {
    isFull: true,
    isSmall,
    login: FULL_HEIGHT + room,
    aboveKeyboard: COLLAPSED_HEIGHT + inset,
    signup: SIGNUP_HEIGHT,
  };
}

function openPartner(partner: number, version: number): Promise<boolean> {
  const query = `partner=${partner}&campaign=12&source=${version}`;
  return openOutside(`${BuildSettings.webOrigin}/xsell?${query}`);
}

/**
 * The header of the landing page, with its tabs: the brand for the log-in, a partner for sign-up.
 */
export function LandingTabBar(props: TabBarProps) {
  const { value: config } = useStored(configSlice);
  const xSellPartner = isQelCountry(config) ? XSellPartner.QEL : XSellPartner.ORNU;
  /** Whether nobody may sign up in the device's country. */
  const disableRegistration = config?.isSanctionedCountry === true;
  const [version] = useState(versionOfToday);
  /** Measured only once: in a browser the keyboard makes the window smaller. */
  const [{ isFull, isSmall, login, aboveKeyboard, signup }] = useState(measure);
  const { isCollapsed, style: folding } = useSyncExternalStore(watchFold, () => fold);
  useLayoutEffect(() => slide(false, 0), []);

  const isLogin = props.index === 0;
  const roomForTabs = !disableRegistration && styles.aboveTabs;
  return (
    <View style={styles.bar}>
      {isLogin && (
        // On a small device the banner goes while the keyboard is open: it would
        // leave no space for the form.
        <View
          style={
            isSmall && [
              styles.hiding,
              folding,
              { height: isCollapsed ? 0 : BANNER_TOP + BANNER_HEIGHT },
            ]
          }
        >
          <XSellBanner
            partner={xSellPartner}
            version={version}
            top
            onPress={() => openPartner(xSellPartner, version)}
          />
        </View>
      )}
      <View
        // Each tab has a view of its own, so that the change of height between them isn't animated.
        key={props.index}
        style={
          isLogin ? [folding, { height: isCollapsed ? aboveKeyboard : login }] : { height: signup }
        }
      >
        {isLogin ? (
          <LandingHeader isFull={isFull} collapse={collapse} style={roomForTabs} />
        ) : (
          <LandingXSellHeader isFull={isFull} partner={xSellPartner} style={roomForTabs} />
        )}
      </View>
      {!disableRegistration && (
        <View style={styles.tabs}>
          <LandingTabRow {...props} />
        </View>
      )}
    </View>
  );
}

/** Makes the header lower, to leave space for a form above the keyboard. */
LandingTabBar.slideUp = () => slide(true, SLIDE_MS);

LandingTabBar.slideDown = () => slide(false, SLIDE_MS);

const styles = StyleSheet.create({
  /**
   * The shadow sets the bar off from the page: both the page and the active tab's line are white.
   */
  bar: { zIndex: 1, boxShadow: `0px 1px 6px ${mixin.color(color.black, 0.2)}` },
  hiding: { overflow: "hidden" },
  aboveTabs: { paddingBottom: TAB_ROW_HEIGHT },
  tabs: { position: "absolute", right: 0, bottom: 0, left: 0 },
});
