import type { Locator, Page } from "playwright-core";

export type Point = readonly [x: number, y: number];

const STEPS = 8;

export async function middleOf(place: Locator): Promise<Point> {
  await place.scrollIntoViewIfNeeded();
  const box = await place.boundingBox();
  if (!box) {
    throw new Error("There is nothing to land on");
  }
  return [box.x + box.width / 2, box.y + box.height / 2];
}

/**
 * The middle of a view, once it can be pressed: a page that
 * has just opened moves, and ignores presses at first.
 */
export async function reach(place: Locator): Promise<Point> {
  await place.click({ trial: true });
  return middleOf(place);
}

/**
 * The middle of a slider's thumb. The bar around the
 * thumb takes all presses, so that has to be ready.
 */
export async function reachThumb(thumb: Locator): Promise<Point> {
  await reach(thumb.locator(".."));
  return middleOf(thumb);
}

/**
 * Drags to each of these points in turn, measured from
 * where the mouse was pressed, and lets go at the last one.
 */
export async function dragWithMouse(page: Page, [x, y]: Point, ...way: Point[]): Promise<void> {
  await page.mouse.move(x, y);
  await page.mouse.down();
  for (const [dx, dy] of way) {
    await page.mouse.move(x + dx, y + dy, { steps: STEPS });
  }
  await page.mouse.up();
}

export async function dragWithFinger(page: Page, [x, y]: Point, [dx, dy]: Point): Promise<void> {
  const touchscreen = await page.context().newCDPSession(page);
  await touchscreen.send("Emulation.setTouchEmulationEnabled", { enabled: true });
  const touch = (type: "touchStart" | "touchMove", share: number) =>
    touchscreen.send("Input.dispatchTouchEvent", {
      type,
      touchPoints: [{ x: x + share * dx, y: y + share * dy }],
    });
  await touch("touchStart", 0);
  for (let step = 1; step <= STEPS; step++) {
    await touch("touchMove", step / STEPS);
  }
  await touchscreen.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
}

/** Swipes a row to the left. */
export async function swipeRow(page: Page, row: Locator): Promise<void> {
  await dragWithFinger(page, await reach(row), [-200, 5]);
}
