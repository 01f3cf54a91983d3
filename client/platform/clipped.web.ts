/**
 * What is merely hidden can still be scrolled to: a screen reader or a search in the page does so, and
 * nobody scrolls back.
 */
export const clipped = { overflow: "clip" };
