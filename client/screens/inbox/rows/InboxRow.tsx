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

/** What becomes of a row that is swiped away. */
export type Removal = "archive" | "delete";

interface Props {
  /** What is heard; left out, the texts in the row. */
  readonly label?: string;
  readonly avatar: ReactNode;
  readonly ground?: string;
  readonly onPress: () => void;
  /** Left out for what can't be swiped away. When its work has ended, a row that stays comes back. */
  readonly onRemove?: () => unknown;
  readonly removal: Removal;
  /** What a swipe does, for those who can't swipe. */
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
  /** Under the texts alone. */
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
