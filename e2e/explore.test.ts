/*
 * Plays the explore game as members do, by swipes, buttons and keys, and compares the cards on the
 * screen with the calls that reached the service. Most tests begin with `play`, which closes the
 * hints, because swipes don't vote while a hint is open. `leaveAfter` ties an action to the card
 * that was on top before it, and `expectVotes` then waits for the service to have heard of it.
 * Some tests hold back an answer of the service to prove what is requested before it.
 */
import { join } from "node:path";
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { expectFocus } from "./expectFocus";
import { dragWithFinger, type Point, reach } from "./fingers";
import { HINTS, readHints } from "./hints";
import { expectNotice } from "./notices";
import { appForTests } from "./TestApp";

const PHOTO = join(__dirname, "../service/portraits/p07-2.jpg");
const MIDDLE: Point = [195, 400];
/**
 * In pixels: to the right is a like, and to the left, as a negative number, a skip.
 */
const AWAY = 200;
/** How long each person stays. */
const STORY_MS = 6000;

const app = appForTests();

/** The explore game of a new member who has read all that is explained. */
async function play(scenario?: string) {
  const { page, email } = await app.visitAs(scenario);
  await readHints(page);
  return { page, email };
}

/** The card on top; the others are out of reach. */
const topOf = (page: Page) => page.getByRole("group");
/**
 * The label tells one card from another, so an unchanged label means that the same person is still
 * on top.
 */
const nameOf = (page: Page) => topOf(page).getAttribute("aria-label");
/** What the server was told. */
async function votes(): Promise<string[]> {
  // Super-likes, comments and reports use other methods, so they don't count as votes here.
  return (await app.calls()).filter((method) => /^Explore.(like|skip)$/.test(method));
}

/** A card may have left before the server has heard why. */
const expectVotes = (...wanted: string[]) =>
  eventually(async () => expect(await votes()).toEqual(wanted));

/** Does something to the card on top, and waits until it has left. */
async function leaveAfter(page: Page, run: () => Promise<unknown>): Promise<void> {
  // The element itself is kept, since `topOf` would find the next card once this one has left.
  const card = await topOf(page).elementHandle();
  await run();
  await card?.waitForElementState("hidden");
}

/** Checks that no card leaves by itself. */
async function expectRest(page: Page): Promise<void> {
  const name = await nameOf(page);
  // At 7000 ms this is longer than the 6000 ms a person stays, so a card that still leaves by
  // itself would be noticed.
  await page.waitForTimeout(STORY_MS + 1000);
  expect(await nameOf(page)).toBe(name);
}

const swipe = (page: Page, way: number) =>
  leaveAfter(page, () => dragWithFinger(page, MIDDLE, [way, 0]));

test("a member whom only a few people suit meets them again after a reload", async () => {
  const { page } = await play("few-stories");
  await page.reload();
  await topOf(page).waitFor();
});

test("a new member's first swipes only close the hints, one after the other", async () => {
  const { page } = await app.visitAs();
  for (const hint of HINTS) {
    // Waits until the hint can be pressed, but doesn't press it, because the swipe has to close
    // it.
    await reach(page.getByText(hint));
    await dragWithFinger(page, MIDDLE, [AWAY, 0]);
    // The next swipe must not begin while this hint is still there, or it might be spent on the
    // same one.
    await page.getByText(hint).waitFor({ state: "detached" });
  }
  // The swipes went to the right, so any that had reached a card would be listed here as a like.
  expect(await votes()).toEqual([]);
  await swipe(page, -AWAY);
});

test("a member swipes to the end of the stack, and finds the same card after a look at the search", async () => {
  const { page } = await play("few-stories");
  await swipe(page, -AWAY);
  // Read after the first swipe, so that a stack that starts again from its beginning would show
  // another card.
  const name = await nameOf(page);
  await page.getByRole("tab", { name: "Search" }).click();
  await page.getByRole("tab", { name: "Explore" }).click();
  expect(await nameOf(page)).toBe(name);
  await swipe(page, -AWAY);
  await swipe(page, -AWAY);
  await page.getByText(/viewed all profiles/).waitFor();
  await expectVotes("Explore.skip", "Explore.skip", "Explore.skip");
  await page.getByRole("button", { name: "Broaden filter" }).click();
  await page.waitForURL(/search\/options/);
  expect(app.faults).toEqual([]);
});

test("a like for somebody who has liked the member is a match, with a field for a first message", async () => {
  const { page } = await play();
  await leaveAfter(page, () => page.getByRole("button", { name: "Like", exact: true }).click());
  const match = page.getByRole("dialog");
  await match.getByRole("textbox").fill("Hello!");
  await match.getByRole("button", { name: "Send" }).click();
  await expectNotice(page, "Message sent");
  expect(app.faults).toEqual([]);
});

test("a person who is reported leaves the stack without a vote", async () => {
  const { page } = await play();
  await leaveAfter(page, async () => {
    await page.getByRole("button", { name: "Report user" }).click();
    await page.getByRole("radio", { name: "Fake account" }).click();
    // The second click comes before the form has gone, and must not send a second report. The
    // count below checks that.
    await page.getByRole("button", { name: "SEND REPORT" }).dblclick();
    await page.getByRole("radio").first().waitFor({ state: "detached" });
  });
  expect((await app.calls()).filter((method) => method === "user.report")).toHaveLength(1);
  expect(await votes()).toEqual([]);
  expect(app.faults).toEqual([]);
});

test("a member who has no likes left is told so, and can go on skipping", async () => {
  const { page, email } = await play();
  // Changed after the game has opened, so the service refuses a like that the page still offers.
  await app.control("change", { email, likeLimit: 0 });
  await swipe(page, AWAY);
  await page.getByRole("dialog").getByRole("button").last().click();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  await swipe(page, -AWAY);
  // The card that was swiped to the right has left as well, but no like may be listed for it.
  await expectVotes("Explore.skip");
});

test("a comment or a super-like leads to the next person, and so does the focus", async () => {
  const { page } = await play();
  await expectFocus(topOf(page));
  await page.mouse.click(...MIDDLE);
  await page.getByRole("textbox").fill("What a");
  // Going back closes the field and stays in explore, where the buttons show again.
  await page.goBack();
  await page.getByRole("button", { name: "Super Like" }).waitFor();
  await page.mouse.click(...MIDDLE);
  await leaveAfter(page, async () => {
    // Types without clearing the field first, as `fill` would do.
    await page.getByRole("textbox").pressSequentially(" day!");
    // The second press hits the photo, and must not open the field again.
    await page.getByRole("button", { name: "Send" }).dblclick();
    await expectNotice(page, "Message sent");
    await expectFocus(topOf(page));
  });
  await expectFocus(topOf(page));
  await leaveAfter(page, () => page.getByRole("button", { name: "Super Like" }).click());
  // Looks for these two calls among all others, in any order.
  expect(await app.calls()).toEqual(
    expect.arrayContaining(["Explore.photoComment", "superLike.superLike"]),
  );
  expect(app.faults).toEqual([]);
});

test("a member likes, turns photos and skips by keyboard, and no card leaves by itself", async () => {
  const { page } = await play();
  // Presses Tab until the button has the focus, as a member without a mouse would. A button that
  // can't be reached this way keeps the loop going until the test runs out of time.
  const goTo = async (name: string | RegExp) => {
    const button = page.getByRole("button", { name });
    while (!(await button.evaluate((element) => element === document.activeElement))) {
      await page.keyboard.press("Tab");
    }
  };
  // The pattern is anchored because "Super Like" contains the same word.
  await goTo(/^Like$/);
  await leaveAfter(page, () => page.keyboard.press("Enter"));
  await page.getByRole("dialog").waitFor();
  await page.keyboard.press("Escape");
  await page.getByRole("dialog").waitFor({ state: "detached" });
  // The focus goes to the same button on the next card, so the member can go on without searching
  // for it.
  await expectFocus(topOf(page).getByRole("button", { name: "Like", exact: true }));
  await goTo(/More photos/);
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: /More photos 2/ }).waitFor();
  await goTo("Skip");
  await leaveAfter(page, () => page.keyboard.press("Enter"));
  await expectRest(page);
  // A click of the mouse ends the rest that the keys brought about. The empty action below then
  // just waits for the card to leave by itself.
  await page.mouse.click(195, 5);
  await leaveAfter(page, async () => {});
});

test("cards leave by themselves again after a member has looked for longer, but not with a screen reader", async () => {
  const { page } = await play();
  const skip = page.getByRole("button", { name: "Skip" });
  await page.keyboard.press("Control");
  await page.getByRole("button", { name: /More photos/ }).click();
  await leaveAfter(page, () => skip.click());
  await page.getByRole("button", { name: "Add" }).click();
  // Listening begins before the click, since the file chooser might otherwise open unnoticed.
  const library = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "Library" }).click();
  await (await library).setFiles(PHOTO);
  await page.getByRole("button", { name: "POST" }).waitFor();
  await page.goBack();
  await page.getByRole("heading", { name: "Add photo or video" }).waitFor();
  // The first step back left the chosen photo, and this one leaves the page for adding it, so
  // explore is in front again.
  await page.goBack();
  await leaveAfter(page, async () => {});
  // A phone's screen reader sends no keys. It moves the focus to a button, and then presses it.
  const superLike = page.getByRole("button", { name: "Super Like" });
  // Moves the focus without any key being pressed, which is all that the page gets to notice of a
  // screen reader.
  await superLike.focus();
  await expectRest(page);
  await leaveAfter(page, () => superLike.click());
  await expectRest(page);
  // One skip is from the button and the other from the card that left by itself. The super-like
  // isn't among them.
  await expectVotes("Explore.skip", "Explore.skip");
});

test("the first stories are requested at the log-in, before explore can open", async () => {
  const page = await app.visit();
  const { email } = await app.newMember();
  // The log-in can't finish while this answer is held, so stories that are requested now don't
  // wait for it.
  await app.control("hold", { method: "user.self" });
  await app.signIn(page, email);
  await app.waitForCall("Explore.getStories");
  await app.control("release", { method: "user.self" });
  await readHints(page);
  const requests = (await app.calls()).filter((method) => method === "Explore.getStories");
  // Explore has to use the stories that were requested early, and not ask for them again.
  expect(requests).toHaveLength(1);
});

test("the first photo is requested at the start, before its card can be drawn", async () => {
  const { page } = await play();
  await app.control("hold", { method: "user.self" });
  // Listening begins before the reload, so that the very first photo isn't missed.
  const early = page.waitForRequest(/\/pictures\//);
  await page.reload();
  const address = (await early).url();
  expect(await topOf(page).count()).toBe(0);
  await app.control("release", { method: "user.self" });
  // The card must show the same address, or the early request would have fetched a photo that
  // isn't the first one needed.
  await topOf(page).locator(`img[src="${address}"]`).waitFor();
});
