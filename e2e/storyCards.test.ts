/*
 * Tries the gestures on a stack of story cards: swipes, double clicks, holding, and drags from a
 * button. The cards stand alone on a page of the Kit, which writes what the stack last reported as
 * a text beginning with "Stack:". Each test makes a gesture and then waits for that text, so told
 * both checks the result and keeps the next gesture from coming too early.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { dragWithFinger, dragWithMouse, middleOf, reach } from "./fingers";
import { appForTests } from "./TestApp";

const HOLD_MS = 700;

const app = appForTests();
/**
 * Replaced before each test; the helpers below read it when called, so they need no argument.
 */
let page: Page;

/**
 * The whole text must match: "photo 1" isn't satisfied by "photo 1, typing".
 */
const told = (log: string) => page.getByText(`Stack: ${log}`, { exact: true }).waitFor();
const photo = () => page.getByRole("img", { name: "Marieke" }).last();
const field = () => page.getByRole("textbox", { name: "Write a message..." });

beforeEach(async () => {
  page = await app.visit({ place: "?root=Kit&section=StoryCards" });
  await field().waitFor();
});

test("swipes up and down lead through the photos, and after the last one to the comment", async () => {
  const at = await reach(photo());
  await dragWithFinger(page, at, [10, -150]);
  await told("photo 2");
  await dragWithFinger(page, at, [10, 150]);
  await told("photo 1");
  // From photo 1 the three swipes lead to photo 2, to photo 3, and then to the field for the
  // comment.
  await dragWithFinger(page, at, [0, -150]);
  await dragWithFinger(page, at, [0, -150]);
  await dragWithFinger(page, at, [0, -150]);
  await told("photo 3, typing");
});

test("a comment that couldn't be sent is back in its field", async () => {
  await photo().dblclick();
  await told("photo 1, typing");
  // Clicks at a point on the screen, which skips Playwright's wait for an enabled button. With
  // nothing to send, the click must leave the focus in the field, where the next line types.
  await page.mouse.click(...(await middleOf(page.getByRole("button", { name: "Send" }))));
  await page.keyboard.type("fail");
  await page.getByRole("button", { name: "Send" }).click();
  // The text above was the same before the comment was
  // sent, so only the field tells that it is back.
  await eventually(async () => expect(await field().inputValue()).toBe("fail"));
  await told("photo 1, typing");
  await field().fill("Hello");
  await page.keyboard.press("Enter");
  await told("photo 1");
  expect(await field().inputValue()).toBe("");
});

test("a long comment scrolls in its field, and doesn't cover the person's name", async () => {
  await photo().click();
  // 19 characters a hundred times, 1900 in all, far more than the field can show at once.
  await field().fill("What a lovely day! ".repeat(100));
  // Playwright only clicks what isn't covered, so this fails if the field has grown over the name.
  await page.getByRole("button", { name: "Marieke, 29" }).click();
  await told("opens Marieke, 29");
});

test("a finger held on a photo hides the rest, and a drag from a button votes without pressing it", async () => {
  const [x, y] = await reach(photo());
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.waitForTimeout(HOLD_MS);
  // Must be seen while the button is still down, as letting go changes the text.
  await told("holds Marieke, 29");
  await page.mouse.up();
  await told("no longer holds Marieke, 29");
  const like = page.getByRole("button", { name: "Like", exact: true }).last();
  // The next person shows that the drag counted as a vote, though it began on a button.
  await dragWithMouse(page, await reach(like), [200, 0]);
  await told("sees Maximiliane-Friederike von Hohenstein, 34");
  expect(app.faults).toEqual([]);
});
