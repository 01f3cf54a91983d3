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

/** Once it is due, or the member looks for it, it is there for good. */
function Grid({ isDue, children }: GridProps) {
  const isSeen = useIsInFront();
  const [isThere, setIsThere] = useState(false);
  if (!isThere && (isDue || isSeen)) {
    setIsThere(true);
  }
  return isThere && children;
}

/** The members who fit the saved filter, in one of four orders. */
export function SearchTabNavigator() {
  const navigation = useNavigation();
  /** The others load as soon as they don't take the line from the one in front. */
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
