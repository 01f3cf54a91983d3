import { type ReactNode, type Ref, useImperativeHandle, useMemo, useRef, useState } from "react";
import { Easing, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Utils } from "../../core/Utils";
import { DragView } from "../../platform/DragView";
import { foldWithin } from "../../platform/foldWithin";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import { focusRingInside } from "./focusRing";
import { TouchableOpacity } from "./TouchableOpacity";

const DRAG_STARTS_AT = 10;
const RETURN_MS = 350;
const UNFOLD_MS = 250;

/** The row flies off and folds up. From code the member needs more time to see it. */
const BY_FINGER = { flyMs: 350, foldMs: 250 };
const BY_CODE = { flyMs: 400, foldMs: 400 };

/** From the end of the flight to the owner's work. */
const TELL_AFTER_MS = 100;
/** The owner may need a moment to take the row out of its list. */
const COME_BACK_AFTER_MS = 100;

/** How far the row makes way for the button that the keyboard has reached. */
const PEEK = 72;

const TILT = 20;
const TILTED_AT = 200;

/** What the row uncovers on its way to the right, and to the left. */
const SHOWN_RIGHTWARDS: Look = { at: [-1, 0], opacity: [0, 1] };
const SHOWN_LEFTWARDS: Look = { at: [0, 1], opacity: [1, 0] };

export interface SwipeableHandle {
  readonly swipeLeft: () => void;
  readonly swipeRight: () => void;
}

/** "Left" and "right" are those of a layout that runs from left to right. */
export interface SwipeableProps<Item> {
  readonly ref?: Ref<SwipeableHandle>;
  readonly item: Item;
  readonly height: number;
  /** The work that the swipe means. When it has ended and the row is still there, it comes back. */
  readonly onSwipeLeftEnd?: (item: Item) => unknown;
  readonly onSwipeRightEnd?: (item: Item) => unknown;
  /** What the swipe does, as a button for those who can't swipe. Not where the row has its own. */
  readonly swipeLeftLabel?: string;
  readonly swipeRightLabel?: string;
  /** How far a finger has to go, in percent of the window's width. */
  readonly responsiveness?: number;
  readonly swipeEnabled?: boolean;
  readonly swipeLeftEnabled?: boolean;
  readonly swipeRightEnabled?: boolean;
  /** Lies behind the row at its start, and at its end. */
  readonly iconLeft?: ReactNode;
  readonly iconRight?: ReactNode;
  readonly backgroundStyle?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

interface Props<Item> extends SwipeableProps<Item> {
  /** A card tilts, and keeps its place in the list. */
  readonly isCard?: boolean;
}

/** How far the row can be seen to go: not towards a side that is closed to fingers. */
function findLook(least: number, most: number, isCard: boolean): Look {
  if (!isCard) {
    return { at: [least, most], translateX: [least, most] };
  }
  const at = [least, Math.max(least, -TILTED_AT), 0, Math.min(most, TILTED_AT), most];
  return { at, translateX: at, rotate: at.map((place) => (place === 0 ? 0 : TILT)) };
}

/** Leaves the list to one side, by a finger, by code or by a button behind it. */
export function SwipeableRow<Item>(props: Props<Item>) {
  const { ref, item, height, responsiveness = 30, isCard = false, children } = props;
  const { swipeEnabled = true, swipeLeftEnabled = true, swipeRightEnabled = true } = props;
  const offset = useMovingValue(0);
  const view = useRef<View>(null);
  /** Until it is back at rest, nothing else may be done with it. */
  const isAway = useRef(false);
  /** Tinted icons are dear to draw, and most rows of a list are never moved. */
  const [hasIcons, setHasIcons] = useState(false);
  const showIcons = () => setHasIcons(true);
  /** How high its place in the list is while the row is away. */
  const [place, setPlace] = useState<ViewStyle | null>(null);

  const width = Utils.deviceWidth();
  const isRtl = Utils.isRtl();
  const mayGoBack = swipeEnabled && (isRtl ? swipeRightEnabled : swipeLeftEnabled);
  const mayGoForth = swipeEnabled && (isRtl ? swipeLeftEnabled : swipeRightEnabled);

  const comeBack = () => {
    if (!view.current) {
      return;
    }
    setPlace({ height, ...foldWithin(UNFOLD_MS) });
    run(offset, { to: 0, ms: UNFOLD_MS }, () => {
      isAway.current = false;
      setPlace(null);
    });
  };

  const work = async (isRight: boolean) => {
    try {
      await (isRight ? props.onSwipeRightEnd : props.onSwipeLeftEnd)?.(item);
    } catch (error) {
      console.error("Could not do what a swipe means", error);
    }
    setTimeout(comeBack, COME_BACK_AFTER_MS);
  };

  const flyOff = (isRight: boolean, { flyMs, foldMs }: typeof BY_CODE) => {
    if (isAway.current) {
      return;
    }
    isAway.current = true;
    showIcons();
    setPlace({ height: isCard ? height : 0, ...foldWithin(foldMs) });
    run(offset, { to: 2 * width * (isRight === isRtl ? -1 : 1), ms: flyMs });
    // Not told by the flight, which ends when the member leaves the screen.
    setTimeout(() => work(isRight), flyMs + TELL_AFTER_MS);
  };

  const swipeLeft = () => flyOff(false, BY_CODE);
  const swipeRight = () => flyOff(true, BY_CODE);
  useImperativeHandle(ref, () => ({ swipeLeft, swipeRight }));

  const moveTo = (to: number) => {
    if (!isAway.current) {
      run(offset, { to, ms: RETURN_MS, easing: to === 0 ? Easing.bounce : undefined });
    }
  };

  const release = (at: number) => {
    const threshold = (width / 100) * responsiveness;
    if ((at > threshold && mayGoForth) || (at < -threshold && mayGoBack)) {
      flyOff(at > 0 !== isRtl, BY_FINGER);
    } else {
      moveTo(0);
    }
  };

  // Code may send it to either side.
  const least = place || mayGoBack ? -2 * width : 0;
  const most = place || mayGoForth ? 2 * width : 0;
  const look = useMemo(() => findLook(least, most, isCard), [least, most, isCard]);

  const renderIcon = (isRight: boolean) => {
    const icon = hasIcons && (isRight ? props.iconRight : props.iconLeft);
    // The row uncovers the icon at its end on its way to the start.
    const label = isRight ? props.swipeLeftLabel : props.swipeRightLabel;
    if (!icon && !label) {
      return null;
    }
    return (
      <MovingView
        follows={offset}
        look={isRight === isRtl ? SHOWN_RIGHTWARDS : SHOWN_LEFTWARDS}
        style={styles.icon}
      >
        {label ? (
          <TouchableOpacity
            accessibilityLabel={label}
            onPress={isRight ? swipeLeft : swipeRight}
            onFocus={() => {
              showIcons();
              moveTo(isRight === isRtl ? PEEK : -PEEK);
            }}
            onBlur={() => moveTo(0)}
            style={styles.button}
          >
            {icon}
          </TouchableOpacity>
        ) : (
          icon
        )}
      </MovingView>
    );
  };

  return (
    <View ref={view} style={[styles.place, props.backgroundStyle, { height }, place]}>
      <DragView
        axis="x"
        offset={offset}
        start={DRAG_STARTS_AT}
        mayGoBack={mayGoBack && !place}
        mayGoForth={mayGoForth && !place}
        look={look}
        onStart={showIcons}
        onRelease={release}
        onCancel={() => moveTo(0)}
      >
        {children}
      </DragView>
      {/* After the row, for those who go through it by keyboard or hear it. */}
      <View style={styles.behind}>
        {renderIcon(false)}
        {renderIcon(true)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // A layer of its own, so that what lies behind the row stays before the list.
  place: { zIndex: 0, overflow: "hidden" },
  behind: { ...StyleSheet.absoluteFill, zIndex: -1, flexDirection: "row" },
  icon: { flex: 1 },
  button: { ...focusRingInside, flex: 1 },
});
