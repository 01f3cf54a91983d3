import { type ReactNode, useCallback, useState } from "react";
import type { SearchOrder } from "../../api/cache/SearchCache";
import { useIsInFront, useNavigation } from "../../core/PageContext";
import { Translation } from "../../core/texts/Translation";
import { Tabs } from "../../ui/kit";
import { SearchTabBar } from "./SearchTabBar";
import { SearchTabScreen } from "./SearchTabScreen";

const TABS: readonly { name: string; order: SearchOrder; titleKey: string }[] = [
  { name: "SearchAll", order: "all", titleKey: "search.tab_all_ios" },
  { name: "SearchOnline", order: "online", titleKey: "search.tab_online_ios" },
  { name: "SearchNew", order: "new", titleKey: "search.tab_new_ios" },
  { name: "SearchHot", order: "hottest", titleKey: "search.tab_hot_ios" },
];

interface GridProps {
  readonly isDue: boolean;
  readonly children: ReactNode;
}

/**
 * Mounts the results of a tab when they are due, or earlier when the member opens the tab. From
 * then on they stay.
 */
function Grid({ isDue, children }: GridProps) {
  const isSeen = useIsInFront();
  const [isThere, setIsThere] = useState(false);
  if (!isThere && (isDue || isSeen)) {
    setIsThere(true);
  }
  return isThere && children;
}

/** The search page: members who fit the saved filter, in four tabs that differ in their order. */
export function SearchTabNavigator() {
  const navigation = useNavigation();
  /** The first tab has its answer: now the others can load without slowing it down. */
  const [hasFirst, setHasFirst] = useState(false);
  const onAnswer = useCallback(() => setHasFirst(true), []);
  return (
    <Tabs
      top={SearchTabBar}
      tabs={TABS.map(({ name, order, titleKey }) => ({
        name,
        title: Translation.get(titleKey),
        page: (
          <Grid isDue={hasFirst}>
            <SearchTabScreen navigation={navigation} order={order} onAnswer={onAnswer} />
          </Grid>
        ),
      }))}
    />
  );
}
