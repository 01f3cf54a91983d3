import type { Locator, Page } from "playwright-core";
import { eventually } from "./eventually";
import { appForTests } from "./TestApp";

type Point = readonly [x: number, y: number];

const STEPS = 8;

const app = appForTests();
let page: Page;

async function openKit(query = ""): Promise<void> {
  page = await app.visit({ place: `?root=Kit&section=Dragging${query}` });
  // So low that it scrolls.
  await page.setViewportSize({ width: 390, height: 500 });
}

const told = (text: string | RegExp) => page.getByText(text).waitFor();
const button = () => page.getByRole("button", { name: "Press or drag" });

async function middleOf(place: Locator): Promise<Point> {
  const box = await place.boundingBox();
  if (!box) {
    throw new Error("There is nothing to land on");
  }
  return [box.x + box.width / 2, box.y + box.height / 2];
}

async function dragWithMouse([x, y]: Point, ...way: Point[]): Promise<void> {
  await page.mouse.move(x, y);
  await page.mouse.down();
  for (const [dx, dy] of way) {
    await page.mouse.move(x + dx, y + dy, { steps: STEPS });
  }
  await page.mouse.up();
}

async function dragWithFinger([x, y]: Point, [dx, dy]: Point): Promise<void> {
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

test("a drag that begins on a button doesn't press it, also when it ends there", async () => {
  await openKit();
  await dragWithMouse(await middleOf(button()), [80, 0], [30, 0]);
  await told(/^Card: right.*back; pressed 0 times$/);
  await button().click();
  await told(/pressed 1 times$/);
});

test("a finger that goes up or down scrolls the page, one that goes across drags", async () => {
  await openKit();
  const [, before] = await middleOf(button());
  await dragWithFinger([195, before], [20, -120]);
  await eventually(async () => expect((await middleOf(button()))[1]).toBeLessThan(before - 50));
  await told(/^Card: at rest/);
  await dragWithFinger(await middleOf(button()), [-120, 10]);
  await told(/^Card: left.*back/);
});

test("the mouse marks text in a field, and the card stays", async () => {
  await openKit();
  const field = page.getByRole("textbox", { name: "Words on the card" });
  const [, y] = await middleOf(field);
  await dragWithMouse([40, y], [200, 0]);
  const marked = () => getSelection()?.toString();
  expect(await page.evaluate(marked)).toContain("these words");
  await told(/^Card: at rest/);
});

test("a movement can be stopped and taken up where it stands", async () => {
  await openKit();
  await page.getByRole("button", { name: "Run" }).click();
  await page.waitForTimeout(500);
  await page.getByRole("button", { name: "Stop" }).click();
  await told(/^Bar: [1-9]\d? percent$/);
});

test("members who asked for less movement see none, but time passes as for all", async () => {
  await openKit();
  await page.emulateMedia({ reducedMotion: "reduce" });
  const running = () =>
    document.getAnimations().filter((animation) => !(animation instanceof CSSTransition)).length;
  await dragWithMouse(await middleOf(button()), [100, 0]);
  expect(await page.evaluate(running)).toBe(0);
  await told(/^Card: right.*back/);
  await page.getByRole("button", { name: "Run" }).click();
  await told("Bar: running");
  expect(await page.evaluate(running)).toBe(1);
});
