/*
 * Tests how members deal with likes and visitors, with the app in a real browser and the embedded
 * service behind it. Accounts are made in a scenario that gives them their likes or visitors, or
 * none. The tests then act on the screen as members would, and compare both what is shown and
 * which answers the service has received.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { expectFocus } from "./expectFocus";
import { dragWithFinger, reach } from "./fingers";
import { expectNotice } from "./notices";
import { reachFrame } from "./reachFrame";
import { appForTests } from "./TestApp";

const LIKES = "#/discover/likesyou";
const LIKE = /Likes you/;
const SWIPE = 200;

const app = appForTests();

const likes = (page: Page) => page.getByRole("button", { name: LIKE });
/**
 * Keeps the order of the calls and drops all others. Only calls of the running test are in it, but
 * those of all its phones together.
 */
const answers = async () =>
  (await app.calls()).filter((method) => /handle(Yes|No)Action/.test(method));

/** Signs the member in on a new phone. */
async function comeAs({ email }: { readonly email: string }): Promise<Page> {
  const page = await app.visit();
  await app.signIn(page, email);
  await app.arriveHome(page);
  return page;
}

test("a like that is answered with yes is a match for both members, until one blocks the other", async () => {
  // Both accounts are needed as objects, since the profile links contain their `userid`.
  const [liked, fan] = [await app.newMember("unnoticed"), await app.newMember("premium")];
  const page = await comeAs(liked);
  // The list is known to be empty before the fan comes. This page isn't loaded again, so the like
  // has to reach it while it is open.
  await page.getByText("New likes will appear here").waitFor();

  const fanPage = await comeAs(fan);
  await app.goTo(fanPage, `#/matches/profile?userid=${liked.userid}`);
  await fanPage.getByRole("button", { name: /^Super Like the people/ }).click();
  await fanPage.getByRole("button", { name: /free Super Like/ }).click();
  // Without `exact`, "Like" would also match the names of the Super Like buttons.
  await fanPage.getByRole("button", { name: "Like", exact: true }).click();

  const [x, y] = await reach(likes(page).first());
  await dragWithFinger(page, [x, y], [SWIPE, 3]);
  await expectNotice(page, /like each other/);
  await page.getByText("New likes will appear here").waitFor();
  // A swipe must send its answer just once. The like that the fan has given isn't an answer, so it
  // doesn't appear here.
  expect(await answers()).toEqual(["Activitycenter.handleYesAction"]);

  // The match must show on both phones, not only on the one that answered.
  for (const each of [page, fanPage]) {
    await app.goTo(each, "#/matches");
    await each.getByText("Expires in 7 days").first().waitFor();
  }

  await app.goTo(page, `#/matches/profile?userid=${fan.userid}`);
  await page.getByRole("button", { name: "More", exact: true }).click();
  await page.getByRole("button", { name: /^Block/ }).click();
  await page.getByText("New matches will appear here").waitFor();
});

test("a member can answer likes by keyboard, and on the profile, but not by a press between two", async () => {
  const { page } = await app.visitAs();
  await app.goTo(page, LIKES);
  const rows = likes(page);
  // `count` doesn't wait, so the rows have to be there first.
  await rows.first().waitFor();
  const count = await rows.count();
  const [[x, top], [, bottom]] = [await reach(rows.nth(0)), await reach(rows.nth(1))];
  // Halfway between the two rows: with points at 200 and 280, the press is at 240. That it answers
  // nothing shows in the counts and in the list of answers at the end.
  await page.mouse.click(x, (top + bottom) / 2);
  // Counts from the beginning of the test, so 2 means the second row that has gone, not two more.
  const expectLess = (fewer: number) =>
    eventually(async () => expect(await rows.count()).toBe(count - fewer));

  await rows.first().focus();
  await page.keyboard.press("Tab");
  await expectFocus(page.getByRole("button", { name: "Yes!" }).first());
  // From "Yes!" the next key leads to the button for no, as the first answer below confirms.
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await expectLess(1);
  // Screen readers read out the next row, and the next key goes on from there.
  await expectFocus(page.locator("div").filter({ has: rows }));
  await page.keyboard.press("Tab");
  await expectFocus(rows.first());

  await rows.first().click();
  await page.waitForURL(/matches\/profile/);
  await page.getByText("Yes!", { exact: true }).click();
  await page.waitForURL(/likesyou/);
  await expectLess(2);
  // Exactly these two, in this order: an answer sent twice, or one from the press between the
  // rows, would make the lists differ.
  await eventually(async () =>
    expect(await answers()).toEqual([
      "Activitycenter.handleNoAction",
      "Activitycenter.handleYesAction",
    ]),
  );
});

test("visitors can't be recognised until the member has paid", async () => {
  const { page } = await app.visitAs("visitors-locked");
  await app.goTo(page, "#/visitors");
  // Playwright looks a locator up anew at each use, so the same one finds nothing before the
  // payment and the visitors after it.
  const names = page.getByRole("button", { name: /Looked at your profile/ });
  // Without waiting for the heading, the count of 0 could merely mean that the page hasn't loaded
  // yet.
  await page.getByRole("heading", { name: "You had visitors" }).waitFor();
  // Keys and screen readers don't get to the visitors before the member has paid.
  expect(await names.count()).toBe(0);
  await page.getByRole("button", { name: "Get Premium" }).click();
  await (await reachFrame(page, 'iframe[src*="/paywall?"]'))
    .getByRole("button", { name: "Pay" })
    .click();
  await expectNotice(page, "Payment successful!");
  // The real names must be there before "Somebody" is counted, since that count doesn't wait
  // either.
  await names.first().waitFor();
  expect(await page.getByText("Somebody").count()).toBe(0);
});
