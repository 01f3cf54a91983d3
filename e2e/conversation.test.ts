/*
 * Tests a conversation in real browser pages: writing, scrolling, failed sending, drafts and
 * several tabs. The fixture creates members, delivers messages straight through the service, and
 * makes calls fail, while the pages show what a member would see. Most of the scrolling checks
 * compare a place or height from before an event with the one after it, so the first measurement
 * must be taken before the event is set off. Pages of one browser context share their stored data,
 * and the tests with a second window or a reopened page rely on that.
 */
import type { Page, Route } from "playwright-core";
import { eventually } from "./eventually";
import { expectFocus } from "./expectFocus";
import { reach } from "./fingers";
import { findRestingPlace, turnWheel } from "./scrolling";
import { appForTests, messageField } from "./TestApp";

const app = appForTests();

const thread = (page: Page) => page.getByRole("log");

/** How far the thread is scrolled, and how high it is. */
const measure = (page: Page) =>
  thread(page).evaluate(({ scrollTop, scrollHeight }) => ({ scrollTop, scrollHeight }));

/**
 * `fill` replaces whatever the field holds, so a draft is lost here. The name has to be exact,
 * because Playwright otherwise ignores case and accepts parts of a name, and "SEND GIFT" would
 * match, too.
 */
async function write(page: Page, text: string): Promise<void> {
  await messageField(page).fill(text);
  await page.getByRole("button", { name: "Send", exact: true }).click();
}

test("two members write to each other", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("premium");
  await app.control("message", { email: ann.email, fromId: ben.userid, text: "Hi there!" });
  const [one, other] = await Promise.all([
    app.openConversation(ann.email, ben.userid),
    app.openConversation(ben.email, ann.userid),
  ]);

  // Typed key by key and not sent, so that the other page can show the typing before any message
  // arrives. `write` then replaces "Hey".
  await messageField(one).pressSequentially("Hey");
  await other.getByText(/is typing/).waitFor();
  // Markup that a member types has to stay plain text. Both threads must show these words
  // unchanged, and only the two addresses in them become links.
  const words = 'See <link type="href" path="http://evil.example">me</link> on example.org';
  await write(one, words);
  expect(await thread(one).getByText(words).count()).toBe(1);
  expect(await messageField(one).inputValue()).toBe("");
  await thread(other).getByText(words).waitFor();
  await other.getByText(/is typing/).waitFor({ state: "detached" });
  expect(await thread(other).getByRole("link").allTextContents()).toEqual([
    "http://evil.example",
    "example.org",
  ]);
  await one.getByText(/has read your last message/).waitFor();

  await write(other, "Nice!");
  await thread(one).getByText("Nice!").waitFor();
  expect(app.faults).toEqual([]);
});

test("the messages in sight stay in their place when others come above or below", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("member");
  const tell = (text: string) =>
    app.control("message", { email: ann.email, fromId: ben.userid, text });
  for (let number = 1; number <= 120; number++) {
    // Gives the messages different heights: number 8 repeats the phrase eight times, and number 9
    // not at all. A list that counted on equal rows would lose its place.
    await tell(`Number ${number}${" and so on".repeat(number % 9)}`);
  }
  const page = await app.openConversation(ann.email, ben.userid);
  const topOf = async (text: RegExp) => (await thread(page).getByText(text).boundingBox())?.y;
  // The thread counts from its end: `scrollTop` is 0 at the newest message and negative above it.
  const isAtEnd = () => thread(page).evaluate(({ scrollTop }) => scrollTop === 0);
  await thread(page)
    .getByText(/^Number 120/)
    .waitFor();

  const height = () => thread(page).evaluate(({ scrollHeight }) => scrollHeight);
  // Compares where a message stands on the screen before and after another one arrives. The height
  // has to grow in between, or the check could pass merely because nothing was added.
  const expectToStay = async (read: RegExp, news: string) => {
    const place = await topOf(read);
    const before = await height();
    await tell(news);
    // The new message only has to be in the document, as the member is reading further up.
    await thread(page).getByText(news).waitFor({ state: "attached" });
    expect(await height()).toBeGreaterThan(before);
    // The list corrects its place only when the next frame is painted.
    await findRestingPlace(page);
    // With 0 digits, the two places may differ by less than half a pixel.
    expect(await topOf(read)).toBeCloseTo(place ?? 0, 0);
  };
  await thread(page).hover();
  // Scrolls to the oldest message that is loaded. Older ones come while the member is there.
  await turnWheel(page, -3000);
  await expectToStay(/^Number 100\b/, "Something new");
  await turnWheel(page, 300);
  await expectToStay(/^Number 105\b/, "Something else");

  // A message that the member has sent elsewhere, such as on another phone, leads them to the end.
  await app.control("message", { email: ben.email, fromId: ann.userid, text: "Number one" });
  await eventually(async () => expect(await isAtEnd()).toBe(true));
  await thread(page).hover();
  await turnWheel(page, -3000);
  // The member's own message leads to the end from far above. From then on, the thread has to
  // follow messages from others as well, since the member is already at the end.
  await write(page, "I am back");
  expect(await isAtEnd()).toBe(true);
  await tell("Welcome back");
  await thread(page).getByText("Welcome back").waitFor();
  expect(await isAtEnd()).toBe(true);
  await thread(page).hover();
  // Turns the wheel again on each try, because older messages are loaded only as the member gets
  // near them. The `\b` keeps "Number 1" from matching "Number 10" or "Number 120".
  await eventually(async () => {
    await page.mouse.wheel(0, -3000);
    expect(
      await thread(page)
        .getByText(/^Number 1\b/)
        .count(),
    ).toBe(1);
  });
  expect(app.faults).toEqual([]);
});

test("the list scrolls as far as the wheel is turned, even while older messages are added", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("chat-long"));
  const [x, y] = await reach(thread(page));
  const before = await measure(page);
  const mouse = await page.context().newCDPSession(page);
  // At 2500 pixels a second, the turn lasts 2.4 seconds, during which older messages can arrive.
  // Without a fling, nothing is added to the 6000 pixels, so the distance can be checked
  // afterwards.
  const turn = { yDistance: 6000, speed: 2500, preventFling: true } as const;
  await mouse.send("Input.synthesizeScrollGesture", { x, y, ...turn });
  await eventually(async () =>
    expect((await measure(page)).scrollHeight).toBeGreaterThan(before.scrollHeight + 2000),
  );
  const after = await measure(page);
  // On a slow machine, the list may stop for a while at the oldest message that is loaded.
  expect(-after.scrollTop).toBeLessThan(turn.yDistance + 100);
  expect(-after.scrollTop).toBeGreaterThan(before.scrollHeight - 844);
});

test("the list keeps its place when older messages can't be read, and the Home key leads to them", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("chat-long"));
  await thread(page).hover();
  const failure = { kind: "code", code: 500 };
  // Only the call for older messages fails. The newest
  // may be read again when the chat server answers.
  const olderOnes = { method: "Messages.getConversation", given: "startfrommessageid" };
  await app.control("fail", { ...olderOnes, failure });
  // A turn of -300 goes up, and the result is the distance from the end, 300. The same number has
  // to come back once the failure is over.
  expect(await turnWheel(page, -300)).toBe(300);
  // The call fails some time after the turn. Measuring before the fault is reported would say
  // nothing about how the list deals with it.
  await eventually(async () => expect(app.faults.join()).toMatch(/older messages/));
  expect(await findRestingPlace(page)).toBe(300);

  await thread(page).focus();
  await page.keyboard.press("Home");
  // Home leads to the oldest message that is loaded, which in turn brings older ones. The growing
  // height shows that they have come, so each press is followed by this wait.
  const isFarther = async (height: number) =>
    eventually(async () => expect((await measure(page)).scrollHeight).toBeGreaterThan(height));
  await isFarther(7000);
  const { scrollHeight } = await measure(page);
  await page.keyboard.press("Home");
  await isFarther(scrollHeight + 4000);
  // `scrollHeight` is still the height before the second press. If that was 8000, `scrollTop` has
  // to be below -7000: the thread went up to about where the old messages ended, although more
  // were added above.
  expect((await measure(page)).scrollTop).toBeLessThan(1000 - scrollHeight);
});

test("a message that wasn't sent can be sent again, and a text that is half written is kept", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("member");
  await app.control("message", { email: ann.email, fromId: ben.userid, text: "Hi there!" });
  const page = await app.openConversation(ann.email, ben.userid);
  const failure = { kind: "code", code: 500 };
  await app.control("fail", { method: "Messages.send", failure });
  await write(page, "Can you read this?");
  const again = page.getByRole("button", { name: "Try again" });
  await again.waitFor();
  // Screen readers hear of it, too.
  await page.getByText("Something went wrong. Please try again.").waitFor();

  // This text has to outlive two ways of leaving the conversation: over the other member's profile
  // and back, and over the home page.
  await messageField(page).fill("Half a sen");
  await page.getByRole("button", { name: /^Emma/ }).first().click();
  await page.getByRole("heading", { name: /^Emma/ }).waitFor();
  await expectFocus(page.getByRole("region", { name: "Emma" }));
  await page.goBack();
  await app.goTo(page, "#/discover");
  await app.arriveHome(page);
  const typingCalls = async () =>
    (await app.calls()).filter((method) => method === "Messages.setTypingState").length;
  // For each of the two texts, the other member was told that the typing began and that it ended.
  const toldBefore = 4;
  await eventually(async () => expect(await typingCalls()).toBe(toldBefore));
  await app.goTo(page, `#/conversation?threadid=${ben.userid}`);
  expect(await messageField(page).inputValue()).toBe("Half a sen");

  // A window of the same context finds the same stored messages, so the failed one can be tried
  // again there as well.
  const otherWindow = await page.context().newPage();
  await otherWindow.goto(page.url());
  const againThere = otherWindow.getByRole("button", { name: "Try again" });
  await againThere.waitFor();
  await again.click();
  await again.waitFor({ state: "detached" });
  // The focus was on the button, which is gone.
  await expectFocus(thread(page));
  // Otherwise the member could send the same text from both windows.
  await againThere.waitFor({ state: "detached" });
  expect(await thread(page).getByText("Can you read this?").count()).toBe(1);
  // This member only reads. If others were told that
  // they are typing, they would wait for an answer.
  expect(await typingCalls()).toBe(toldBefore);
  await page.getByRole("button", { name: "Send", exact: true }).click();
  await thread(page).getByText("Half a sen").waitFor();
  // The focus doesn't return to the field, where it would bring up a phone's keyboard.
  await expectFocus(thread(page));
});

test("a member who turns a stranger away finds their prepared answer in the field", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("chat-drafted-no"));
  await page.getByText("What are you reading?").waitFor();
  // There is no field to write in until the member has decided about the stranger.
  expect(await messageField(page).count()).toBe(0);
  await page.getByRole("button", { name: "Not interested" }).click();
  // The answer may be filled in a moment after the field appears, so its value is read until it
  // matches.
  await eventually(async () => expect(await messageField(page).inputValue()).toMatch(/^Thank you/));
  expect(await thread(page).getByText("What are you reading?").count()).toBe(1);
  expect(app.faults).toEqual([]);
});

test("a message and the beginning of the next survive when the page is closed right after sending", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("member");
  const page = await app.openConversation(ann.email, ben.userid);
  const phone = page.context();
  const address = page.url();
  // Offline before writing, so the message can't leave the page. Closing right after the last key
  // leaves no time for anything that is saved late.
  await phone.setOffline(true);
  await write(page, "Are you there?");
  await messageField(page).pressSequentially("I typed on");
  await page.close();

  await phone.setOffline(false);
  // Nothing in the memory of the closed page is left, so the message and the draft must come from
  // what the browser has stored.
  const next = await phone.newPage();
  await next.goto(address);
  await thread(next).getByRole("button", { name: "Try again" }).waitFor();
  expect(await thread(next).getByText("Are you there?").count()).toBe(1);
  expect(await messageField(next).inputValue()).toBe("I typed on");
});

test("a message that one tab is still sending isn't sent again by another tab", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("member");
  const page = await app.openConversation(ann.email, ben.userid);
  // Holds back the request that sends the message and hands it over as `slow`, while other
  // requests pass on. The route belongs to this page alone, so the other tab can reach the service
  // in the meantime.
  const slow = new Promise<Route>((resolve) => {
    page.route("**", (route) =>
      route.request().postData()?.includes('"Messages.send"') ? resolve(route) : route.fallback(),
    );
  });
  await write(page, "Once only");
  const sending = await slow;

  const otherTab = await page.context().newPage();
  await otherTab.goto(page.url());
  const again = thread(otherTab).getByRole("button", { name: "Try again" });
  await again.click();
  await again.waitFor({ state: "detached" });
  // This message is sent after anything that the press may have sent.
  await write(otherTab, "And now this");
  // Only now does the first request go on its way. Had the other tab sent the message as well, it
  // would stand twice in the thread.
  await sending.continue();
  const other = await app.openConversation(ben.email, ann.userid);
  await thread(other).getByText("And now this").waitFor();
  for (const reader of [other, page, otherTab]) {
    expect(await thread(reader).getByText("Once only").count()).toBe(1);
  }
});

test('a menu that was closed doesn\'t come back, and "back" leads to the conversation', async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("chat-first-words"));
  await page.getByRole("button", { name: "More" }).click();
  // Notes the place of the entry while the menu is still open. The mouse then clicks there at
  // once, whereas a click through the locator would wait for the entry to stand still.
  const [x, y] = await reach(page.getByRole("button", { name: "Go to profile" }));
  // A click beside the menu closes it. The next one hits an entry while the menu disappears.
  await page.mouse.click(20, 600);
  await page.mouse.click(x, y);
  await page.getByRole("button", { name: "Super Like", exact: true }).waitFor();
  await page.goBack();
  await messageField(page).waitFor();
  // A trial makes all the checks for a click but doesn't press. It fails if a menu that came back
  // covers the button.
  await page.getByRole("button", { name: "More" }).click({ trial: true });
  expect(app.faults).toEqual([]);
});
