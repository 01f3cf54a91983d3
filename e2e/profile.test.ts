/*
 * Checks what a member can do on somebody's profile: like, ask for private photos, comment, block,
 * and move about by mouse or keyboard. Most tests begin with an account made for a scenario, whose
 * hints must be closed before the page below them can be pressed. Changes that reach the page
 * late, such as a new entry in the menu, are looked for in repeated attempts. Several tests end by
 * comparing the faults that the app has gathered with an empty list.
 */
import type { Locator, Page } from "playwright-core";
import { eventually } from "./eventually";
import { expectFocus } from "./expectFocus";
import { expectNotice } from "./notices";
import { appForTests } from "./TestApp";
import { waitForAnswer } from "./waitForAnswer";

/**
 * Limits one attempt to find the third photo. When it runs out, the attempt fails and the profile
 * is opened anew, instead of waiting longer on a page that won't change.
 */
const LOOK_AGAIN_AFTER_MS = 5_000;

const app = appForTests();

const STRANGER = 204;

/**
 * With a string, the whole name has to match, so "Like" finds neither "Liked" nor "Super Like".
 * Playwright ignores the option for a regular expression, which is why those carry their own
 * anchors.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true });

/** The hints cover the whole page. Each closes with a press. */
async function closeHints(page: Page): Promise<void> {
  await button(page, /^Super Like the people/).click();
  await button(page, /free Super Like/).click();
}

/**
 * Finds an entry of the menu. The menu doesn't change while it is
 * open, so it is opened again until the page knows what has changed.
 */
async function findInMenu(page: Page, name: RegExp): Promise<Locator> {
  const menu = page.getByRole("dialog", { name: "More" });
  const entry = menu.getByRole("button", { name });
  await eventually(async () => {
    if (await menu.isVisible()) {
      // Waiting until the old menu is gone makes sure that the next press on "More" opens a new
      // one, and that the entry isn't looked for in the old one.
      await page.keyboard.press("Escape");
      await menu.waitFor({ state: "detached" });
    }
    await button(page, "More").click();
    // isVisible answers at once, without waiting. A missing entry therefore fails this attempt
    // quickly, and the next one opens the menu again.
    expect(await entry.isVisible()).toBe(true);
  });
  return entry;
}

/** A new account whose first page is the profile of somebody. */
async function visitProfile(scenario: string): Promise<Page> {
  const email = await app.newAccount(scenario);
  const page = await app.visit();
  await app.signIn(page, email);
  await closeHints(page);
  return page;
}

test("somebody whom the member likes is listed in 'Your likes' until the member takes the like back", async () => {
  const { page, email } = await app.visitAs();
  const vote = { vote: "NO" };
  await app.control("relation", { email, memberId: STRANGER, theirs: vote, mine: vote });
  await app.goTo(page, `#/matches/profile?userid=${STRANGER}`);
  await closeHints(page);
  // The heading ends in a comma and a two-digit age. Its text is used below as the beginning of
  // the row's name in the list.
  const name = (await page.getByRole("heading", { name: /, \d\d$/ }).textContent()) ?? "";
  // The list below must not be read before the service has the vote.
  const isStored = waitForAnswer(page, /user\.vote/);
  // The wait for the answer has begun before this press, so even a quick answer isn't missed.
  await button(page, "Like").click();
  await button(page, "Liked").waitFor();
  await isStored;

  await app.goTo(page, "#/myprofile/about/likes/ilike");
  const row = page.getByRole("button", { name: new RegExp(`^${name}`) });
  await row.first().click();
  await (await findInMenu(page, /^Unlike/)).click();
  await button(page, "Like").waitFor();
  // That row has led back to the page below the list, so the list is opened again.
  await app.goTo(page, "#/myprofile/about/likes/ilike");
  // count doesn't wait, and a list that isn't drawn yet would also give 0. Some other member's row
  // has to be there before the absence of this one means anything.
  await page
    .getByRole("button", { name: /, \d\d/ })
    .first()
    .waitFor();
  expect(await row.count()).toBe(0);
  await button(page, "Back").click();
  await page.waitForURL(/matches\/profile/);
  expect(app.faults).toEqual([]);
});

test("a member asks for private photos, sees them when the other one agrees, and comments on one", async () => {
  const page = await visitProfile("profile-private");
  await button(page, /^Private content/).click();
  await button(page, "Request access").click();
  await button(page, "Access requested").waitFor();

  // The other member agrees after a moment.
  const link = new URL(page.url()).hash.replace("/photos", "");
  // Each round leaves for another page first, so that the profile is really opened again. The link
  // is the address without "/photos", and so leads to the profile itself.
  await eventually(async () => {
    await app.goTo(page, "#/discover");
    await app.arriveHome(page);
    await app.goTo(page, link);
    // A profile that was opened too early doesn't hear of it, so it is opened again.
    await button(page, /^Photo 3/).waitFor({ timeout: LOOK_AGAIN_AFTER_MS });
    expect(await button(page, /^Private content/).count()).toBe(0);
  });
  await button(page, /^Photo 1/).click();
  await page.getByRole("textbox").fill("What a lovely");
  await page.goBack();
  // The comment is begun at the large photo and completed after going back. Here fill would
  // replace what the field holds, while pressSequentially types into it.
  await page.getByRole("textbox").pressSequentially(" place!");
  await page.getByRole("textbox").press("Enter");
  await app.waitForCall("photo.comment");
  await expectNotice(page, "Your message has been sent.");
  expect(app.faults).toEqual([]);
});

test("a double tap on a photo opens it, but doesn't like it", async () => {
  const page = await visitProfile("profile-open");
  await button(page, /^Photo 2/).dblclick();
  await page.getByText("2 of 4").waitFor();
  await button(page, "Close").click();
  // The button would read "Liked" if the double tap had counted as a like.
  await button(page, "Like").waitFor();
  expect(await app.calls()).not.toContain("photo.like");
});

test("a long comment on a photo scrolls in its field, whose upper edge stays on the screen", async () => {
  const page = await visitProfile("profile-open");
  await button(page, /^Photo 2/).click();
  const field = page.getByRole("textbox");
  // 21 characters, repeated 100 times, make 2,100: more than the field can show at once.
  await field.fill("What a lovely place! ".repeat(100));
  // Greater than 0 only if the text is higher than the visible part of the field, which means that
  // it scrolls.
  const lastLine = () =>
    field.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight);
  await eventually(async () => expect(await lastLine()).toBeGreaterThan(0));
  expect((await field.boundingBox())?.y).toBeGreaterThan(0);
});

test("on a computer, hints stay within the app's column, and photos fill it", async () => {
  const email = await app.newAccount("profile-open");
  const page = await app.visit();
  // The size is set before the log-in, so the hints and photos are laid out for the wide window
  // from the start.
  await page.setViewportSize({ width: 1200, height: 800 });
  await app.signIn(page, email);
  const endOf = async (place: Locator) => {
    // A place that isn't drawn has no box. The width NaN then makes the end NaN, which is neither
    // less nor greater than anything, so either comparison below fails instead of passing by
    // chance.
    const { x, width } = (await place.boundingBox()) ?? { x: 0, width: Number.NaN };
    return x + width;
  };
  const column = await endOf(page.locator("#root"));
  const hint = page.getByText(/^Super Like the people/);
  await eventually(async () => expect(await endOf(hint)).toBeLessThan(column));
  // The hints go first, since they cover the photos. With a column that ends at 800, the photo has
  // to end beyond 795.
  await closeHints(page);
  // A scrollbar would take more.
  expect(await endOf(button(page, /^Photo 3/))).toBeGreaterThan(column - 5);
});

test("the Tab key leads through all buttons of a large photo", async () => {
  const page = await visitProfile("profile-open");
  await button(page, /^Photo 2/).press("Enter");
  await page.getByText("2 of 4").waitFor();
  // The order of this list is the order in which Tab has to reach the elements. The photo was
  // opened with a key, so the focus begins where a keyboard user's would.
  for (const next of [
    button(page, "Close"),
    page.getByRole("slider", { name: "Photos" }),
    button(page, "More"),
    page.getByRole("img", { name: /^2 of 4/ }),
    button(page, "Like"),
    button(page, "Super Like"),
    page.getByRole("textbox"),
  ]) {
    await page.keyboard.press("Tab");
    await expectFocus(next);
  }
});

test("a member blocks and unblocks another on their profile", async () => {
  const page = await visitProfile("profile-quiet");
  const link = new URL(page.url()).hash;
  await (await findInMenu(page, /^Block/)).click();
  await app.arriveHome(page);
  // The browser may take a moment to go back.
  await page.waitForURL((url) => url.hash !== link);
  // Opened only once the address has changed, or the step back that follows the blocking could
  // still lead away from the profile.
  await app.goTo(page, link);
  await (await findInMenu(page, /^Unblock/)).click();
  await app.waitForCall("user.unblock");
  // Serves as the check itself: it succeeds only when the menu offers "Block" again.
  await findInMenu(page, /^Block/);
  expect(app.faults).toEqual([]);
});
