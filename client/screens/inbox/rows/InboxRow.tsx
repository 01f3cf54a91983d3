import type { ReactNode } from "react";
import { Image, StyleSheet, View } from "react-native";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import type { Picture } from "../../../ui/images/Picture";
import { SwipeableListItem, TouchableHighlight } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { AVATAR_SIZE } from "./avatarStyles";

const { color, mixin, spacing } = DefaultStyle;

export const INBOX_ROW_HEIGHT = 82;
const PRESSED_OPACITY = 0.95;
const SIDE = spacing.x2;

const pictures: { readonly [Kind in Removal]: () => Picture } = {
  archive: MessagesResources.images.archive,
  delete: MessagesResources.images.delete,
};

/** What happens to a row that is swiped away. */
export type Removal = "archive" | "delete";

interface Props {
  /** What a screen reader says for the row, instead of reading its texts. */
  readonly label?: string;
  readonly avatar: ReactNode;
  readonly ground?: string;
  readonly onPress: () => void;
  /**
   * Called by a swipe. When its promise has settled, a row that is still there slides back. Left
   * out for rows that can't be swiped.
   */
  readonly onRemove?: () => unknown;
  readonly removal: Removal;
  /** The name of the button that stands in for the swipe, for members who can't swipe. */
  readonly removalLabel?: string;
  /** The texts. */
  readonly children: ReactNode;
  /** Lies on the row and takes its own presses. */
  readonly above?: ReactNode;
}

/** The form of all rows of the inbox: a picture, texts, and a swipe to either side. */
export function InboxRow(props: Props) {
  const { label, avatar, ground, onPress, onRemove, removal, children, above } = props;
  const picture = pictures[removal]();
  return (
    <SwipeableListItem
      item={null}
      height={INBOX_ROW_HEIGHT}
      swipeEnabled={onRemove !== undefined}
      onSwipeLeftEnd={onRemove}
      onSwipeRightEnd={onRemove}
      swipeLeftLabel={props.removalLabel}
      iconLeft={onRemove && <Image source={picture} style={styles.iconLeft} />}
      iconRight={onRemove && <Image source={picture} style={styles.iconRight} />}
      backgroundStyle={styles.behind}
    >
      <View style={styles.ground}>
        <TouchableHighlight
          accessibilityLabel={label}
          activeOpacity={PRESSED_OPACITY}
          underlayColor={mixin.color(color.black, 0.05)}
          onPress={onPress}
          style={[styles.target, ground !== undefined && { backgroundColor: ground }]}
        >
          <View style={styles.row}>
            {avatar}
            {children}
          </View>
        </TouchableHighlight>
        {above}
        <View style={styles.line} />
      </View>
    </SwipeableListItem>
  );
}

const icon = { width: 24, height: 24, marginTop: spacing.x3, tintColor: color.white };

const styles = StyleSheet.create({
  behind: { backgroundColor: color.coralRed },
  iconLeft: { ...icon, marginLeft: spacing.x3 },
  iconRight: { ...icon, marginLeft: "auto", marginRight: spacing.x3 },
  ground: { height: INBOX_ROW_HEIGHT, backgroundColor: color.white },
  target: focusRingInside,
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x2,
    height: INBOX_ROW_HEIGHT,
    paddingHorizontal: SIDE,
  },
  /** The line runs below the texts, not below the picture. */
  line: {
    position: "absolute",
    left: SIDE + AVATAR_SIZE + spacing.x2,
    right: 0,
    bottom: 0,
    height: 1,
    backgroundColor: color.borderGrey,
    pointerEvents: "none",
  },
});
