import { type ReactNode, type Ref, useImperativeHandle, useMemo, useRef, useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Utils } from "../../core/Utils";
import { DragView } from "../../platform/DragView";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { halt, run } from "../../platform/movement";
import { OUT_OF_REACH } from "../../platform/outOfReach";
import { OWN_LAYER } from "../../platform/ownLayer";
import { useMovingValue } from "../../platform/useMovingValue";
import { ExploreResources } from "../../ui/images/ExploreResources";
import DefaultStyle from "../../ui/theme";
import { leaving, settling } from "./courses";
import { findRelease, type SwipeDirection } from "./findRelease";
import { useSteps } from "./useSteps";

const { color, sizes, spacing } = DefaultStyle;

const ANIMATION_SPEED_MS = 250;
export const DRAG_STARTS_AT = Utils.isIos() ? 15 : 5;
/**
 * How far a thrown card goes, in widths of the screen. More than one, because a tilted card is
 * wider than the screen.
 */
const GONE_AT = 1.333;
const TILT = 20;
const THUMB_RAISE = 66;
const THUMB_MARGIN = 33;

export interface StorySwipeCardHandle {
  /** Throws the card as a finger would, but without a call of `onSwiped`. */
  readonly swipeLeft: () => void;
  readonly swipeRight: () => void;
}

interface Props<Id> {
  readonly ref?: Ref<StorySwipeCardHandle>;
  /** Handed back with every event. */
  readonly id: Id;
  /** A card below can be seen, but can't be touched before the one on top leaves. */
  readonly isOnTop: boolean;
  /** Has to be known before a finger lands: from then on a phone moves the card without asking. */
  readonly mayDrag: boolean;
  /** A finger has landed, whatever it is going to do. */
  readonly onTouch: () => void;
  readonly onStartDragging: (id: Id) => void;
  /** The finger has let go. With `isReset` the card springs back. */
  readonly onSwiped: (id: Id, isReset: boolean, direction: SwipeDirection) => void;
  readonly onConfirmEnded: (id: Id) => void;
  readonly onResetEnded: (id: Id) => void;
  readonly children: ReactNode;
}

/** The thumb comes in from the side to which a liked card leaves, and is gone with the card. */
function findThumbLook(far: number, width: number, isRtl: boolean): Look {
  const opacity = [0, 1, 0];
  return isRtl
    ? { at: [-far, -far / 2, 0], opacity, translateX: [-width / 4, 0, -width / 2] }
    : { at: [0, far / 2, far], opacity, translateX: [width / 2, 0, width / 4] };
}

/** A card that leaves the stack to either side, by a finger or by code, and never comes back. */
export function StorySwipeCard<Id>(props: Props<Id>) {
  const { ref, id, isOnTop, mayDrag, onTouch, onStartDragging, children } = props;
  const offset = useMovingValue(0);
  /** Where a thrown card is heading; null before it is thrown. */
  const goal = useRef<number | null>(null);
  const [isLeaving, setIsLeaving] = useState(false);

  // A new card draws its content a moment later, so that the card under the finger doesn't stutter.
  const hasTurn = useSteps(1) > 0;

  const width = Utils.deviceWidth();
  const isRtl = Utils.isRtl();
  const far = GONE_AT * width;
  const cardLook = useMemo<Look>(
    () => ({ at: [-far, far], translateX: [-far, far], rotate: [-TILT, TILT] }),
    [far],
  );
  const thumbLook = useMemo(() => findThumbLook(far, width, isRtl), [far, width, isRtl]);

  const leave = (to: number, speed = 0) => {
    goal.current = to;
    setIsLeaving(true);
    halt(offset, (at) =>
      run(offset, leaving(at, to, speed, ANIMATION_SPEED_MS), () => props.onConfirmEnded(id)),
    );
  };

  const swipe = (isRight: boolean) => {
    if (goal.current === null) {
      leave(isRight === isRtl ? -far : far);
    }
  };
  const swipeLeft = () => swipe(false);
  const swipeRight = () => swipe(true);
  useImperativeHandle(ref, () => ({ swipeLeft, swipeRight }));

  const springBack = (at: number, speed = 0) =>
    run(offset, settling(at, 0, speed, ANIMATION_SPEED_MS), () => props.onResetEnded(id));

  const release = (at: number, speed: number) => {
    if (goal.current !== null) {
      // Thrown out by code while a finger still held it.
      leave(goal.current);
      return;
    }
    const { isReset, direction } = findRelease(at, speed, width, isRtl);
    if (isReset) {
      springBack(at, speed);
    } else {
      leave((direction === "right") === isRtl ? -far : far, speed);
    }
    props.onSwiped(id, isReset, direction);
  };

  const cancel = (at: number) => {
    if (goal.current === null) {
      springBack(at);
    } else {
      leave(goal.current);
    }
  };

  const isFree = mayDrag && !isLeaving;
  const isUp = isOnTop || isLeaving;
  return (
    <>
      <DragView
        pointerEvents={isLeaving ? "none" : "auto"}
        axis="x"
        offset={offset}
        start={DRAG_STARTS_AT}
        mayGoBack={isFree}
        mayGoForth={isFree}
        onStartShouldSetResponderCapture={() => {
          onTouch();
          return false;
        }}
        onStart={() => onStartDragging(id)}
        onRelease={release}
        onCancel={cancel}
        look={cardLook}
        style={[styles.content, isUp && OWN_LAYER]}
      >
        {/* Screen readers and keys reach only the card on top, and no longer one that leaves. */}
        <View {...((isLeaving || !isOnTop) && OUT_OF_REACH)} style={styles.content}>
          {(hasTurn || isOnTop) && children}
        </View>
      </DragView>
      {isUp && (
        <View
          aria-hidden
          pointerEvents="none"
          style={[
            styles.thumbPlace,
            { width: width / 2 + THUMB_MARGIN },
            isRtl ? styles.atLeft : styles.atRight,
          ]}
        >
          <MovingView follows={offset} look={thumbLook} style={styles.thumb}>
            <Image source={ExploreResources.images.thumbAnimation()} style={styles.thumbImage} />
          </MovingView>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  thumbPlace: { position: "absolute", top: 0, bottom: 0, justifyContent: "center" },
  atLeft: { left: 0, alignItems: "flex-start" },
  atRight: { right: 0, alignItems: "flex-end" },
  thumb: { ...OWN_LAYER, marginHorizontal: spacing.x1, marginBottom: 2 * THUMB_RAISE },
  thumbImage: { width: sizes.x11, height: sizes.x11, tintColor: color.white },
});
