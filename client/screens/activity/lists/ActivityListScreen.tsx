/*
 * Draws one activity list from two states: that of the presenter, which holds the rows, and that
 * of its gate, which says whether the member may read them. Until the gate is known and the list
 * is loaded, a loading or error view stands in for everything else. Then the paged list appears,
 * with a badge for news and, where the gate holds rule data, an overlay above the rows. Presses,
 * swipes and results of the overlay go back to the presenter, whose changed state brings the next
 * drawing.
 */
import { useCallback, useRef } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import type { ActivityListType } from "../../../api/ActivityCenterModule";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import type { LineListHandle } from "../../../platform/lists/LineList";
import { OUT_OF_REACH } from "../../../platform/outOfReach";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import type { Picture } from "../../../ui/images/Picture";
import {
  ListErrorView,
  ListLoadingItem,
  ListLoadingScreen,
  PagedListView,
  RefreshBadge,
} from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { ActivityEmptyScreen } from "./ActivityEmptyScreen";
import { ActivityErrorRow } from "./ActivityErrorRow";
import { ActivityListItem, activityRowHeight } from "./ActivityListItem";
import { type ActivityEntry, ActivityListPresenter } from "./ActivityListPresenter";
import { SwipeInstructions } from "./SwipeInstructions";
import { ViewsOverlay } from "./ViewsOverlay";

const { color, font, spacing } = DefaultStyle;
const { images } = ActivityCenterV2Resources;

const BADGE_TOP = 16;

/**
 * Translation keys, looked up by the list type alone, so a further type needs its own entry here.
 */
const BADGE_TEXTS = {
  ACTIVITY_VIEWS: "activitycenter.refreshbadge_views",
  ACTIVITY_LIKES: "activitycenter.refreshbadge_likes",
  ACTIVITY_MORE: "activitycenter.refreshbadge_more",
};

/**
 * Keyed by the category of an entry. A category without an entry here gets its heading without an
 * icon.
 */
const HEADING_ICONS = new Map<string, () => Picture>([
  ["superlikes", images.iconSuperLike],
  ["likes", images.iconLike],
  ["filteredout", images.iconFilteredOut],
]);

const headings = {
  height: 38,
  // The presenter gives "none" to entries without a category. Rows of "likes", "likes" and "none"
  // thus yield "likes", "likes" and null, and null means no heading.
  of: ({ category }: ActivityEntry) => (category === "none" ? null : category),
  render: ({ category, heading }: ActivityEntry) => {
    const icon = HEADING_ICONS.get(category);
    return (
      <View style={styles.heading}>
        {icon && <Image source={icon()} />}
        <Text accessibilityRole="header" numberOfLines={1} style={styles.headingText}>
          {heading}
        </Text>
      </View>
    );
  },
};

/**
 * The first row speaks for the whole list. If it can't be answered with no, or there is no row, a
 * plain gap takes the place of the hint.
 */
function Instructions({ first }: { readonly first: ActivityEntry | undefined }) {
  const { allowYesAction, allowNoAction } = first?.item ?? {};
  return allowNoAction ? (
    <SwipeInstructions hasYes={allowYesAction === true} />
  ) : (
    <View style={styles.room} />
  );
}

interface Props {
  readonly type: ActivityListType;
  readonly navigation: Navigation;
}

/** One of the three lists of the activity center: likes, visits, or what else others have done. */
export function ActivityListScreen({ type, navigation }: Props) {
  const list = usePresenter(() => new ActivityListPresenter(type, navigation));
  const { isKnown, ruleData, hasFailed: hasGateFailed } = useStateOf(list.gate);
  const { rows, isLoaded, hasFailed, hasNews, isRefreshing } = list.state;
  const view = useRef<LineListHandle>(null);
  // The handlers are arrow functions held in fields of the presenter, so they keep their `this`
  // when passed on bare. The callback stays the same as long as the presenter does.
  const renderRow = useCallback(
    (entry: ActivityEntry) => (
      <ActivityListItem entry={entry} onAction={list.act} onYes={list.sayYes} onNo={list.sayNo} />
    ),
    [list],
  );

  const renderFoot = useCallback(
    (hasMoreFailed: boolean) =>
      hasMoreFailed ? <ActivityErrorRow onRetry={list.retryMore} /> : <ListLoadingItem />,
    [list],
  );

  // Rows must wait for the gate, or names could show before it is known that the list is closed. A
  // failed check counts only while nothing is known. Retrying through `load` serves both, as
  // fetching the first page also checks the gate.
  if (!isKnown || !isLoaded) {
    return hasFailed || (hasGateFailed && !isKnown) ? (
      <ListErrorView onPress={list.load} />
    ) : (
      <ListLoadingScreen
        listKey={`loading_${type}`}
        listItemHeight={activityRowHeight()}
        refreshing={isRefreshing}
        onRefresh={list.refresh}
      />
    );
  }
  // An empty list is never covered: with rule data and 0 rows the empty screen shows, with 5 rows
  // the overlay does. The covered list stays mounted beneath, but out of reach.
  const isCovered = ruleData !== null && rows.length > 0;
  const showNews = () => {
    view.current?.scrollToOffset({ offset: 0, animated: false });
    list.showNews();
  };
  return (
    <View style={styles.screen}>
      <View {...(isCovered && OUT_OF_REACH)} style={styles.screen}>
        <PagedListView
          ref={view}
          list={list}
          renderRow={renderRow}
          rowHeight={activityRowHeight()}
          headings={headings}
          header={rows.length > 0 && !isCovered ? <Instructions first={rows[0]} /> : undefined}
          renderFoot={renderFoot}
          empty={<ActivityEmptyScreen type={type} />}
        />
        <RefreshBadge
          show={hasNews}
          text={Translation.get(BADGE_TEXTS[type])}
          onPress={showNews}
          positionTop={BADGE_TOP}
        />
      </View>
      {isCovered && (
        <ViewsOverlay
          ruleData={ruleData}
          picture={
            type === "ACTIVITY_VIEWS" ? images.iconViewsDialog() : images.iconWhoLikesMeDialog()
          }
          onResult={list.onOverlayResult}
        />
      )}
    </View>
  );
}

/**
 * Reads `headings.height` while the module loads, so it must stand below `headings`. Sharing the
 * value keeps the drawn heading as high as the list is told.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  room: { height: spacing.x2 },
  heading: {
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x1,
    height: headings.height,
    paddingHorizontal: spacing.x2,
    backgroundColor: color.white,
  },
  headingText: { ...font.bodyMedium, flexShrink: 1, color: color.grey },
});
