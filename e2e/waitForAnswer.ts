import type { Page, Response } from "playwright-core";

/**
 * The service answers the next call in which all of this stands. The page shows what a member changes
 * before the service has it, and a reload would cut that off.
 */
export const waitForAnswer = (page: Page, ...words: RegExp[]): Promise<Response> =>
  page.waitForResponse((answer) => {
    const call = answer.request().postData() ?? "";
    return words.every((word) => word.test(call));
  });
