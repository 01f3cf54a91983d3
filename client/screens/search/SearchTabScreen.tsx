/*
 * Draws the results for one search order as a grid whose card size follows the width of the
 * window. One `SearchGrid` holds the state, and the member actions, the search actions and the
 * paged list all work on that same object. The width goes through `fitGrid` to a card size, which
 * both `packRows` and the card renderer use, so that rows and cards agree. A failed load puts an
 * error view in place of the whole page, and pressing it calls `grid.load`.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { SearchOrder } from "../../api/cache/SearchCache";
import type { Navigation } from "../../core/Navigation";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import type { SearchCard } from "../../model/searches";
import type { LineListHandle } from "../../platform/lists/LineList";
import { useWindowSize } from "../../platform/useWindowSize";
import { ListErrorView, PagedListView, RefreshBadge } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { LoadMoreErrorCard } from "./cards/LoadMoreErrorCard";
import { FILTER_BUTTON_ROOM, SearchFilterButton } from "./cards/SearchFilterButton";
import { MemberActions } from "./MemberActions";
import { CARD_MARGIN, fitGrid, packRows } from "./packRows";
import { SearchActions } from "./SearchActions";
import { SearchCardView } from "./SearchCardView";
import { SearchGrid } from "./SearchGrid";
import { SearchLoadingCard } from "./SearchLoadingCard";

const { color, spacing } = DefaultStyle;

/**
 * The numbers 0 to 15 serve as keys for the loading cards. Their container wraps them into rows
 * and hides what goes beyond its edge, so a small window simply shows fewer.
 */
const LOADING_CARDS = Array.from({ length: 16 }, (_, place) => place);

interface Props {
  /** That of the whole search page, which is told nothing when the member changes the tab. */
  readonly navigation: Navigation;
  readonly order: SearchOrder;
  /** Called when the first cards have come, or have failed to load. */
  readonly onAnswer: () => void;
}

/** The results of one search tab. */
export function SearchTabScreen({ navigation, order, onAnswer }: Props) {
  const grid = usePresenter(() => new SearchGrid(navigation, order));
  // Kept in state so that both action objects stay the same from one drawing to the next.
  // Otherwise `renderCard` would be a new function each time.
  const [members] = useState(() => new MemberActions(grid, navigation));
  const [actions] = useState(() => new SearchActions(grid, navigation));
  const list = useRef<LineListHandle>(null);
  // A failure counts as an answer too. If a retry sets this back to false, the next answer calls
  // `onAnswer` again, and so does a new `onAnswer` function, so the caller has to bear repeated
  // calls.
  const hasAnswer = grid.state.isLoaded || grid.state.hasFailed;
  useEffect(() => {
    if (hasAnswer) {
      onAnswer();
    }
  }, [hasAnswer, onAnswer]);

  const { width } = useWindowSize();
  const size = useMemo(() => fitGrid(width), [width]);
  // Changes only together with the size, which in turn is worked out anew only for another width.
  const pack = useCallback((cards: readonly SearchCard[]) => packRows(cards, size), [size]);
  const renderCard = useCallback(
    (card: SearchCard) => (
      <SearchCardView card={card} size={size} members={members} actions={actions} />
    ),
    [size, members, actions],
  );
  const square = { width: size.side, height: size.side, margin: CARD_MARGIN };

  // Has to stay below the hooks: React needs the same hooks in the same order at each drawing,
  // with or without a failure.
  if (grid.state.hasFailed) {
    return <ListErrorView onPress={grid.load} />;
  }
  const showNews = () => {
    // Jumps to the top without animation before the new results are asked for. The list may not be
    // mounted, and then there is nothing to scroll.
    list.current?.scrollToOffset({ offset: 0, animated: false });
    grid.showNews();
  };
  return (
    <View style={styles.page}>
      {/* These stand before the list: the Tab key never gets past it, since it loads more and
          more. */}
      <RefreshBadge
        show={grid.state.hasNews}
        text={Translation.get("search.new_results_available")}
        positionTop={spacing.x2}
        onPress={showNews}
      />
      <SearchFilterButton onPress={actions.openFilter} />
      <PagedListView
        ref={list}
        list={grid}
        renderRow={renderCard}
        pack={pack}
        roomBelow={FILTER_BUTTON_ROOM}
        loading={
          <View
            role="status"
            aria-busy
            aria-label={Translation.get("messages.title_loading")}
            style={styles.loading}
          >
            {LOADING_CARDS.map((place) => (
              <SearchLoadingCard key={place} style={square} />
            ))}
          </View>
        }
        renderFoot={(hasFailed) =>
          hasFailed ? (
            <LoadMoreErrorCard onPress={grid.retryMore} style={square} />
          ) : (
            <SearchLoadingCard style={square} />
          )
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: CARD_MARGIN, paddingBottom: 0, backgroundColor: color.white },
  loading: { flex: 1, flexDirection: "row", flexWrap: "wrap", overflow: "hidden" },
});
