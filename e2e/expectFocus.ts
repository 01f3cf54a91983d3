import type { Locator } from "playwright-core";

/** Waits until the element has the focus, which may take a moment after a page has come or gone. */
export const expectFocus = (element: Locator): Promise<void> =>
  element.and(element.page().locator(":focus")).waitFor();
