/** Faces stay clear with this, at a third of what cameras write. */
const BITS_PER_PIXEL = 3;

/** Bits for a second of a video that members send each other. */
export const videoBitrate = (width: number, height: number): number =>
  width * height * BITS_PER_PIXEL;
