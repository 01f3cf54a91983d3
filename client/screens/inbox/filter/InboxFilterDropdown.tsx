/*
 * Lets the member pick one filter from a card over the inbox, or close it without a change. Both
 * ways end in onFilterToggle with false: the owner has to close the layer, and this code keeps no
 * state of its own about being open. The unread count is followed also while nothing shows,
 * whereas the choice is mounted anew for each opening, with its back key and its guard against
 * early presses.
 */
import { Fragment, useEffect, useRef } from "react";
import { Image, ScrollView, StyleSheet, Text, View } from "react-native";
import { countersSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { SocialProfileController } from "../../../controllers";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { useBackKey } from "../../../core/useBackKey";
import { useTakesPresses } from "../../../core/useTakesPresses";
import type { InboxFilter } from "../../../model/inboxes";
import { ModalLayer } from "../../../platform/ModalLayer";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { OnlineIndicator, TouchableHighlight } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const ENTRY_HEIGHT = 48;
/**
 * Also the inset of the lines between entries, so that they begin where the labels do.
 */
const CHECK_WIDTH = 40;
/**
 * Also the least width, so that a short count doesn't make the badge narrower than it is high.
 */
const BADGE_HEIGHT = 17;

interface ChoiceProps {
  readonly filters: readonly InboxFilter[];
  readonly selectedFilter: InboxFilter;
  /**
   * Tells whether the choice stays open, and which filter is on: the same as before when the member
   * has only closed it.
   */
  readonly onFilterToggle: (show: boolean, filter: InboxFilter) => void;
}

interface Props extends ChoiceProps {
  readonly show: boolean;
}

/**
 * How many conversations are unread. If the first count comes while this shows, it may be the
 * stored one of the last visit: then it is read anew.
 */
function useUnread(): number {
  const { value } = useStored(countersSlice);
  const isKnown = value !== null;
  // Starts as true if the count is there at the first rendering: such a count isn't asked for
  // again.
  const wasKnown = useRef(isKnown);
  // Runs when the count becomes known or unknown, not when the number changes. From null to 5 it
  // asks once; a fresh count of 7 leaves isKnown true and asks nothing more.
  useEffect(() => {
    if (isKnown && !wasKnown.current) {
      SocialProfileController.getCounters(true).catch((error) =>
        console.error("Could not load the counters", error),
      );
    }
    wasKnown.current = isKnown;
  }, [isKnown]);
  // Zero also stands for a count that isn't known yet; the badge stays away in both cases.
  return value?.inboxBadge ?? 0;
}

/**
 * The text doesn't grow with the phone's font size, because the badge has a fixed height.
 */
function Badge({ count }: { readonly count: number }) {
  return (
    <View style={styles.badge}>
      <Text maxFontSizeMultiplier={1} numberOfLines={1} style={styles.count}>
        {Utils.formatCounter(count)}
      </Text>
    </View>
  );
}

interface EntryProps {
  readonly filter: InboxFilter;
  readonly isSelected: boolean;
  /**
   * Each entry gets it, but only ALL shows it.
   */
  readonly unread: number;
  readonly onPress: () => void;
}

function Entry({ filter, isSelected, unread, onPress }: EntryProps) {
  return (
    <TouchableHighlight
      accessibilityRole="radio"
      aria-checked={isSelected}
      underlayColor={mixin.color(color.black, 0.05)}
      activeOpacity={0.95}
      onPress={onPress}
      style={focusRingInside}
    >
      <View style={styles.entry}>
        <View style={styles.check}>
          {isSelected && (
            <Image source={MessagesResources.images.inboxFilterCheck()} style={styles.checkIcon} />
          )}
        </View>
        <Text numberOfLines={1} style={[styles.label, isSelected && styles.selected]}>
          {Translation.get(`messages.FILTER_${filter}`)}
        </Text>
        {filter === "ONLINE" && (
          <View aria-hidden style={styles.dot}>
            <OnlineIndicator isOnline />
          </View>
        )}
        {filter === "ALL" && unread !== 0 && <Badge count={unread} />}
      </View>
    </TouchableHighlight>
  );
}

function Choice(props: ChoiceProps & { readonly unread: number }) {
  const { filters, selectedFilter, onFilterToggle, unread } = props;
  // The second half of a double tap that opened this must not choose a filter.
  const takesPresses = useTakesPresses(true, false);
  // Hands back the filter that is already on, so that the owner has no new one to load. The back
  // key, onEscape and a press beside the card all end here.
  const cancel = () => onFilterToggle(false, selectedFilter);
  useBackKey(cancel);
  // The view that cancels fills the layer and comes before the card, so the card lies on top and
  // keeps its own presses. While presses aren't taken yet, neither of them reacts, but the back
  // key does.
  return (
    <ModalLayer
      name={Translation.get(`messages.FILTER_${selectedFilter}`)}
      contentsId={0}
      onEscape={cancel}
      style={styles.layer}
    >
      <View style={[styles.fill, !takesPresses && styles.untouchable]}>
        <View
          style={StyleSheet.absoluteFill}
          onStartShouldSetResponder={() => true}
          onResponderRelease={cancel}
        />
        <ScrollView role="radiogroup" style={styles.card}>
          {filters.map((filter, index) => (
            <Fragment key={filter}>
              {index > 0 && <View style={styles.line} />}
              <Entry
                filter={filter}
                isSelected={filter === selectedFilter}
                unread={unread}
                onPress={() => onFilterToggle(false, filter)}
              />
            </Fragment>
          ))}
        </ScrollView>
      </View>
    </ModalLayer>
  );
}

/** Where the member chooses which conversations the inbox shows. It lies over the whole inbox. */
export function InboxFilterDropdown({ show, ...choice }: Props) {
  // Stands before the check of show, since a hook must run at every rendering.
  const unread = useUnread();
  return show && <Choice {...choice} unread={unread} />;
}

/**
 * The card grows only as high as its entries and scrolls when they don't fit.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: mixin.color(color.black, 0.4) },
  fill: { flex: 1 },
  untouchable: { pointerEvents: "none" },
  card: {
    flexGrow: 0,
    marginTop: Utils.getHeaderPadding() + spacing.x0_5,
    marginHorizontal: spacing.x2,
    borderRadius: 10,
    backgroundColor: color.white,
  },
  entry: {
    flexDirection: "row",
    alignItems: "center",
    height: ENTRY_HEIGHT,
    paddingEnd: spacing.x2,
  },
  check: { width: CHECK_WIDTH, alignItems: "center" },
  checkIcon: { width: 16, height: 16, tintColor: mixin.color(color.black, 0.54) },
  line: { height: 0.5, marginStart: CHECK_WIDTH, backgroundColor: color.borderGrey },
  label: { ...font.subheading, flexShrink: 1, color: mixin.color(color.black, 0.54) },
  selected: { ...mixin.fontWeight(font.weight.medium), color: mixin.color(color.black, 0.87) },
  dot: { marginStart: spacing.x0_5 },
  badge: {
    alignItems: "center",
    justifyContent: "center",
    minWidth: BADGE_HEIGHT,
    height: BADGE_HEIGHT,
    marginStart: "auto",
    paddingHorizontal: 5,
    borderRadius: 8,
    backgroundColor: color.badgeCounter,
  },
  count: { ...font.captionMedium, color: color.white },
});
