/**
 * With "hidden", a screen reader or the browser's search could
 * still scroll to what is cut off, and nobody would scroll back.
 */
export const clipped = { overflow: "clip" };
