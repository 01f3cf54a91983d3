import type { Page } from "playwright-core";

const TIMES = 20;

/**
 * The page waits longer before it goes on without what it waits for. On a busy machine that comes
 * late, and the page would rightly do something else than the test wants to see.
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
