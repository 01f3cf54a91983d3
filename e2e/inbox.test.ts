/*
 * Plays members who use the inbox: messages arrive, rows are swiped away, filters switch the list,
 * and offers appear above it. Rows and the tab are found by their accessible names, so the tests
 * depend on the wording of those labels. A test gets a signed-in page, opens the inbox, and then
 * acts on the page or steers the surroundings through app.control. Where app.faults is compared at
 * the end, a fault that the test didn't cause on purpose makes it fail.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { expectFocus } from "./expectFocus";
import { reach, swipeRow } from "./fingers";
import { expectNotice } from "./notices";
import { appForTests, messageField } from "./TestApp";

const app = appForTests();

/**
 * A row is recognised by the time that ends its label, such as "now", "5 min", "3d" or "2 hours
 * ago".
 */
const ROW = /(now|min|hr|\dd|minutes?|hours?|days?)( ago)?$/;

const inboxTab = (page: Page) => page.getByRole("tab", { name: /^Inbox/ });
const rows = (page: Page) => page.getByRole("button", { name: ROW });
/**
 * Playwright takes a plain string as part of the name, so a few words of the latest message are
 * enough to find a row.
 */
const rowWith = (page: Page, words: string) => page.getByRole("button", { name: words });

async function openInbox(page: Page): Promise<void> {
  await inboxTab(page).click();
  await rows(page).first().waitFor();
}

/**
 * The button bears the name of the filter in force, so "from" must be the current one. The exact
 * match matters for a name such as "Unread", which the labels of rows contain as well.
 */
async function choose(page: Page, from: string, to: string): Promise<void> {
  await page.getByRole("button", { name: from, exact: true }).click();
  await page.getByRole("radio", { name: to }).click();
  await page.getByRole("button", { name: to, exact: true }).waitFor();
}

async function unreadOf(page: Page): Promise<number> {
  // Takes the first digits in the tab's label. Without a label or digits the result is 0, which
  // may also mean that the number hasn't arrived yet.
  const name = await inboxTab(page).getAttribute("aria-label");
  return Number(/\d+/.exec(name ?? "")?.[0] ?? 0);
}

test("a message arrives in the open inbox, is read, archived, found and deleted", async () => {
  const ann = await app.newMember("premium");
  const ben = await app.newMember("premium");
  const page = await app.visit();
  await app.signIn(page, ann.email);
  await app.arriveHome(page);
  await openInbox(page);
  // The conversations may be there before their number.
  await eventually(async () => expect(await unreadOf(page)).toBeGreaterThan(0));
  const before = await unreadOf(page);

  const other = await app.openConversation(ben.email, ann.userid);
  const write = async (from: Page, words: string) => {
    await messageField(from).fill(words);
    await messageField(from).press("Enter");
  };
  await write(other, "Bring the kite");
  await page.bringToFront();
  const row = rowWith(page, "Bring the kite");
  await row.waitFor();
  expect(await row.getAttribute("aria-label")).toContain("Unread");
  await eventually(async () => expect(await unreadOf(page)).toBe(before + 1));

  await row.click();
  await messageField(page).waitFor();
  await write(page, "And the string");
  await other.getByText("And the string").first().waitFor();
  await page.goBack();
  // From here on the row is found by Ann's own reply, now its latest message.
  const news = rowWith(page, "And the string");
  await eventually(async () =>
    expect(await news.getAttribute("aria-label")).not.toContain("Unread"),
  );
  await eventually(async () => expect(await unreadOf(page)).toBe(before));

  const method = "Messages.archiveMultiple";
  // Lets one archiving fail. The first swipe must bring the row back, and the second, with nothing
  // else changed, must succeed.
  await app.control("fail", { method, failure: { kind: "notDone" } });
  await swipeRow(page, news);
  await expectNotice(page, "Something went wrong");
  await news.waitFor();
  await swipeRow(page, news);
  await expectNotice(page, "Conversation archived");
  await news.waitFor({ state: "detached" });

  await page.getByRole("button", { name: "Search contacts" }).click();
  await expectFocus(page.getByRole("textbox", { name: "Search contacts" }));
  await page.keyboard.type("string");
  await page.getByRole("dialog").getByRole("button", { name: "And the string" }).click();
  await messageField(page).waitFor();
  await page.getByRole("button", { name: "Back" }).click();

  await choose(page, "Inbox", "Archived");
  // The same swipe that archives in the inbox deletes in this list.
  await swipeRow(page, news);
  await expectNotice(page, "Conversation deleted");
  await news.waitFor({ state: "detached" });
  await choose(page, "Archived", "Inbox");
  // A count doesn't wait, so it would also be 0 while the list is still empty.
  await rows(page).first().waitFor();
  expect(await news.count()).toBe(0);
  // The refusal provoked above is the only fault allowed: a second one would make the list too
  // long.
  expect(app.faults).toEqual([expect.stringContaining("has refused")]);
});

test("each filter shows only the conversations that it names", async () => {
  const { page } = await app.visitAs("inbox");
  await openInbox(page);
  let shown = "Inbox";
  // Pairs each filter with what the label of every row must match. Where ROW stands, the labels
  // aren't checked for the filter itself, only that they are rows.
  for (const [filter, mark] of [
    // The help desk always counts as online, but isn't marked so.
    ["Online", /, Online|^Team Vandu/],
    ["Unread", /, Unread/],
    ["Matches", /, Matched/],
    ["Favourites", /, Favourites/],
    ["Archived", ROW],
    ["Unanswered", ROW],
    ["Other", ROW],
    ["Inbox", ROW],
  ] as const) {
    await choose(page, shown, filter);
    shown = filter;
    // Waits for a third row, so that the loop below can't pass on an empty list.
    await rows(page).nth(2).waitFor();
    for (const name of await rows(page).evaluateAll((all) =>
      all.map((row) => row.getAttribute("aria-label")),
    )) {
      expect(name).toMatch(mark);
    }
  }
  expect(app.faults).toEqual([]);
});

test("another filter shows its list from the top, however far down the member was", async () => {
  const { page } = await app.visitAs("crowd");
  await openInbox(page);
  // The wheel turns whatever lies under the mouse, so the pointer has to be over the list first.
  await page.mouse.move(195, 500);
  await eventually(async () => {
    await page.mouse.wheel(0, 1000);
    expect(await rows(page).count()).toBeGreaterThan(50);
  });
  await choose(page, "Inbox", "Online");
  await eventually(async () =>
    expect((await rows(page).first().boundingBox())?.y).toBeGreaterThan(0),
  );
  expect(app.faults).toEqual([]);
});

test("rows further down stay in their place when new messages change the order", async () => {
  const { page, email } = await app.visitAs("member");
  const write = (fromId: number, text: string) => app.control("message", { email, fromId, text });
  // Later messages stand higher, so 108 starts below 119 and above 107 and 101.
  for (let id = 101; id <= 120; id++) {
    await write(id, `I am ${id}`);
  }
  await openInbox(page);
  const row = rowWith(page, "I am 108");
  await reach(row);
  const placeOf = async () => (await row.boundingBox())?.y;
  const place = await placeOf();
  // These members are in sight, below it and above it.
  for (const id of [107, 119, 101, 108]) {
    // Moves the clock on before each message, so that 108, written last, is also the newest.
    await app.control("clock", { advance: 1 });
    await write(id, `I am ${id}, still`);
  }
  await rowWith(page, "I am 108, still").waitFor();
  expect(await placeOf()).toBe(place);
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, -5000);
  await eventually(async () =>
    expect(await rows(page).first().getAttribute("aria-label")).toContain("I am 108, still"),
  );
});

test("an offer above the conversations can be opened, or swiped away", async () => {
  const { page, email } = await app.visitAs("member");
  await app.control("promos", { email, templates: ["promo_campaign"] });
  await openInbox(page);
  const offer = page.getByRole("button", { name: "Long evenings" });
  await offer.waitFor();
  await swipeRow(page, offer);
  await app.waitForCall("Promo.dismiss");
  await offer.waitFor({ state: "detached" });

  await app.control("promos", { email, templates: ["stickers"] });
  await page.getByRole("tab", { name: "Explore" }).click();
  await inboxTab(page).click();
  await page.getByRole("button", { name: /sticker/i }).click();
  await page.waitForURL(/stickers/);
  expect(app.faults).toEqual([]);
});
