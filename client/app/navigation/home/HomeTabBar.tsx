import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSelector } from "react-redux";
import { ReduxStore, type StoreState } from "../../../api/store/ReduxStore";
import { ApplicationController } from "../../../controllers/ApplicationController";
import { Utils } from "../../../core/Utils";
import type { Settings } from "../../../model/memberSettings";
import { tabGroup } from "../../../platform/choiceGroups";
import { ApplicationResources } from "../../../ui/images/ApplicationResources";
import type { Picture } from "../../../ui/images/Picture";
import type { CounterName } from "../../../ui/kit/CounterTabBar";
import { getHomeTabBarHeight } from "../../../ui/kit/homeTabBarHeight";
import type { TabBarProps } from "../../../ui/kit/TabBarProps";
import DefaultStyle from "../../../ui/theme";
import { HomeTabBarItem } from "./HomeTabBarItem";
import { LiveBadge } from "./LiveBadge";

const { color, mixin } = DefaultStyle;
const { images } = ApplicationResources;

interface Look {
  readonly icon: () => Picture;
  readonly counter?: CounterName;
  /** Whether the count stays while the member is looking at the tab. */
  readonly keepsCounter?: boolean;
}

const LOOKS: { readonly [tab: string]: Look } = {
  Explore: { icon: images.tabExplore, counter: "discoverBadge" },
  Search: { icon: images.tabSearch },
  Live: { icon: images.tabLive },
  Inbox: { icon: images.tabInbox, counter: "inboxBadge", keepsCounter: true },
  Activity: { icon: images.tabActivity, counter: "notificationCenterBadge", keepsCounter: true },
  YourProfile: { icon: images.tabYourProfile, counter: "profileBadge" },
};

/**
 * The settings, or the last ones when a read has failed: the tabs must not change because the
 * network is slow.
 */
function useLastSettings(): Settings | null {
  const settings = useSelector((state: StoreState) => state.CACHE_SETTINGS.value);
  const [last, setLast] = useState(settings);
  if (settings && settings !== last) {
    setLast(settings);
  }
  return settings ?? last;
}

/** Only when the bar appears: a sign-out empties the store too, and nobody may ask then. */
function readFirst(): void {
  const { CACHE_COUNTERS, CACHE_SETTINGS } = ReduxStore.getState();
  const log = (error: unknown) => console.error("Could not read what the tabs show", error);
  if (!CACHE_COUNTERS.initiated) {
    ApplicationController.getCounters().catch(log);
  }
  if (!CACHE_SETTINGS.initiated) {
    ApplicationController.getSettings().catch(log);
  }
}

/**
 * The bar at the bottom of the home tabs. Live video takes the place of the own profile for members
 * who have it.
 */
export function HomeTabBar({ tabs, index, onPressTab }: TabBarProps) {
  useEffect(readFirst, []);
  const settings = useLastSettings();
  const counters = useSelector((state: StoreState) => state.CACHE_COUNTERS.value);
  const isBoosting = useSelector(
    (state: StoreState) => state.CACHE_BOOST_ASSIGNMENTS.value?.isBoost === true,
  );
  const hasLive = settings ? settings.hasLiveStreaming === true : true;
  const hasQelLive = settings?.qelLive?.enabled === true;
  const active = tabs[index]?.name;
  const hidden = hasLive ? "YourProfile" : "Live";

  const hadLive = useRef(hasLive);
  useEffect(() => {
    if (hadLive.current === hasLive) {
      return;
    }
    hadLive.current = hasLive;
    // Nobody may be left on a tab that is gone.
    if (active === hidden) {
      onPressTab(hasLive ? "Activity" : "Explore");
    }
  }, [hasLive, active, hidden, onPressTab]);

  const iconOf = (name: string): Picture | undefined => {
    if (name === "Explore" && settings?.hasExploreV2 === false) {
      return images.tabDiscover();
    }
    if (name === "YourProfile" && isBoosting) {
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
