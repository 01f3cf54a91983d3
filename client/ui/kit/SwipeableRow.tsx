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
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const DRAG_STARTS_AT = 10;
const RETURN_MS = 350;
const UNFOLD_MS = 250;

/** How a row flies off while its place folds up: slower when no finger has started it. */
const BY_FINGER = { flyMs: 350, foldMs: 250 };
const BY_CODE = { flyMs: 400, foldMs: 400 };

/** From the end of the flight to the call of the owner's handler. */
const TELL_AFTER_MS = 100;
/** The owner may need a moment to take the row out of its list. */
const COME_BACK_AFTER_MS = 100;

/** How far the row moves aside while the keyboard's focus is on the button behind it. */
const PEEK = 72;

const TILT = 20;
const TILTED_AT = 200;

/** The icon that the row uncovers as it moves to the right, and the one as it moves to the left. */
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
  /** Does what the swipe means. If the row is still in the list after that, it comes back. */
  readonly onSwipeLeftEnd?: (item: Item) => unknown;
  readonly onSwipeRightEnd?: (item: Item) => unknown;
  /** Names a button that does the same as the swipe. Left out where the row has such a button. */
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

/** How the row follows the finger: it doesn't move towards a side that is closed. */
function findLook(least: number, most: number, isCard: boolean): Look {
  if (!isCard) {
    return { at: [least, most], translateX: [least, most] };
  }
  const at = [least, Math.max(least, -TILTED_AT), 0, Math.min(most, TILTED_AT), most];
  return { at, translateX: at, rotate: at.map((place) => (place === 0 ? 0 : TILT)) };
}

/** A row that leaves its list to one side: by a finger, by code, or by a button behind it. */
export function SwipeableRow<Item>(props: Props<Item>) {
  const { ref, item, height, responsiveness = 30, isCard = false, children } = props;
  const { swipeEnabled = true, swipeLeftEnabled = true, swipeRightEnabled = true } = props;
  const offset = useMovingValue(0);
  const view = useRef<View>(null);
  /** True until the row is back in its place: meanwhile it ignores further swipes. */
  const isAway = useRef(false);
  /** Icons are drawn at the first move: tinting them is slow, and most rows are never moved. */
  const [hasIcons, setHasIcons] = useState(false);
  const showIcons = () => setHasIcons(true);
  /** The height of the row's place in the list while the row is away. */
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
    // A timer, not the end of the flight: the animation stops when the member leaves the screen,
    // and what they swiped has to be done all the same.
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

  // Code may send the row to either side, also to one that is closed to fingers.
  const least = place || mayGoBack ? -2 * width : 0;
  const most = place || mayGoForth ? 2 * width : 0;
  const look = useMemo(() => findLook(least, most, isCard), [least, most, isCard]);

  const renderIcon = (isRight: boolean) => {
    const icon = hasIcons && (isRight ? props.iconRight : props.iconLeft);
    // The row uncovers the icon at its end on its way to the start.
    const label = isRight ? props.swipeLeftLabel : props.swipeRightLabel;
    const swipe = isRight ? swipeLeft : swipeRight;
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
          <TouchableWithoutFeedback
            accessibilityLabel={label}
            onPress={swipe}
            onFocus={() => {
              showIcons();
              moveTo(isRight === isRtl ? PEEK : -PEEK);
            }}
            onBlur={() => moveTo(0)}
          >
            {/* To press a button, VoiceOver touches its middle: there it would press the row. */}
            <View onAccessibilityTap={swipe} style={styles.button}>
              {icon}
            </View>
          </TouchableWithoutFeedback>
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
        // Covers the buttons behind it, also where the children leave a gap to the next row:
        // otherwise a finger that lands there would press what nobody sees.
        style={{ height }}
      >
        {children}
      </DragView>
      {/* The buttons come after the row for the keyboard and screen readers. */}
      <View style={styles.behind}>
        {renderIcon(false)}
        {renderIcon(true)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // A layer of its own: otherwise `behind` would lie behind the whole list.
  place: { zIndex: 0, overflow: "hidden" },
  behind: { ...StyleSheet.absoluteFill, zIndex: -1, flexDirection: "row" },
  icon: { flex: 1 },
  button: { ...focusRingInside, flex: 1 },
});
