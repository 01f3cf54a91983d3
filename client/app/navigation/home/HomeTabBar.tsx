/*
 * Draws the home tabs from the stored settings, counters and boost, and leaves out either Live or
 * YourProfile. The settings decide which of the two is hidden, and with it whether a boost can
 * show and be checked. When that choice changes under a member who is on the tab that goes, an
 * effect opens a neighbour through `onPressTab`. The bar doesn't keep the active tab itself: it
 * comes from the caller as `index`.
 */
import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { boostSlice, countersSlice, settingsSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { Utils } from "../../../core/Utils";
import { tabGroup } from "../../../platform/choiceGroups";
import { livePartner } from "../../../screens/live/LivePartner";
import { ApplicationResources } from "../../../ui/images/ApplicationResources";
import type { Picture } from "../../../ui/images/Picture";
import type { CounterName } from "../../../ui/kit/CounterTabBar";
import { getHomeTabBarHeight } from "../../../ui/kit/homeTabBarHeight";
import type { TabBarProps } from "../../../ui/kit/TabBarProps";
import DefaultStyle from "../../../ui/theme";
import { HomeTabBarItem } from "./HomeTabBarItem";
import { LiveBadge } from "./LiveBadge";

const CHECK_BOOST_EVERY_MS = 60_000;

const { color, mixin } = DefaultStyle;
const { images } = ApplicationResources;

interface Look {
  /**
   * A function, so the picture is looked up when the tab is drawn and not when this module loads.
   */
  readonly icon: () => Picture;
  readonly counter?: CounterName;
  /** Whether the count stays while the member is looking at the tab. */
  readonly keepsCounter?: boolean;
}

/**
 * Keyed by route name. A tab without an entry here has no icon and isn't drawn.
 */
const LOOKS: { readonly [tab: string]: Look } = {
  Explore: { icon: images.tabExplore, counter: "discoverBadge" },
  Search: { icon: images.tabSearch },
  Live: { icon: images.tabLive },
  Inbox: { icon: images.tabInbox, counter: "inboxBadge", keepsCounter: true },
  Activity: { icon: images.tabActivity, counter: "notificationCenterBadge", keepsCounter: true },
  YourProfile: { icon: images.tabYourProfile, counter: "profileBadge" },
};

/**
 * The bar at the bottom of the home tabs. Live video takes the place of the own profile for members
 * who have it.
 */
export function HomeTabBar({ tabs, index, onPressTab }: TabBarProps) {
  const { value: settings } = useStored(settingsSlice);
  const { value: counters } = useStored(countersSlice);
  const { value: boost } = useStored(boostSlice);
  // Live video is assumed until the settings are known. Once they are, only a plain true counts,
  // so a missing value means no live video.
  const hasLive = settings ? settings.hasLiveStreaming === true : true;
  const hasQelLive = settings?.qelLive?.enabled === true;
  // `index` counts all tabs, the hidden one too. Hence the comparison by name further down, not by
  // position among the drawn tabs.
  const active = tabs[index]?.name;
  const hidden = hasLive ? "YourProfile" : "Live";
  // The rocket replaces the icon of YourProfile, which is hidden from members with live video. For
  // them there is nothing to check.
  const hasRocket = boost?.isBoost === true && !hasLive;

  // Runs once per mount. What `start` returns goes to React as the clean-up of the effect.
  useEffect(() => livePartner().start(), []);

  useEffect(() => {
    if (!hasRocket) {
      return;
    }
    // Nothing tells the app when a boost is over.
    const checks = setInterval(boostSlice.load, CHECK_BOOST_EVERY_MS);
    // Runs as soon as a check finds the boost over, since `hasRocket` then turns false, and also
    // when the bar is unmounted.
    return () => clearInterval(checks);
  }, [hasRocket]);

  // Starts with the value of the first render, so mounting alone opens no tab. If settings without
  // live video arrive later, that counts as a change from the assumed true.
  const hadLive = useRef(hasLive);
  useEffect(() => {
    // A sign-out empties the store while the bar still stands: nothing may be opened then.
    if (!settings || hadLive.current === hasLive) {
      return;
    }
    // Noted before the tab is checked, so that each change is handled once. Otherwise a later run,
    // after the member has moved, would take it for a new change.
    hadLive.current = hasLive;
    // Nobody may be left on a tab that is gone.
    if (active === hidden) {
      // `hasLive` is already the new value: true means that YourProfile has just gone, false that
      // Live has.
      onPressTab(hasLive ? "Activity" : "Explore");
    }
  }, [settings, hasLive, active, hidden, onPressTab]);

  // Special icons come first, then the one from `LOOKS`. The comparison with false keeps the usual
  // Explore icon while the settings are unknown.
  const iconOf = (name: string): Picture | undefined => {
    if (name === "Explore" && settings?.hasExploreV2 === false) {
      return images.tabDiscover();
    }
    if (name === "YourProfile" && hasRocket) {
      return images.tabBoost();
    }
    if (name === "Live" && hasQelLive) {
      return images.tabLiveQel();
    }
    return LOOKS[name]?.icon();
  };

  return (
    <View {...tabGroup} style={styles.bar}>
      {tabs.map(({ name, title }) => {
        const icon = iconOf(name);
        // The empty object covers names without a look. A tab without a counter, or with counters
        // not yet loaded, gets 0.
        const { counter, keepsCounter = false } = LOOKS[name] ?? {};
        return (
          icon &&
          name !== hidden && (
            <HomeTabBarItem
              key={name}
              title={title}
              icon={icon}
              isActive={name === active}
              isTinted={name !== "Live" || !hasQelLive}
              counter={(counter && counters?.[counter]) ?? 0}
              keepsCounter={keepsCounter}
              onPress={() => onPressTab(name)}
            >
              {name === "Live" && <LiveBadge isOfQel={hasQelLive} />}
            </HomeTabBarItem>
          )
        );
      })}
    </View>
  );
}

/**
 * The height is fixed and includes the footer padding, so a larger padding leaves less room for
 * the tabs.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    height: getHomeTabBarHeight(),
    paddingBottom: Utils.getFooterPadding(),
    paddingHorizontal: 4,
    borderTopWidth: 0.5,
    borderTopColor: mixin.color(color.black, 0.1),
    backgroundColor: color.white,
  },
});
