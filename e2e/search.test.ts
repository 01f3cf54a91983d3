/*
 * Tests the search: the menu on each card, by keyboard and by touch, the paid first place, and the
 * way lists are loaded and kept. Calls of "search.get" are counted to tell when lists are loaded,
 * and the service can hold its answers back to make their order visible. The last test scrolls far
 * down and then compares the place after each detour, until a changed filter has to bring the list
 * back to its beginning.
 */
import { eventually } from "./eventually";
import { dragWithMouse, reach, reachThumb } from "./fingers";
import { findPlace, findRestingPlace, pressInSight } from "./scrolling";
import { appForTests } from "./TestApp";

/**
 * Each tab loads its own list, so a first visit and a change of the filter both cost this many
 * calls.
 */
const SEARCH_TABS = 4;

const app = appForTests();

test("a member hides and blocks people in the search by keyboard alone", async () => {
  const { page } = await app.visitAs();
  await app.goTo(page, "#/search");
  const more = page.getByRole("button", { name: /^More: / }).first();
  // The label "More: " is followed by the member's name, which is needed to find the same card
  // again.
  const name = (await more.getAttribute("aria-label"))?.replace("More: ", "") ?? "";
  // The tabs beside this one may have found the same member.
  const covers = (what: string) => page.getByText(`${name} is now ${what}`);
  // Focuses each button and presses Enter, so that no step depends on the mouse.
  const choose = async (action: string) => {
    await page
      .getByRole("button", { name: `More: ${name}`, exact: true })
      .first()
      .focus();
    await page.keyboard.press("Enter");
    await page.getByRole("button", { name: action, exact: true }).focus();
    await page.keyboard.press("Enter");
  };

  // The button for the filter comes right after the tabs, not behind an endless list of members.
  await page.getByRole("tab", { name: "All", exact: true }).focus();
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await page.waitForURL(/search\/options/);
  await page.goBack();

  await choose("Hide");
  await covers("hidden").first().waitFor();
  await app.waitForCall("user.hideUser");
  // The pressed button is gone. The next key reaches the one that has taken its place.
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await app.waitForCall("user.unhideUser");
  // Undoing has to remove the cover from each tab that shows this member, hence the count of 0.
  await eventually(async () => expect(await covers("hidden").count()).toBe(0));
  expect(app.faults).toEqual([]);

  // From here on the service refuses to block. The cover must not stay on a member who isn't
  // blocked. The faults are compared before this failure, which is caused on purpose.
  await app.control("fail", { method: "user.block", failure: { kind: "code", code: 400 } });
  await choose("Block");
  await app.waitForCall("user.block");
  await eventually(async () => expect(await covers("blocked").count()).toBe(0));
});

test("lifting the finger after a long press chooses nothing in the menu that has opened under it", async () => {
  const { page } = await app.visitAs();
  await app.goTo(page, "#/search");
  // The point is found before the finger goes down, since the menu opens over the card.
  const [x, y] = await reach(page.getByRole("button", { name: /, \d\d/ }).first());
  // A tap in Playwright lifts the finger at once. Events sent through the browser's own protocol
  // keep it down until "touchEnd", whose list of points has to be empty.
  const finger = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchEnd", touchPoints: { x: number; y: number }[]) =>
    finger.send("Input.dispatchTouchEvent", { type, touchPoints });
  await touch("touchStart", [{ x, y }]);
  const block = page.getByRole("button", { name: "Block", exact: true });
  await block.waitFor();
  // Lifted only now that the menu is open beneath the finger. If that chose an entry, the list of
  // calls at the end would hold more than the one "user.block".
  await touch("touchEnd", []);
  await block.click();
  // Tabs in the background may show the same member, so only a visible cover counts.
  await page
    .getByText(/is now blocked/)
    .filter({ visible: true })
    .waitFor();
  await app.waitForCall("user.block");
  const done = await app.calls();
  expect(done.filter((method) => /^user\.(block|hide)/.test(method))).toEqual(["user.block"]);
});

test("a member who buys the first place in the search sees how long it lasts", async () => {
  const { page } = await app.visitAs();
  await app.goTo(page, "#/search");
  await page.getByRole("button", { name: "Activate", exact: true }).dblclick();
  await page.getByRole("button", { name: "OK", exact: true }).click();
  // The time has already begun to run, so the page shows just under 24 hours.
  await page.getByText(/now seeing you for 23h\s59m/).waitFor();
  const bought = (await app.calls()).filter((method) => method === "Payment.addFirstInSearch");
  expect(bought).toHaveLength(1);
  expect(app.faults).toEqual([]);
});

const searches = async () => (await app.calls()).filter((method) => method === "search.get").length;

test("the search loads the tab in front first, and then the others before they are opened", async () => {
  const { page } = await app.visitAs();
  // Has to come before the page is opened, or the first search could be answered too early.
  await app.control("hold", { method: "search.get" });
  await app.goTo(page, "#/search");
  await app.control("held", { method: "search.get" });
  // While the first answer is held back, a second call would mean that the other tabs don't wait
  // for the one in front.
  expect(await searches()).toBe(1);
  await app.control("release", { method: "search.get" });
  await eventually(async () => expect(await searches()).toBe(SEARCH_TABS));
  for (const name of ["New", "All"]) {
    await page.getByRole("tab", { name, exact: true }).click();
    await page
      .getByRole("button", { name: /, \d\d, / })
      .filter({ visible: true })
      .first()
      .waitFor();
  }
  // Opening the two tabs has added no call: their lists were there already.
  expect(await searches()).toBe(SEARCH_TABS);
});

test("the search keeps its place until the filter changes, even if the member turns the phone", async () => {
  const { page } = await app.visitAs("crowd");
  await app.goTo(page, "#/search");
  const found = page.getByRole("button", { name: /, \d\d, / });
  await found.first().waitFor();
  await page.mouse.move(195, 400);
  // Turns by 500 at a time need at least 16 rounds to reach 8,000. The pauses give the list time
  // to load more members.
  while ((await findPlace(page)) < 8_000) {
    await page.mouse.wheel(0, 500);
    await page.waitForTimeout(50);
  }
  // More calls than tabs prove that the list has loaded further members while it was scrolled.
  expect(await searches()).toBeGreaterThan(SEARCH_TABS);
  const place = await findRestingPlace(page);
  expect(place).toBeGreaterThan(5_000);
  // Compares with the exact place, so even a small shift fails once the attempts run out.
  const isAtPlace = () => eventually(async () => expect(await findPlace(page)).toBe(place));

  await pressInSight(page, found);
  await page.waitForURL(/matches\/profile/);
  await page.goBack();
  await isAtPlace();
  await page.getByRole("tab", { name: "New", exact: true }).click();
  await page.getByRole("tab", { name: "All", exact: true }).click();
  await isAtPlace();
  // Wider cards reach further down.
  await page.setViewportSize({ width: 844, height: 390 });
  // From a place of 8,000, the list has to move beyond 8,800.
  await eventually(async () => expect(await findPlace(page)).toBeGreaterThan(place * 1.1));
  await page.setViewportSize({ width: 390, height: 844 });
  await isAtPlace();
  const filter = page.getByRole("button", { name: "Filter", exact: true });
  await filter.click();
  const oldest = page.getByRole("slider", { name: "Age" }).last();
  await oldest.waitFor();
  // The filter was opened but not changed, so the list must not start again.
  await page.goBack();
  await isAtPlace();

  await filter.click();
  const findMostAge = async () => Number(await oldest.getAttribute("aria-valuetext"));
  const mostAgeBefore = await findMostAge();
  // Dragging the upper end of the range to the left lowers the greatest age.
  await dragWithMouse(page, await reachThumb(oldest), [-200, 0]);
  await eventually(async () => expect(await findMostAge()).toBeLessThan(mostAgeBefore));
  const mostAge = await findMostAge();
  // Counted while the filter is still open, so that the searches it causes on leaving can be told
  // from earlier ones.
  const before = await searches();
  await page.goBack();
  await eventually(async () => expect(await findPlace(page)).toBe(0));
  await found.first().waitFor();
  const names = await found.evaluateAll((cards) =>
    cards.map((card) => card.getAttribute("aria-label") ?? ""),
  );
  // A label such as "Somebody, 34, …" gives 34. One without an age would give NaN, which makes the
  // maximum NaN and fails the comparison.
  const ages = names.map((name) => Number(/, (\d\d), /.exec(name)?.[1]));
  expect(Math.max(...ages)).toBeLessThanOrEqual(mostAge);
  await eventually(async () => expect(await searches()).toBe(before + SEARCH_TABS));
  expect(app.faults).toEqual([]);
});
