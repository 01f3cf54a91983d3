import type { Locator } from "playwright-core";

/** The next key goes to the element. A page that has just come or gone may take a moment for it. */
export const expectFocus = (element: Locator): Promise<void> =>
  element.and(element.page().locator(":focus")).waitFor();
