import type { Page } from "playwright-core";

/** What explore explains to new members, one thing after the other. */
export const HINTS = ["LET'S GO", /thumbs up/, /really like/, /free Super Like/];

export async function readHints(page: Page): Promise<void> {
  for (const hint of HINTS) {
    await page.getByText(hint).click();
  }
}
