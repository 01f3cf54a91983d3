import type { Page, Route } from "playwright-core";
import { eventually } from "./eventually";
import { expectFocus } from "./expectFocus";
import { reach } from "./fingers";
import { findRestingPlace, turnWheel } from "./scrolling";
import { appForTests, messageField } from "./TestApp";

const app = appForTests();

const thread = (page: Page) => page.getByRole("log");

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

  await messageField(one).pressSequentially("Hey");
  await other.getByText(/is typing/).waitFor();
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

test("what the member reads stays where it is, whatever comes above and below", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("member");
  const tell = (text: string) =>
    app.control("message", { email: ann.email, fromId: ben.userid, text });
  for (let number = 1; number <= 120; number++) {
    await tell(`Number ${number}${" and so on".repeat(number % 9)}`);
  }
  const page = await app.openConversation(ann.email, ben.userid);
  const topOf = async (text: RegExp) => (await thread(page).getByText(text).boundingBox())?.y;
  const isAtEnd = () => thread(page).evaluate(({ scrollTop }) => scrollTop === 0);
  await thread(page)
    .getByText(/^Number 120/)
    .waitFor();

  const height = () => thread(page).evaluate(({ scrollHeight }) => scrollHeight);
  const expectToStay = async (read: RegExp, news: string) => {
    const place = await topOf(read);
    const before = await height();
    await tell(news);
    await thread(page).getByText(news).waitFor({ state: "attached" });
    expect(await height()).toBeGreaterThan(before);
    // The list makes up for it before the page is painted.
    await findRestingPlace(page);
    expect(await topOf(read)).toBeCloseTo(place ?? 0, 0);
  };
  await thread(page).hover();
  // As far as the messages go by then: older ones come while the member is there.
  await turnWheel(page, -3000);
  await expectToStay(/^Number 100\b/, "Something new");
  await turnWheel(page, 300);
  await expectToStay(/^Number 105\b/, "Something else");

  // A sticker, or what was written on another phone.
  await app.control("message", { email: ben.email, fromId: ann.userid, text: "Number one" });
  await eventually(async () => expect(await isAtEnd()).toBe(true));
  await thread(page).hover();
  await turnWheel(page, -3000);
  await write(page, "I am back");
  expect(await isAtEnd()).toBe(true);
  await tell("Welcome back");
  await thread(page).getByText("Welcome back").waitFor();
  expect(await isAtEnd()).toBe(true);
  await thread(page).hover();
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

test("reading back goes as far as the wheel is turned, also while older messages come", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("chat-long"));
  const [x, y] = await reach(thread(page));
  const place = () =>
    thread(page).evaluate(({ scrollTop, scrollHeight }) => ({ scrollTop, scrollHeight }));
  const before = await place();
  const mouse = await page.context().newCDPSession(page);
  const turn = { yDistance: 6000, speed: 2500, preventFling: true } as const;
  await mouse.send("Input.synthesizeScrollGesture", { x, y, ...turn });
  await eventually(async () =>
    expect((await place()).scrollHeight).toBeGreaterThan(before.scrollHeight + 2000),
  );
  const after = await place();
  // A slow machine may stop it at the oldest message for a while.
  expect(-after.scrollTop).toBeLessThan(turn.yDistance + 100);
  expect(-after.scrollTop).toBeGreaterThan(before.scrollHeight - 844);
});

test("who reads goes on when older messages fail to come, and the Home key leads to the oldest", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("chat-long"));
  await thread(page).hover();
  const failure = { kind: "code", code: 500 };
  // The newest may be asked for once more when the chat server can be heard.
  const olderOnes = { method: "Messages.getConversation", given: "startfrommessageid" };
  await app.control("fail", { ...olderOnes, failure });
  expect(await turnWheel(page, -300)).toBe(300);
  await eventually(async () => expect(app.faults.join()).toMatch(/older messages/));
  expect(await findRestingPlace(page)).toBe(300);
  const place = () =>
    thread(page).evaluate(({ scrollTop, scrollHeight }) => ({ scrollTop, scrollHeight }));

  await thread(page).focus();
  await page.keyboard.press("Home");
  const isFarther = async (height: number) =>
    eventually(async () => expect((await place()).scrollHeight).toBeGreaterThan(height));
  await isFarther(7000);
  const { scrollHeight } = await place();
  await page.keyboard.press("Home");
  await isFarther(scrollHeight + 4000);
  expect((await place()).scrollTop).toBeLessThan(1000 - scrollHeight);
});

test("what couldn't be sent stays and is sent again, and what is half written is kept", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("member");
  await app.control("message", { email: ann.email, fromId: ben.userid, text: "Hi there!" });
  const page = await app.openConversation(ann.email, ben.userid);
  const failure = { kind: "code", code: 500 };
  await app.control("fail", { method: "Messages.send", failure });
  await write(page, "Can you read this?");
  const again = page.getByRole("button", { name: "Try again" });
  await again.waitFor();
  // For whoever hears the page.
  await page.getByText("Something went wrong. Please try again.").waitFor();

  await messageField(page).fill("Half a sen");
  await page.getByRole("button", { name: /^Emma/ }).first().click();
  await page.getByRole("heading", { name: /^Emma/ }).waitFor();
  await expectFocus(page.getByRole("region", { name: "Emma" }));
  await page.goBack();
  await app.goTo(page, "#/discover");
  await app.arriveHome(page);
  const typingCalls = async () =>
    (await app.calls()).filter((method) => method === "Messages.setTypingState").length;
  // Of both texts the other member has heard the beginning and the end.
  const toldBefore = 4;
  await eventually(async () => expect(await typingCalls()).toBe(toldBefore));
  await app.goTo(page, `#/conversation?threadid=${ben.userid}`);
  expect(await messageField(page).inputValue()).toBe("Half a sen");

  const otherWindow = await page.context().newPage();
  await otherWindow.goto(page.url());
  const againThere = otherWindow.getByRole("button", { name: "Try again" });
  await againThere.waitFor();
  await again.click();
  await again.waitFor({ state: "detached" });
  // The button has taken the focus along.
  await expectFocus(thread(page));
  // Or the other member could be sent the same twice.
  await againThere.waitFor({ state: "detached" });
  expect(await thread(page).getByText("Can you read this?").count()).toBe(1);
  // The other member would wait for an answer while this one only reads.
  expect(await typingCalls()).toBe(toldBefore);
  await page.getByRole("button", { name: "Send", exact: true }).click();
  await thread(page).getByText("Half a sen").waitFor();
  // A phone's keyboard would come up for nothing.
  await expectFocus(thread(page));
});

test("whoever turns a stranger away can look over the answer that they have prepared", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("chat-drafted-no"));
  await page.getByText("What are you reading?").waitFor();
  expect(await messageField(page).count()).toBe(0);
  await page.getByRole("button", { name: "Not interested" }).click();
  await eventually(async () => expect(await messageField(page).inputValue()).toMatch(/^Thank you/));
  expect(await thread(page).getByText("What are you reading?").count()).toBe(1);
  expect(app.faults).toEqual([]);
});

test("whoever closes the page right after sending finds the message there, and what they typed on", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("member");
  const page = await app.openConversation(ann.email, ben.userid);
  const phone = page.context();
  const address = page.url();
  await phone.setOffline(true);
  await write(page, "Are you there?");
  await messageField(page).pressSequentially("I typed on");
  await page.close();

  await phone.setOffline(false);
  const next = await phone.newPage();
  await next.goto(address);
  await thread(next).getByRole("button", { name: "Try again" }).waitFor();
  expect(await thread(next).getByText("Are you there?").count()).toBe(1);
  expect(await messageField(next).inputValue()).toBe("I typed on");
});

test("a message that one tab is still sending isn't sent by another one, too", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("member");
  const page = await app.openConversation(ann.email, ben.userid);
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
  // Sent only after whatever that press has sent.
  await write(otherTab, "And now this");
  await sending.continue();
  const other = await app.openConversation(ben.email, ann.userid);
  await thread(other).getByText("And now this").waitFor();
  for (const reader of [other, page, otherTab]) {
    expect(await thread(reader).getByText("Once only").count()).toBe(1);
  }
});

test("a menu that was closed doesn't come back, nor does it take the way back for itself", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("chat-first-words"));
  await page.getByRole("button", { name: "More" }).click();
  const [x, y] = await reach(page.getByRole("button", { name: "Go to profile" }));
  // Beside the menu, and then an entry while it goes.
  await page.mouse.click(20, 600);
  await page.mouse.click(x, y);
  await page.getByRole("button", { name: "Super Like", exact: true }).waitFor();
  await page.goBack();
  await messageField(page).waitFor();
  await page.getByRole("button", { name: "More" }).click({ trial: true });
  expect(app.faults).toEqual([]);
});
