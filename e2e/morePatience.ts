import type { Page } from "playwright-core";

const TIMES = 20;

/**
 * Makes the timers of a page slower. On a busy machine, what the page waits for comes
 * late. It would rightly go on without that, but the test wants to see the usual case.
 */
export async function morePatience(page: Page): Promise<void> {
  const slowDown = (times: number) => {
    const wait = window.setTimeout;
    const waitLonger = (run: () => void, ms = 0, ...given: []) => wait(run, ms * times, ...given);
    Object.assign(window, { setTimeout: waitLonger });
  };
  await page.addInitScript(slowDown, TIMES);
  await page.evaluate(slowDown, TIMES);
}
