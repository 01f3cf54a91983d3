let isGiving = false;

/** For browsers: moves the focus to the place where the app has brought the member. */
export function giveFocus(element: HTMLElement | null): void {
  isGiving = true;
  element?.focus({ preventScroll: true });
  isGiving = false;
}

/** Whether it is the app that moves the focus right now, and not a screen reader. */
export const isGivingFocus = (): boolean => isGiving;
