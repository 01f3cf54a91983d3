/**
 * Cancels the default action of `mousedown`, which would move the focus; the click still follows.
 */
export const KEEP_FOCUS: object = {
  onMouseDown: (event: MouseEvent) => event.preventDefault(),
};
