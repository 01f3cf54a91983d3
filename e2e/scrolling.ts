import type { Locator, Page } from "playwright-core";
import { eventually } from "./eventually";

/** The part of the screen where nothing covers a list. */
const LIST = { top: 150, bottom: 700 };

/** How far the longest list is scrolled from its beginning. */
export const findPlace = (page: Page) =>
  page.evaluate(() =>
    Math.max(...[...document.querySelectorAll("*")].map(({ scrollTop }) => Math.abs(scrollTop))),
  );

/** The same, once the list stands still: it moves on for a while after the wheel has stopped. */
export function findRestingPlace(page: Page): Promise<number> {
  return page.evaluate(async () => {
    const stillFrames = 20;
    const find = () =>
      Math.max(...[...document.querySelectorAll("*")].map(({ scrollTop }) => Math.abs(scrollTop)));
    let place = find();
    let still = 0;
    while (still < stillFrames) {
      await new Promise(requestAnimationFrame);
      const next = find();
      still = next === place ? still + 1 : 0;
      place = next;
    }
    return place;
  });
}

/** Turns the mouse's wheel, and answers where the longest list rests then. */
export async function turnWheel(page: Page, distance: number): Promise<number> {
  const before = await findPlace(page);
  await page.mouse.wheel(0, distance);
  // The browser may begin a little later.
  await eventually(async () => expect(await findPlace(page)).not.toBe(before));
  return findRestingPlace(page);
}

/**
 * Presses the middle of a row that is in sight, since its edges
 * have buttons. Playwright's own click could scroll the list.
 */
export async function pressInSight(page: Page, rows: Locator): Promise<void> {
  await eventually(async () => {
    const point = await rows.evaluateAll((all, { top, bottom }) => {
      const places = all.map((row) => row.getBoundingClientRect());
      const inSight = places.find((place) => place.top > top && place.bottom < bottom);
      return inSight
        ? ([inSight.left + inSight.width / 2, inSight.top + inSight.height / 2] as const)
        : null;
    }, LIST);
    if (!point) {
      throw new Error("No row is in sight");
    }
    await page.mouse.click(...point);
  });
}
