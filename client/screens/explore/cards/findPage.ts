/** The share of a photo's height that a slow finger has to go. */
const FAR_SHARE = 0.1;
/** In points per millisecond. */
const FAST = 0.5;
/**
 * In points. After the last photo comes the message field, for which a much shorter way is enough.
 */
const TYPE_AFTER = 10;

interface PhotoDrag {
  /** The photo on which the finger landed, and how many there are. */
  readonly index: number;
  readonly amount: number;
  readonly height: number;
  /** How far the finger went, and how fast it was at the end; down is greater. */
  readonly moved: number;
  readonly speed: number;
}

/**
 * The photo that a finger has turned to: the one before or after at most, however far the finger
 * went. After the last photo the member begins to type: then the result is `amount`.
 */
export function findPage({ index, amount, height, moved, speed }: PhotoDrag): number {
  const isFast = Math.abs(speed) > FAST;
  const hasTurnedBack = isFast && moved * speed < 0;
  const isAtEnd = moved < 0 && index >= amount - 1;
  const isFar = Math.abs(moved) > (isAtEnd ? TYPE_AFTER : FAR_SHARE * height);
  if (hasTurnedBack || !(isFar || isFast)) {
    return index;
  }
  return Math.max(0, index - Math.sign(moved));
}
