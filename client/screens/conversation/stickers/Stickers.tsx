/*
 * Shows the sticker store as two tabs over one StickerStorePresenter. Both tabs draw the same
 * loaded packs, one of them through a filter, so a load started by either updates both. A press on
 * a row goes to the presenter, which opens the page of that pack.
 */
import { FlatList, StyleSheet, View } from "react-native";
import { settingsSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { Translation, useEachShowing, useNavigation } from "../../../core";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { usePresenter } from "../../../core/usePresenter";
import type { StickerPack } from "../../../model/giftsAndStickers";
import { CounterTabBar, MainNavigationHeader, Tabs } from "../../../ui/kit";
import type { TabBarProps } from "../../../ui/kit/TabBarProps";
import DefaultStyle from "../../../ui/theme";
import { PageLoading } from "../../common/PageLoading";
import { getMyPacks } from "./packAccess";
import { StickerPackRow } from "./StickerPackRow";
import { StickerStorePresenter } from "./StickerStorePresenter";

const { color } = DefaultStyle;

const keyOf = ({ stickerPackId }: StickerPack) => String(stickerPackId);

function StickerStoreTabBar(tabs: TabBarProps) {
  const { goBack } = useNavigation();
  return (
    <View style={styles.header}>
      <MainNavigationHeader title={Translation.get("stickerstore.title")} onBackPress={goBack} />
      <CounterTabBar {...tabs} />
    </View>
  );
}

interface ListProps {
  readonly store: StickerStorePresenter;
  /**
   * Narrows the list at each render and leaves the loaded packs as they are. Without it all packs
   * are shown.
   */
  readonly choose?: (packs: readonly StickerPack[]) => readonly StickerPack[];
}

function Packs({ store, choose = (packs) => packs }: ListProps) {
  const { packs, hasFailed } = store.state;
  // Loads again at each showing, not just the first. Packs that are already there stay on screen
  // meanwhile, as load doesn't clear them.
  useEachShowing(store.load);
  if (packs) {
    return (
      <FlatList
        data={choose(packs)}
        keyExtractor={keyOf}
        renderItem={({ item }) => <StickerPackRow pack={item} onPress={store.open} />}
        style={styles.list}
      />
    );
  }
  // Reached only while packs is null. An empty list counts as loaded and shows an empty page, and
  // a failed reload keeps the older packs instead of coming here.
  return <PageLoading hasFailed={hasFailed} onRetry={store.load} />;
}

/** The store for packs of stickers. */
export function Stickers(given: PageProps<typeof Path.PATH_INBOX_STICKERS>) {
  const store = usePresenter(() => new StickerStorePresenter(given));
  // The settings are read anew after each payment, unlike the member's own record.
  const { value: settings } = useStored(settingsSlice);
  // False as long as the settings are missing. Until they arrive, the member's own tab leaves out
  // premium packs, even those that were added.
  const isPremium = settings?.isdiamond === true;
  const { get } = Translation;
  return (
    <View style={styles.page}>
      <Tabs
        top={StickerStoreTabBar}
        tabs={[
          {
            name: "AllStickers",
            title: get("stickerstore.tabbar_ALL"),
            page: <Packs store={store} />,
          },
          {
            name: "MyStickers",
            title: get("stickerstore.tabbar_YOUR_STICKERS"),
            page: <Packs store={store} choose={(packs) => getMyPacks(packs, isPremium)} />,
          },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  header: { backgroundColor: color.white },
  list: { flex: 1, backgroundColor: "#FAFAFA" },
});
