/*
 * Draws a row with two buttons: the title, which names the selected filter, and the search at the
 * end. It keeps no state of its own: the parent holds the filter, knows whether the choice of
 * filters is open, and acts on both presses.
 */
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import type { InboxFilter } from "../../model/inboxes";
import { FittingText } from "../../platform/FittingText";
import { IconsResources } from "../../ui/images/IconsResources";
import { MessagesResources } from "../../ui/images/MessagesResources";
import { TouchableOpacity } from "../../ui/kit";
import { focusRingInside } from "../../ui/kit/focusRing";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Height of the filter button, without the padding above it. A title of 28 grows to 28 × 1.15 =
 * 32.2 at most, which leaves it room.
 */
const HEIGHT = 56;
/** The title is large as it is: with the member's letters, it would be higher than the header. */
const LARGEST_TEXT = 1.15;

interface Props {
  readonly selectedFilter: InboxFilter;
  /**
   * Reaches assistive technology as expanded or collapsed; the arrow looks the same either way.
   */
  readonly isFilterOpen: boolean;
  readonly onPressFilter: () => void;
  readonly onPressSearch: () => void;
}

/** Tells which conversations are listed, and leads to other filters and to the search. */
export function InboxHeader(props: Props) {
  const { selectedFilter, isFilterOpen, onPressFilter, onPressSearch } = props;
  return (
    <View style={styles.header}>
      <TouchableOpacity aria-expanded={isFilterOpen} onPress={onPressFilter} style={styles.filter}>
        <FittingText maxFontSizeMultiplier={LARGEST_TEXT} style={styles.title}>
          {Translation.get(`messages.FILTER_${selectedFilter}`)}
        </FittingText>
        <Image source={MessagesResources.images.inboxArrowDown()} style={styles.arrow} />
      </TouchableOpacity>
      <TouchableOpacity
        accessibilityLabel={Translation.get("messages.search_contacts")}
        onPress={onPressSearch}
        style={styles.search}
      >
        <Image source={IconsResources.images.search()} style={styles.icon} />
      </TouchableOpacity>
    </View>
  );
}

/**
 * The filter's flex of 1 pushes the search to the end of the row, and flexShrink makes a long
 * title give way before the arrow is pushed out. In the title, fontSize has to follow the spread,
 * or a size in font.titleBold would win.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: "row",
    alignItems: "center",
    paddingTop: Utils.getHeaderPadding(),
    backgroundColor: color.white,
  },
  filter: {
    ...focusRingInside,
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    height: HEIGHT,
    paddingStart: spacing.x2,
  },
  title: { ...font.titleBold, fontSize: 28, flexShrink: 1, color: mixin.color(color.black, 0.87) },
  arrow: { top: 2, marginStart: spacing.x1, tintColor: color.lighterBlack },
  search: { width: 48, height: 48, alignItems: "center", justifyContent: "center", marginEnd: 4 },
  icon: { tintColor: color.lighterBlack },
});
