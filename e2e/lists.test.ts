import { eventually } from "./eventually";
import { swipeRow } from "./fingers";
import { findPlace, findRestingPlace, pressInSight, turnWheel } from "./scrolling";
import { appForTests } from "./TestApp";

/** If the texts of each row had a layer of their own, there would be more than 50. */
const MOST_LAYERS = 20;

const app = appForTests();

test("a long list loads more as the member scrolls, and keeps its place while a profile is open", async () => {
  const { page } = await app.visitAs("crowd");
  await app.goTo(page, "#/myprofile/about/likes/ilike");
  const rows = page.getByRole("button", { name: /, \d\d/ });
  await rows.first().waitFor();
  await page.mouse.move(195, 600);
  const pages = async () =>
    (await app.calls()).filter((method) => method === "Matches.ilike").length;
  // The list reads pages ahead of the member, so their
  // number alone doesn't tell how far it has scrolled.
  while ((await pages()) < 4 || (await findPlace(page)) <= 5_000) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(50);
  }
  const place = await findRestingPlace(page);
  expect(place).toBeGreaterThan(5_000);
  await pressInSight(page, rows);
  await page.waitForURL(/matches\/profile/);
  await page.goBack();
  await eventually(async () => expect(await findPlace(page)).toBe(place));
});

test("the Tab key goes on with the rows in sight, even if the last focus was far away", async () => {
  const { page } = await app.visitAs("crowd");
  await app.goTo(page, "#/myprofile/about/likes/ilike");
  await page
    .getByRole("button", { name: /, \d\d/ })
    .first()
    .focus();
  const isOnRow = () => page.evaluate(() => document.activeElement?.matches("[role=button]"));
  // Whether the focus is on a row in sight, and not on the list itself.
  const isFocusInSight = () =>
    page.evaluate(() => {
      const { top = -1, height = 0 } = document.activeElement?.getBoundingClientRect() ?? {};
      return top >= 0 && top + height < innerHeight;
    });
  await eventually(async () => {
    await page.keyboard.press("End");
    expect(await isOnRow()).toBe(false);
  });
  // After a pause the member scrolls on, and the focus has to follow them.
  await findRestingPlace(page);
  await page.mouse.move(195, 600);
  const place = await turnWheel(page, -2_000);
  await eventually(async () => expect(await isFocusInSight()).toBe(true));
  await page.keyboard.press("Tab");
  expect(await isOnRow()).toBe(true);
  expect(Math.abs((await findRestingPlace(page)) - place)).toBeLessThan(800);
});

test("a member unblocks another with a swipe, and the settings show one fewer", async () => {
  const { page } = await app.visitAs("crowd");
  await app.goTo(page, "#/settings/privacy");
  const blocked = page.getByRole("button", { name: /Blocked users/ });
  const countOf = async () =>
    Number(/(\d+) users? blocked/.exec((await blocked.textContent()) ?? "")?.[1]);
  await page.getByText(/\d+ users blocked/).waitFor();
  const before = await countOf();
  await blocked.click();
  const row = page.getByText(/, \d\d$/).first();
  await row.waitFor();
  await swipeRow(page, row);
  await app.waitForCall("user.unblock");
  await page.getByRole("button", { name: "Back" }).last().click();
  await eventually(async () => expect(await countOf()).toBe(before - 1));
});

test("the browser draws the likes in few layers: with one for each row, every change would be slow", async () => {
  const { page } = await app.visitAs("crowd");
  await app.goTo(page, "#/discover/likesyou");
  const row = page.getByRole("button", { name: /Likes you/ }).nth(3);
  await row.waitFor();
  const screen = await page.context().newCDPSession(page);
  let drawn = 0;
  screen.on("LayerTree.layerTreeDidChange", ({ layers }) => {
    drawn = layers?.filter(({ drawsContent }) => drawsContent).length ?? drawn;
  });
  await screen.send("LayerTree.enable");
  // A page that has just opened ignores the mouse for a moment.
  await row.hover();
  await turnWheel(page, 2_000);
  expect(drawn).toBeGreaterThan(0);
  // While a photo fades in, it has a layer of its own.
  await eventually(async () => expect(drawn).toBeLessThan(MOST_LAYERS));
});
