/*
 * Draws a list entry as a card and lets it slide out of its list on request. Each render builds
 * one event object with the item and the animation calls, and hands it to the render functions and
 * action handlers, so that they can start the departure. `DeleteAnimation` holds the movement and
 * the remaining size; the outer `MovingView` shows both, and its last measured layout is the size
 * from which the place folds up. Once the entry is leaving, the handlers wrapped in `whileThere`
 * no longer run.
 */
import { Children, type ReactNode, useMemo, useRef } from "react";
import {
  type GestureResponderEvent,
  type LayoutRectangle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import { MovingView } from "../../platform/MovingView";
import DefaultStyle from "../theme";
import { Card } from "./Card";
import { DeleteAnimation, leavingLook } from "./DeleteAnimation";
import { TouchableOpacity } from "./TouchableOpacity";

const { spacing } = DefaultStyle;
const SIZE = 72;
/**
 * Counted from the start of the slide, which takes 500 ms: the place starts to close halfway
 * through it and, after a fold of another 500 ms, is closed at 750 ms.
 */
const FOLD_AFTER_MS = 250;

/** What the render functions and the handlers of actions are called with. */
export interface CardEvent<Item> {
  readonly item: Item;
  /** Lets the card leave its list, then calls back. */
  readonly animateDelete: (
    callback?: ((event: CardEvent<Item>) => void) | null,
    delayMs?: number,
  ) => void;
  /**
   * Puts the card back at once, without a movement. A callback still pending from `animateDelete`
   * is called then too.
   */
  readonly resetAnimateDelete: () => void;
}

type Press = (touch: GestureResponderEvent) => void;
type ActionPress<Item> = (
  index: number,
  event: CardEvent<Item>,
  touch: GestureResponderEvent,
) => void;
type Draw<Item> = (event: CardEvent<Item>) => ReactNode;
/**
 * A function is called at each render, so the size can depend on the item.
 */
type Length<Item> = number | "auto" | ((event: CardEvent<Item>) => number);

export interface CardListItemProps<Item> {
  /** Whether the list is a horizontal strip: then `width` counts, otherwise `height`. */
  readonly horizontal?: boolean;
  readonly item: Item;
  readonly height?: Length<Item>;
  readonly width?: Length<Item>;
  readonly renderIcon?: Draw<Item>;
  /** Without it the card shows its children alone. */
  readonly renderContent?: Draw<Item>;
  /** Each function may return one button or several. */
  readonly renderAction?: Draw<Item> | readonly Draw<Item>[];
  readonly renderSubAction?: Draw<Item> | readonly Draw<Item>[];
  readonly onIconPress?: Press;
  readonly onIconLongPress?: Press;
  readonly onContentPress?: Press;
  readonly onContentLongPress?: Press;
  readonly onActionPress?: ActionPress<Item>;
  readonly onActionLongPress?: ActionPress<Item>;
  readonly onSubActionPress?: ActionPress<Item>;
  readonly onSubActionLongPress?: ActionPress<Item>;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

interface ActionsProps<Item> {
  readonly event: CardEvent<Item>;
  readonly draw: CardListItemProps<Item>["renderAction"];
  readonly onPress?: ActionPress<Item>;
  readonly onLongPress?: ActionPress<Item>;
  readonly style: StyleProp<ViewStyle>;
  readonly itemStyle: StyleProp<ViewStyle>;
}

function Actions<Item>(props: ActionsProps<Item>) {
  const { event, draw = [], onPress, onLongPress, style, itemStyle } = props;
  // `flat` treats one function and an array of them alike. `toArray` flattens what they return and
  // drops null, undefined and booleans, so the index given to the handlers counts only the buttons
  // drawn: results of `[A, null]` and `B` give A index 0 and B index 1.
  const actions = Children.toArray([draw].flat().map((drawOne) => drawOne(event)));
  return (
    actions.length > 0 && (
      <View style={style}>
        {actions.map((action, index) => (
          <TouchableOpacity
            key={`action ${index}`}
            onPress={onPress && ((touch) => onPress(index, event, touch))}
            onLongPress={onLongPress && ((touch) => onLongPress(index, event, touch))}
            style={itemStyle}
          >
            {action}
          </TouchableOpacity>
        ))}
      </View>
    )
  );
}

/** An entry of a list as a card, which can leave the list by itself. */
export function CardListItem<Item>(props: CardListItemProps<Item>) {
  const { horizontal = false, height = SIZE, width = SIZE, style, children } = props;
  const leaving = usePresenter(() => new DeleteAnimation());
  const frame = useRef<LayoutRectangle>(null);
  // A whole window is far enough to leave the screen from any spot on it. As `animateDelete` goes
  // towards -1, a card in a strip leaves to the left and any other upwards.
  const [axis, way] = horizontal
    ? (["translateX", Utils.deviceWidth()] as const)
    : (["translateY", Utils.deviceHeight()] as const);
  const look = useMemo(() => leavingLook(axis, way), [axis, way]);

  const event: CardEvent<Item> = {
    item: props.item,
    // The size is read at the call, so it is the latest one laid out. A second call during a
    // departure first calls the pending callback of the first one, then starts its own.
    animateDelete: (callback, delayMs = 0) =>
      leaving.leave({
        towards: -1,
        delayMs,
        foldAfterMs: FOLD_AFTER_MS,
        // The other measure stays fixed: otherwise the text would wrap anew
        // while the card folds up.
        from: { width: frame.current?.width, height: frame.current?.height },
        to: horizontal ? { width: 0 } : { height: 0 },
        // Passes the event of the render that started the departure, so the callback gets the item
        // that left even if the props have changed since.
        onEnd: () => callback?.(event),
      }),
    resetAnimateDelete: () => leaving.comeBack(),
  };
  const length = horizontal ? width : height;
  const size = typeof length === "function" ? length(event) : length;
  const content = props.renderContent?.(event);
  // Without content the icon function isn't called, and `icon` is false; that value is never
  // drawn, because the card then shows its children.
  const icon = content != null && props.renderIcon?.(event);
  const { whileThere } = leaving;
  // Null at rest. Once set, it stands last in the style list, so its width and height win over
  // `size`, and it also switches off pointer events.
  const { place } = leaving.state;
  return (
    <MovingView
      follows={leaving.way}
      look={look}
      onLayout={({ nativeEvent }) => {
        // Kept in a ref because only `animateDelete` reads it: a new layout then causes no further
        // render.
        frame.current = nativeEvent.layout;
      }}
      style={[
        styles.place,
        horizontal ? { width: size } : { height: size },
        { pointerEvents: place ? "none" : "auto" },
        place,
      ]}
    >
      {content == null ? (
        <Card style={style}>{children}</Card>
      ) : (
        <Card style={style}>
          {icon != null && (
            <TouchableOpacity
              onPress={whileThere(props.onIconPress)}
              onLongPress={whileThere(props.onIconLongPress)}
              style={styles.icon}
            >
              {icon}
            </TouchableOpacity>
          )}
          <TouchableOpacity
            onPress={whileThere(props.onContentPress)}
            onLongPress={whileThere(props.onContentLongPress)}
            style={styles.content}
          >
            {content}
          </TouchableOpacity>
          <Actions
            event={event}
            draw={props.renderAction}
            onPress={whileThere(props.onActionPress)}
            onLongPress={whileThere(props.onActionLongPress)}
            style={styles.actions}
            itemStyle={styles.action}
          />
          <Actions
            event={event}
            draw={props.renderSubAction}
            onPress={whileThere(props.onSubActionPress)}
            onLongPress={whileThere(props.onSubActionLongPress)}
            style={styles.subActions}
            itemStyle={styles.subAction}
          />
        </Card>
      )}
    </MovingView>
  );
}

/**
 * Hidden overflow on `place` cuts the card off as its place shrinks to 0; otherwise it would be
 * drawn over its neighbours.
 */
const styles = StyleSheet.create({
  place: { flexDirection: "row", overflow: "hidden" },
  icon: { alignSelf: "center", marginBottom: spacing.x3 },
  content: { alignSelf: "stretch", justifyContent: "center" },
  actions: { flexDirection: "row", marginTop: spacing.x1, marginHorizontal: spacing.x1 },
  action: { flex: 1, marginHorizontal: spacing.x1 },
  subActions: { flexDirection: "row", justifyContent: "center", marginTop: spacing.x3 },
  subAction: { marginHorizontal: spacing.x1 },
});
