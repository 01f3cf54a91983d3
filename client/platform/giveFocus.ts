let isGiving = false;

/** Moves the focus after a member who has got to another place. For browsers alone. */
export function giveFocus(element: HTMLElement | null): void {
  isGiving = true;
  element?.focus({ preventScroll: true });
  isGiving = false;
}

/** Whether it is the app that moves the focus right now, and not a screen reader. */
export const isGivingFocus = (): boolean => isGiving;
