import type { Navigation } from "../../core/Navigation";

/**
 * What a page on the way to a new photo hands to the next one, so that the end of the last closes
 * all of them, and none that the member has opened meanwhile.
 */
export const alsoClosing =
  (page: Navigation, onFinished?: (hasAdded: boolean) => void) =>
  (hasAdded: boolean): void => {
    page.goBack();
    onFinished?.(hasAdded);
  };
