/*
 * Checks how a member chooses the city for a search: by keyboard, by mouse or by the position of
 * the device. Each test starts at the search options and opens the picker from the button that
 * shows the present city. Where the position matters, the browser's function for it is replaced,
 * so that a test decides when the answer comes, or that it never does. The outcome is read from
 * the same button, once the picker has handed back its choice.
 */
import type { Page } from "playwright-core";
import { expectFocus } from "./expectFocus";
import { expectNotice } from "./notices";
import { appForTests } from "./TestApp";

const app = appForTests();

const UTRECHT = { latitude: 52.1, longitude: 5.1 };

const field = (page: Page) => page.getByRole("combobox", { name: "Search for city" });
const ownPlace = (page: Page) => page.getByRole("option", { name: "Get my location" });
/**
 * A name given as a string matches any part of the real one, so "Utrecht" also finds "Location
 * Utrecht, Netherlands".
 */
const location = (page: Page, city: string) =>
  page.getByRole("button", { name: `Location ${city}` });

/** Where a member chooses the city in which they search. */
async function openPicker(): Promise<Page> {
  const { page } = await app.visitAs();
  await app.goTo(page, "#/search/options");
  await location(page, "Amsterdam").click();
  await ownPlace(page).waitFor();
  return page;
}

/** Holds the position of the device back until the result is called. */
async function holdPosition(page: Page): Promise<() => Promise<void>> {
  await page.context().grantPermissions(["geolocation"]);
  await page.evaluate(() => {
    // Only the callback for success is kept, and nothing calls it by itself: to the app, the
    // device seems to be still searching. A later request replaces the callback of an earlier one.
    navigator.geolocation.getCurrentPosition = (tell) => {
      Object.assign(window, { tell });
    };
  });
  // This may be called only after the app has asked for the position, as there is no callback in
  // the page before. The tests wait for the spinner first.
  return () =>
    page.evaluate((coords) => {
      (window as unknown as { tell: (position: object) => void }).tell({ coords });
    }, UTRECHT);
}

test("a member finds a city by keyboard alone", async () => {
  const page = await openPicker();
  await expectFocus(field(page));
  await page.keyboard.type("br");
  await page.getByRole("option", { name: "Bruges" }).waitFor();
  await page.keyboard.press("ArrowUp");
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("ArrowDown");
  expect(await page.getByRole("option", { selected: true }).textContent()).toBe("Bruges, Belgium");
  // The list has changed, so nothing is marked any more, and Enter chooses nothing.
  await page.keyboard.type("u");
  await page.keyboard.press("Enter");
  expect(await field(page).inputValue()).toBe("bru");
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  await location(page, "Bru").waitFor();
  expect(app.faults).toEqual([]);
});

test("a member can still type a city when their position is refused or unknown", async () => {
  const page = await openPicker();
  await ownPlace(page).dblclick();
  await page.getByRole("button", { name: "Allow" }).click();
  await expectNotice(page, /if you allow Vandu access/);

  // The refusal had to come first, because holdPosition grants the permission. With the page's
  // clock under control, the 15 seconds below pass without real waiting.
  await page.clock.install();
  const tell = await holdPosition(page);
  const spinner = ownPlace(page).getByRole("progressbar");
  await ownPlace(page).click();
  await spinner.waitFor();
  await page.clock.runFor(15_000);
  // No answer has come, so the app itself has to give up and let the member try again.
  await spinner.waitFor({ state: "detached" });

  await ownPlace(page).click();
  await spinner.waitFor();
  // The member types while the position is still awaited. The answer that then arrives late must
  // not close the picker or replace the suggestions for "u".
  await field(page).fill("u");
  await tell();
  await page.clock.runFor(1_000);
  await page.getByRole("option", { name: "Utrecht" }).waitFor();
});

test("one press chooses the city where the member is", async () => {
  const page = await openPicker();
  const tell = await holdPosition(page);
  await ownPlace(page).click();
  await ownPlace(page).getByRole("progressbar").waitFor();
  await tell();
  await location(page, "Utrecht").waitFor();
  expect(app.faults).toEqual([]);
});

test("a member chooses the city for the search, and double clicks press nothing else", async () => {
  const { page } = await app.visitAs();
  await app.goTo(page, "#/search/options");
  await location(page, "Amsterdam").dblclick();
  await ownPlace(page).waitFor();
  await expectFocus(field(page));
  await page.keyboard.type("utr");
  // The second press hits the choice of a gender below, and must not change it.
  await page.getByRole("option", { name: "Utrecht" }).dblclick();
  const utrecht = location(page, "Utrecht, Netherlands");
  // The focus returns to the button that opened the picker, so keyboard users go on where they
  // were.
  await expectFocus(utrecht);
  await page.getByRole("radio", { name: "Everyone", checked: true }).waitFor();

  // After a reload, the picker could no longer hand
  // back a choice: the page below it is shown instead.
  await utrecht.click();
  await ownPlace(page).waitFor();
  await page.reload();
  await utrecht.waitFor();
  expect(app.faults).toEqual([]);
});
