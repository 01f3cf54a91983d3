/*
 * Shows what a list looks like while it has no rows to offer: loading, loading more, or failed.
 * The refresh badge lies over the first loading list and is driven by one flag, which a press on
 * the badge clears and the button below sets again.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ListErrorView } from "../../../ui/kit/ListErrorView";
import { ListLoadingItem } from "../../../ui/kit/ListLoadingItem";
import { ListLoadingScreen } from "../../../ui/kit/ListLoadingScreen";
import { RefreshBadge } from "../../../ui/kit/RefreshBadge";
import { NeutralButton } from "../../../ui/kit/styledButtons";
import { Example } from "../Example";

export default function ListStatesSection() {
  // Starts as true, so the badge is there at once without a press on "More news".
  const [hasNews, setHasNews] = useState(true);
  return (
    <>
      <Example name="Loading, with a refresh badge">
        <View style={styles.list}>
          <ListLoadingScreen listKey="flat" />
          <RefreshBadge
            show={hasNews}
            text="Neue Suchergebnisse sind da"
            onPress={() => setHasNews(false)}
          />
        </View>
        <NeutralButton text="More news" onPress={() => setHasNews(true)} />
      </Example>
      <Example name="Loading cards">
        <View style={styles.list}>
          <ListLoadingScreen listKey="cards" showCardStyle />
        </View>
      </Example>
      <Example name="Next page">
        <ListLoadingItem />
      </Example>
      <Example name="Failed">
        <ListErrorView onPress={() => {}} />
      </Example>
    </>
  );
}

/**
 * Gives the loading screens a fixed height to fill, as nothing else here bounds them.
 */
const styles = StyleSheet.create({
  list: { height: 250, marginHorizontal: -16 },
});
