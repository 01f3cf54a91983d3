import type { Navigation } from "../../core/Navigation";

/**
 * Makes the `onFinished` that a page on the way to a new photo hands to the next one. When the last
 * page is done, all of them close, but none that the member has opened meanwhile.
 */
export const alsoClosing =
  (page: Navigation, onFinished?: (hasAdded: boolean) => void) =>
  (hasAdded: boolean): void => {
    page.goBack();
    onFinished?.(hasAdded);
  };
