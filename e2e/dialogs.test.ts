import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { expectFocus } from "./expectFocus";
import { appForTests } from "./TestApp";

/** Digits that are typed within this time belong to the same year. A new try has to come later. */
const LETTERS_BELONG_TOGETHER_MS = 1_500;

const app = appForTests();
let page: Page;

beforeEach(async () => {
  page = await app.visit({ place: "?root=Kit&section=Dialogs" });
});

const button = (name: string) => page.getByRole("button", { name, exact: true });
const dialog = () => page.getByRole("dialog");

async function press(...keys: string[]): Promise<void> {
  for (const key of keys) {
    await page.keyboard.press(key);
  }
}

const answered = (answer: object) =>
  page.getByText(`Answer: ${JSON.stringify(answer)}`, { exact: true }).waitFor();

test("a dialog takes the focus, keeps it and gives it back", async () => {
  await button("BoostConfirm").click();
  await expectFocus(page.getByRole("dialog", { name: "Boost your profile!" }));
  await press("Tab", "Tab", "Tab");
  await expectFocus(button("Boost now"));
  await press("Shift+Tab");
  await expectFocus(button("I'll do this later"));
  await press("Escape");
  await answered({ action: null, input: null });
  await expectFocus(button("BoostConfirm"));

  await button("Must be answered").click();
  await expectFocus(dialog());
  await press("Escape", "Tab", "Enter");
  await answered({ action: "ok", input: null });
});

test("the answer holds the text that was typed, and Escape closes the dialog from its field", async () => {
  await button("Match").click();
  await expectFocus(page.getByPlaceholder("Your message"));
  await page.keyboard.type("Hi");
  // A tap that just misses the field must not close the dialog.
  // It comes too late to be the second half of a double tap.
  await page.waitForTimeout(500);
  await page.mouse.click(5, 5);
  await page.getByPlaceholder("Your message").click();
  await page.keyboard.type("!");
  await press("Tab", "Enter");
  await answered({ action: "message", input: "Hi!" });
  await button("Match").click();
  await expectFocus(page.getByPlaceholder("Your message"));
  await press("Escape");
  await answered({ action: null, input: null });
});

test("a text of several lines keeps them when it is changed", async () => {
  await button("MyInformationInput").click();
  const field = dialog().getByRole("textbox");
  await expectFocus(field);
  await press("Control+End");
  await page.keyboard.type(" Do you?");
  await press("Tab", "Enter");
  await answered({ action: "ok", input: "I like long walks.\nAnd rain. Do you?" });
});

test('the browser\'s "back" closes a dialog, and the page stays', async () => {
  await button("BoostConfirm").click();
  await expectFocus(dialog());
  await page.goBack();
  await answered({ action: null, input: null });
  await expectFocus(button("BoostConfirm"));
});

const ROW_HEIGHT = 44;

/**
 * Waits until the wheels show these values and stand still. A value
 * counts as soon as it is in the middle, even if its wheel still moves.
 */
const atRest = (...values: string[]) =>
  page.waitForFunction(
    ([wanted, rowHeight]) => {
      const wheels = [...document.querySelectorAll("[role=slider]")];
      const shown = wheels.map((wheel) => wheel.getAttribute("aria-valuetext"));
      return (
        wanted.every((value) => shown.includes(value)) &&
        wheels.every(
          (wheel) => wheel.firstElementChild?.scrollTop === Number(wheel.ariaValueNow) * rowHeight,
        )
      );
    },
    [values, ROW_HEIGHT] as const,
  );

test("a date can be set by arrow keys, by typing and by the mouse's wheel", async () => {
  await button("Date").click();
  const wheel = (value: string) => page.locator(`[role=slider][aria-valuetext="${value}"]`);
  await wheel("January").focus();
  await press("ArrowDown");
  await wheel("February").waitFor();
  // The wheel of the day moves on to a day that February has.
  await atRest("28", "February");
  await wheel("1991").focus();
  // On a slow machine, a digit may come so late that it begins another year.
  await eventually(async () => {
    await page.keyboard.type("1987");
    await wheel("1987").waitFor({ timeout: LETTERS_BELONG_TOGETHER_MS });
  });
  await wheel("February").hover();
  await page.mouse.wheel(0, 44);
  await wheel("March").waitFor();
  await atRest("28", "March", "1987");
  await button("APPLY").click();
  await answered({ action: "POSITIVE", value: Date.UTC(1987, 2, 28, 12) / 1000 });
});

test("the arrow keys choose in a list of options", async () => {
  await button("Single choice").click();
  await page.getByRole("radio", { name: "Chat" }).waitFor();
  await press("Tab", "ArrowDown", "Tab", "Tab", "Enter");
  await answered({ action: "POSITIVE", value: 2 });
});
