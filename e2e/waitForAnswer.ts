import type { Page, Response } from "playwright-core";

/**
 * Waits until the service has answered the next call with all of these words. A page
 * shows a change before the service has it, and a reload at that moment would lose it.
 */
export const waitForAnswer = (page: Page, ...words: RegExp[]): Promise<Response> =>
  page.waitForResponse((answer) => {
    const call = answer.request().postData() ?? "";
    return words.every((word) => word.test(call));
  });
