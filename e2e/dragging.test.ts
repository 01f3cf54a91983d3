/*
 * Tries out drags, swipes and movements on the kit's pages, with a mouse, a finger and the
 * keyboard. Those pages write what happened to them as text, such as "Card: left", and `told`
 * waits for that text. Each test calls `openKit` first, which puts a new page into the `page` that
 * the helpers share.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { dragWithFinger, dragWithMouse, middleOf, reach, swipeRow } from "./fingers";
import { appForTests } from "./TestApp";

const A_WHILE_MS = 500;

const app = appForTests();
let page: Page;

async function openKit(section = "Dragging"): Promise<void> {
  page = await app.visit({ place: `?root=Kit&section=${section}` });
  // The window is so low that the page scrolls.
  await page.setViewportSize({ width: 390, height: 500 });
}

const told = (text: string | RegExp) => page.getByText(text).waitFor();
const button = () => page.getByRole("button", { name: "Press or drag" });

test("a drag that begins on a button doesn't press it, even if it ends there", async () => {
  await openKit();
  // Both points are measured from the press: the mouse goes 80 pixels to the right and then back
  // to 30, which is still on the button.
  await dragWithMouse(page, await reach(button()), [80, 0], [30, 0]);
  await told(/^Card: right.*back; pressed 0 times$/);
  await button().click();
  await told(/pressed 1 times$/);
});

test("a finger scrolls the page when it moves up or down, and drags the card when it moves sideways", async () => {
  await openKit();
  const [, before] = await reach(button());
  // The finger moves 20 pixels sideways but 120 up, so this has to count as scrolling. The button
  // must then be more than 50 pixels higher.
  await dragWithFinger(page, [195, before], [20, -120]);
  await eventually(async () => expect((await middleOf(button()))[1]).toBeLessThan(before - 50));
  await told(/^Card: at rest/);
  await dragWithFinger(page, await reach(button()), [-120, 10]);
  await told(/^Card: left.*back/);
});

test("a second finger neither moves the card nor lets it go", async () => {
  await openKit();
  const [x, y] = await reach(button());
  const screen = await page.context().newCDPSession(page);
  await screen.send("Emulation.setTouchEmulationEnabled", { enabled: true, maxTouchPoints: 2 });
  // Takes the sideways distance of every finger that is down. The place in the list is the
  // finger's id, and the second finger lies 20 pixels below the first.
  const put = (type: "touchStart" | "touchMove" | "touchEnd", ...ways: number[]) =>
    screen.send("Input.dispatchTouchEvent", {
      type,
      touchPoints: ways.map((way, id) => ({ x: x + way, y: y + 20 * id, id })),
    });
  await put("touchStart", 0);
  await put("touchMove", -10);
  await put("touchMove", -20);
  // Measured while the first finger still holds the card away from its place, so a card that was
  // let go would show up as a difference.
  const before = await middleOf(button());
  await put("touchStart", -20, 100);
  await put("touchMove", -20, 95);
  // The second finger is missing from this list, which lifts it while the first one stays down.
  await put("touchMove", -20);
  expect(await middleOf(button())).toEqual(before);
  await put("touchEnd");
  await told(/^Card: left.*back/);
});

test("dragging the mouse in a text field selects text, and doesn't move the card", async () => {
  await openKit();
  const field = page.getByRole("textbox", { name: "Words on the card" });
  const [, y] = await reach(field);
  await dragWithMouse(page, [40, y], [200, 0]);
  const marked = () => getSelection()?.toString();
  expect(await page.evaluate(marked)).toContain("these words");
  await told(/^Card: at rest/);
});

test("a movement stops where it is seen at that moment", async () => {
  await openKit();
  await page.getByRole("button", { name: "Run" }).click();
  // Without this wait, the bar could be stopped so early that it still shows 0 percent.
  await page.waitForFunction(
    (ms) => document.getAnimations().some(({ currentTime }) => Number(currentTime) > ms),
    A_WHILE_MS,
  );
  await page.getByRole("button", { name: "Stop" }).click();
  // Matches 1 to 99, so a bar that jumps back to its start or on to its end fails.
  await told(/^Bar: [1-9]\d? percent$/);
});

test("members who asked for less movement see none, but still see how time passes", async () => {
  await openKit();
  await page.emulateMedia({ reducedMotion: "reduce" });
  // Runs in the page. Transitions of the style sheet are left out of the count.
  const running = () =>
    document.getAnimations().filter((animation) => !(animation instanceof CSSTransition)).length;
  await dragWithMouse(page, await reach(button()), [100, 0]);
  expect(await page.evaluate(running)).toBe(0);
  await told(/^Card: right.*back/);
  await page.getByRole("button", { name: "Run" }).click();
  await told("Bar: running");
  // The one animation left is the bar's, which shows time passing.
  expect(await page.evaluate(running)).toBe(1);
});

test("a row can be swiped away or removed by keyboard, and comes back if that fails", async () => {
  await openKit("Swiping");
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  await swipeRow(page, button("Marieke"));
  await told(/Marieke archived$/);
  await button("Marieke").waitFor({ state: "detached" });

  await button("Sem").focus();
  // Tab leads from the row to the control that archives it.
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await told(/Sem archived$/);
  await button("Sem").waitFor({ state: "detached" });

  const bram = page.getByText("Bram", { exact: true });
  await dragWithMouse(page, await reach(bram), [-200, 5]);
  await told(/unblocked Bram$/);
  // This works only when the row is back in its place.
  await bram.click();
});
