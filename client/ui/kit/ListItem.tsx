/*
 * Draws one row of a list from functions its owner passes in: dot, icon, content and actions, then
 * a check box or a tint for the selection. The exported components differ in the dot's colour on
 * Android and in whether a check box is required; `ListRow` does the work for all of them. At each
 * render it builds one event object and hands it to the render functions and handlers, so that
 * they can send the row away themselves. `DeleteAnimation` holds the state of leaving,
 * `PressFeedback` the highlight of a press.
 */
import { type ReactNode, useEffect, useMemo, useState } from "react";
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import type { MovingValue } from "../../platform/movement";
import DefaultStyle from "../theme";
import { Checkbox } from "./Checkbox";
import { DeleteAnimation, leavingLook } from "./DeleteAnimation";
import { focusRingInside } from "./focusRing";
import { PressFeedback } from "./PressFeedback";
import { SwipeoutRow } from "./SwipeoutRow";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, mixin } = DefaultStyle;
const IS_IOS = Utils.isIos();
const FOLD_AFTER_MS = 500;
const SIDE = IS_IOS ? 7.5 : 16;
const DOT = 8;
const FEEDBACK: Look = { at: [0, 1], opacity: [0, 1] };

/** What every callback and render function of a row is called with. */
export interface ListItemEvent<Item> {
  readonly item: Item;
  /** Lets the row leave its list, then calls back. */
  readonly animateDelete: (
    callback?: ((event: ListItemEvent<Item>) => void) | null,
    delayMs?: number,
    direction?: "left" | "right",
  ) => void;
  readonly resetAnimateDelete: () => void;
}

type FromEvent<Item, Result> = (event: ListItemEvent<Item>) => Result;
type PressHandler<Item> = (event: ListItemEvent<Item>, touch: GestureResponderEvent) => void;
type ActionHandler<Item> = (
  index: number,
  event: ListItemEvent<Item>,
  touch: GestureResponderEvent,
) => void;
/**
 * Returning null or undefined leaves the action out of the row.
 */
type DrawAction<Item> = (event: ListItemEvent<Item>, feedback: MovingValue) => ReactNode;

export interface ListItemProps<Item> {
  readonly item: Item;
  /**
   * 72 unless given. A function can give each item a height of its own.
   */
  readonly height?: number | FromEvent<Item, number>;
  /** True shows a dot, false leaves room for it, null doesn't. */
  readonly unread?: boolean | null | FromEvent<Item, boolean | null>;
  readonly renderIcon?: FromEvent<Item, ReactNode>;
  readonly renderContent?: FromEvent<Item, ReactNode>;
  readonly renderSubContent?: FromEvent<Item, ReactNode>;
  readonly renderAction?: DrawAction<Item> | readonly DrawAction<Item>[];
  readonly onContentPress?: PressHandler<Item>;
  readonly onContentLongPress?: PressHandler<Item>;
  readonly onActionPress?: ActionHandler<Item>;
  readonly onActionLongPress?: ActionHandler<Item>;
  /** Gives the row a button that a swipe uncovers. */
  readonly onSwipeoutDelete?: FromEvent<Item, void>;
  /** On iOS, whether the line below runs under the icon too. */
  readonly hasFullBorder?: FromEvent<Item, boolean>;
  readonly rowStyle?: StyleProp<ViewStyle>;
}

interface CheckableProps<Item> extends ListItemProps<Item> {
  readonly onToggle: (checked: boolean, touch: GestureResponderEvent) => void;
  /** What the check box selects, for screen readers. */
  readonly name: string;
}

/**
 * What `CheckableListItem` demands is optional here, so that one component can draw both kinds;
 * the presence of `onToggle` tells them apart.
 */
type RowProps<Item> = ListItemProps<Item> & Partial<CheckableProps<Item>>;

/**
 * Items needn't have a `selected` field: without one they count as not selected.
 */
const isSelected = (item: object): boolean => "selected" in item && Boolean(item.selected);

function Mark<Item extends object>({ item, onToggle, name }: RowProps<Item>) {
  if (onToggle) {
    return (
      <View style={styles.checkbox}>
        <Checkbox checked={isSelected(item)} onToggle={onToggle} accessibilityLabel={name} />
      </View>
    );
  }
  // Comes last in the line, so the tint covers icon, content and actions; its `pointerEvents:
  // "none"` lets presses through to them.
  return isSelected(item) && <View style={styles.selected} />;
}

interface ListRowProps<Item> {
  /** With `onToggle` a check box shows whether the item is selected, otherwise a tint does. */
  readonly row: RowProps<Item>;
  readonly dotOnAndroid: string;
}

function ListRow<Item extends object>({ row, dotOnAndroid }: ListRowProps<Item>) {
  const { height = 72, unread = null, renderAction = [] } = row;
  const leaving = usePresenter(() => new DeleteAnimation());
  // The owner's press and delete handlers all go through `leaving`. Use these constants below, not
  // the ones in `row`, which would bypass it.
  const onContentPress = leaving.whileThere(row.onContentPress);
  const onContentLongPress = leaving.whileThere(row.onContentLongPress);
  const onActionPress = leaving.whileThere(row.onActionPress);
  const onActionLongPress = leaving.whileThere(row.onActionLongPress);
  const onSwipeoutDelete = leaving.whileThere(row.onSwipeoutDelete);
  // The initialiser runs once per mounted row, so a press under way survives a new render.
  const [feedback] = useState(() => new PressFeedback());
  // `stop` itself is the cleanup and runs when the row unmounts. React calls it without its
  // object, so it must not take `this` from the call.
  useEffect(() => feedback.stop, [feedback]);
  const width = Utils.deviceWidth();
  // The same look is reused until the width changes, for example when the device is turned.
  const look = useMemo(() => leavingLook("translateX", width), [width]);

  const event: ListItemEvent<Item> = {
    item: row.item,
    // With a height of 72, `animateDelete(remove, 200, "left")` asks for `towards: -1`, a delay of
    // 200 ms and a fold from 72 to 0, and calls `remove` with this same event at the end.
    animateDelete: (callback, delayMs = 0, direction = "right") =>
      leaving.leave({
        towards: direction === "right" ? 1 : -1,
        delayMs,
        foldAfterMs: FOLD_AFTER_MS,
        from: { height: rowHeight },
        to: { height: 0 },
        onEnd: () => callback?.(event),
      }),
    resetAnimateDelete: () => leaving.comeBack(),
  };
  // A `height` function must not call `animateDelete` while it runs: that reads `rowHeight`, which
  // has no value until this line is done. Calls made later find the height of this render.
  const rowHeight = typeof height === "function" ? height(event) : height;
  const isUnread = typeof unread === "function" ? unread(event) : unread;
  // Kept in a constant because the sub-content is drawn only if this is neither null nor
  // undefined.
  const content = row.renderContent?.(event);
  // Wrapping and flattening makes a list of one function as well as of several. Each press value
  // is taken by the place in the full list, before empty actions are dropped, so a view stays
  // paired with the value it was drawn with: if the first of two returns null, the second still
  // has the value for 1.
  const actions = [renderAction]
    .flat()
    .map((draw, index) => {
      const value = feedback.action(index);
      return { view: draw(event, value), value };
    })
    .filter(({ view }) => view != null);
  // True for a bare function, not for an array holding one. An array's last action ends with a
  // padding of `SIDE`; a bare one ends with 11 + 7.5 = 18.5 on iOS and 11 + 16 = 27 elsewhere, and
  // on iOS also has the line below.
  const isSingle = typeof renderAction === "function";

  // The highlight stands first so that it is painted behind everything else. Content and actions
  // are siblings, not nested, so a press on an action doesn't count as one on the content.
  const line = (
    <View style={styles.line}>
      <MovingView follows={feedback.row} look={FEEDBACK} style={styles.feedback} />
      <TouchableWithoutFeedback
        {...feedback.handlers(
          onContentPress && ((touch) => onContentPress(event, touch)),
          onContentLongPress && ((touch) => onContentLongPress(event, touch)),
        )}
      >
        <View style={styles.main}>
          <View style={[styles.start, row.hasFullBorder?.(event) && styles.borderOnIos]}>
            {isUnread !== null && (
              <View
                style={[
                  styles.dot,
                  isUnread && { backgroundColor: IS_IOS ? color.orangeByRed : dotOnAndroid },
                ]}
              />
            )}
            {row.renderIcon?.(event)}
          </View>
          <View style={[styles.content, actions.length === 0 && styles.last]}>
            {content}
            {content != null && row.renderSubContent?.(event)}
          </View>
        </View>
      </TouchableWithoutFeedback>
      {actions.map(({ view, value }, index) => (
        <TouchableWithoutFeedback
          key={`action ${index}`}
          {...feedback.handlers(
            onActionPress && ((touch) => onActionPress(index, event, touch)),
            onActionLongPress && ((touch) => onActionLongPress(index, event, touch)),
            value,
          )}
        >
          <View
            style={[
              styles.action,
              index === 0 && styles.firstAction,
              index === actions.length - 1 && styles.last,
              isSingle && styles.singleAction,
            ]}
          >
            {view}
          </View>
        </TouchableWithoutFeedback>
      ))}
      <Mark {...row} />
    </View>
  );
  // While `place` is set, no touches reach the row. In the style below `place` comes after the
  // height and can replace it; `rowStyle` comes last and wins over both.
  const { place } = leaving.state;
  const pointerEvents = place ? "none" : "auto";
  return (
    <MovingView
      follows={leaving.way}
      look={look}
      style={[styles.row, { height: rowHeight, pointerEvents }, place, row.rowStyle]}
    >
      {onSwipeoutDelete ? (
        <SwipeoutRow onDelete={() => onSwipeoutDelete(event)}>{line}</SwipeoutRow>
      ) : (
        line
      )}
    </MovingView>
  );
}

/** A row of a list, drawn by its owner's functions on one line. It can leave the list by itself. */
export function ListItem<Item extends object>(props: ListItemProps<Item>) {
  return <ListRow row={props} dotOnAndroid={color.coralRed} />;
}

/** A `ListItem` with a check box at the end. */
export function CheckableListItem<Item extends object>(props: CheckableProps<Item>) {
  return <ListRow row={props} dotOnAndroid="#FF6D00" />;
}

/** A `ListItem` whose dot has another colour on Android. */
export function ListGenericItem<Item extends object>(props: ListItemProps<Item>) {
  return <ListRow row={props} dotOnAndroid="#FF6D00" />;
}

/**
 * Off iOS this line runs under the whole row. On iOS it runs under the content and a single
 * action, and under the dot and icon only if `hasFullBorder` returns true. That is why several
 * styles below spread it for one platform and nothing for the other.
 */
const border = { borderBottomWidth: 0.5, borderBottomColor: mixin.color(color.black, 0.12) };

/**
 * The row hides its overflow, so its content is cut off while the height folds to 0.
 */
const styles = StyleSheet.create({
  row: { overflow: "hidden", ...(IS_IOS ? null : border) },
  line: { flex: 1, flexDirection: "row" },
  borderOnIos: IS_IOS ? border : {},
  feedback: {
    ...StyleSheet.absoluteFill,
    pointerEvents: "none",
    backgroundColor: color.pressFeedback,
  },
  main: { ...focusRingInside, flex: 1, flexDirection: "row" },
  start: { flexDirection: "row", alignItems: "center", paddingStart: SIDE },
  dot: { width: DOT, height: DOT, marginEnd: 12, borderRadius: DOT / 2 },
  content: { flex: 1, justifyContent: "center", ...(IS_IOS ? border : null) },
  action: { justifyContent: "center", paddingHorizontal: 5 },
  firstAction: { paddingStart: 16 },
  last: { paddingEnd: SIDE },
  singleAction: { paddingEnd: 11 + SIDE, ...(IS_IOS ? border : null) },
  checkbox: { justifyContent: "center", marginEnd: 11 },
  selected: {
    ...StyleSheet.absoluteFill,
    pointerEvents: "none",
    backgroundColor: color.selectedOverlayColor,
    opacity: 0.25,
  },
});
