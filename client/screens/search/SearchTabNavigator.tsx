import type { SearchOrder } from "../../api/cache/SearchCache";
import { Translation } from "../../core/Translation";
import { Tabs } from "../../ui/kit";
import { SearchTabBar } from "./SearchTabBar";
import { SearchTabScreen } from "./SearchTabScreen";

const TABS: readonly { name: string; order: SearchOrder; titleKey: string }[] = [
  { name: "SearchAll", order: "all", titleKey: "search.tab_all_ios" },
  { name: "SearchOnline", order: "online", titleKey: "search.tab_online_ios" },
  { name: "SearchNew", order: "new", titleKey: "search.tab_new_ios" },
  { name: "SearchHot", order: "hottest", titleKey: "search.tab_hot_ios" },
];

/** The members who fit the saved filter, in one of four orders. */
export function SearchTabNavigator() {
  return (
    <Tabs
      top={SearchTabBar}
      tabs={TABS.map(({ name, order, titleKey }) => ({
        name,
        title: Translation.get(titleKey),
        page: <SearchTabScreen order={order} />,
      }))}
    />
  );
}
