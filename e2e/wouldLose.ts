import type { Page } from "playwright-core";

/** Whether the browser would ask the member before it closes the page. */
export const wouldLose = (page: Page): Promise<boolean> =>
  page.evaluate(() => !window.dispatchEvent(new Event("beforeunload", { cancelable: true })));
