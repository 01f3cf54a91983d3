/** "Right" is a like. In languages that run from right to left, such a card leaves to the left. */
export type SwipeDirection = "left" | "right";

/** In points per millisecond. */
const FAST = 0.5;
const FAR_SHARE = 1 / 8;

interface Release {
  /** The card springs back. */
  readonly isReset: boolean;
  readonly direction: SwipeDirection;
}

/** Finds out what a finger meant by letting go of a card at this place and speed. */
export function findRelease(at: number, speed: number, width: number, isRtl: boolean): Release {
  const isFast = Math.abs(speed) > FAST;
  // Whoever flicks a card back has changed their mind, however far it is.
  const isFlickedBack = isFast && speed * at < 0;
  const isFar = Math.abs(at) > width * FAR_SHARE;
  return {
    isReset: isFlickedBack || !(isFar || isFast),
    direction: (isRtl ? -at : at) > 0 ? "right" : "left",
  };
}
