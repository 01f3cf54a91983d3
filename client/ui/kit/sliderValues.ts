/** Every value from `min` to `max`, rounded: ten steps of 0.1 would otherwise not make 1. */
export function valuesBetween(min: number, max: number, step: number): number[] {
  const count = Math.max(0, Math.floor((max - min) / step + 1e-9)) + 1;
  return Array.from({ length: count }, (_, index) => Number((min + index * step).toFixed(10)));
}

/** The place of the allowed value that comes closest. */
export function nearestIndex(allowed: readonly number[], value: number): number {
  const distances = allowed.map((option) => Math.abs(option - value));
  return Math.max(0, distances.indexOf(Math.min(...distances)));
}

/** The thumb that is meant by a finger that lands on `place` and moves by `distance`. */
export function findThumb(thumbs: readonly number[], place: number, distance: number): number {
  const [first = 0, second = first] = thumbs;
  if (thumbs.length < 2) {
    return 0;
  }
  // Thumbs that cover each other are told apart by where the finger goes.
  if (first === second) {
    return distance < 0 || (distance === 0 && place < first) ? 0 : 1;
  }
  return Math.abs(place - first) <= Math.abs(place - second) ? 0 : 1;
}

/** The thumbs after one was moved; none passes another. */
export function moveThumb(
  thumbs: readonly number[],
  moved: number,
  index: number,
  lastIndex: number,
): number[] {
  const least = thumbs[moved - 1] ?? 0;
  const most = thumbs[moved + 1] ?? lastIndex;
  return thumbs.map((thumb, at) => (at === moved ? Math.min(most, Math.max(least, index)) : thumb));
}
