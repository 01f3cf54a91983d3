import { type ReactNode, useLayoutEffect, useMemo, useRef } from "react";
import { Animated, type StyleProp, type ViewProps, type ViewStyle } from "react-native";
import {
  PanGestureHandler,
  type PanGestureHandlerStateChangeEvent,
  State,
} from "react-native-gesture-handler";
import type { Axis, Look } from "./Look";
import { useLook } from "./MovingView";
import type { MovingValue } from "./movement";

export interface DragViewProps extends Omit<ViewProps, "style"> {
  readonly axis: Axis;
  /** Follows the finger. */
  readonly offset: MovingValue;
  /**
   * How many points the finger has to move along the axis before the drag
   * begins. If it first moves as far across the axis, there is no drag.
   */
  readonly start: number;
  /** Whether a drag may begin towards smaller offsets, and towards greater ones. */
  readonly mayGoBack?: boolean;
  readonly mayGoForth?: boolean;
  readonly onStart?: () => void;
  /** Called at each step, for what can't follow `offset` by itself. */
  readonly onMove?: (at: number) => void;
  /** Called with the offset, and with its speed in points per millisecond. */
  readonly onRelease: (at: number, speed: number) => void;
  /** The system has interrupted the drag. */
  readonly onCancel: (at: number) => void;
  /** How the view itself follows the offset. */
  readonly look?: Look;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** Tells the phone which movement of a finger starts the drag, and which one rules it out. */
function findLimits({ axis, start, mayGoBack = true, mayGoForth = true }: DragViewProps) {
  const both: [number, number] = [-start, start];
  const begins = mayGoBack && mayGoForth ? both : mayGoBack ? -start : start;
  const ends = mayGoBack && mayGoForth ? undefined : -begins;
  return {
    enabled: mayGoBack || mayGoForth,
    ...(axis === "x"
      ? { activeOffsetX: begins, failOffsetX: ends, failOffsetY: both }
      : { activeOffsetY: begins, failOffsetY: ends, failOffsetX: both }),
  };
}

/** A view that can be dragged along one axis. The phone moves it without asking the script. */
export function DragView(props: DragViewProps) {
  const { axis, offset, onStart, onMove, onRelease, onCancel, look, style, ...others } = props;
  const { start, mayGoBack, mayGoForth, ...viewProps } = others;
  const follow = useMemo(() => {
    const way = axis === "x" ? "translationX" : "translationY";
    return Animated.event([{ nativeEvent: { [way]: offset.animated } }], { useNativeDriver: true });
  }, [axis, offset]);

  const listener = useRef("");
  const tell = useRef(onMove);
  useLayoutEffect(() => {
    tell.current = onMove;
  });

  const onChange = ({ nativeEvent }: PanGestureHandlerStateChangeEvent) => {
    const { state, oldState, translationX, translationY, velocityX, velocityY } = nativeEvent;
    const [way, speed] = axis === "x" ? [translationX, velocityX] : [translationY, velocityY];
    if (state === State.BEGAN) {
      offset.hold();
    } else if (state === State.ACTIVE) {
      onStart?.();
      if (onMove) {
        listener.current = offset.animated.addListener(({ value }) => tell.current?.(value));
      }
    } else if (oldState === State.ACTIVE) {
      // Positions that the phone still reports belong to a drag that is over.
      offset.animated.removeListener(listener.current);
      const at = offset.drop(way);
      if (state === State.END) {
        onRelease(at, speed / 1000);
      } else {
        onCancel(at);
      }
    } else if (oldState === State.BEGAN) {
      offset.free();
    }
  };

  return (
    <PanGestureHandler
      {...findLimits(props)}
      maxPointers={1}
      onGestureEvent={follow}
      onHandlerStateChange={onChange}
    >
      <Animated.View {...viewProps} style={[style, useLook(offset, look)]} />
    </PanGestureHandler>
  );
}
