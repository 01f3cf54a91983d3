/*
 * Tests the bar below a conversation: its text field, the panels for stickers, gifts and photos
 * that take the field's place, and the focus that moves between them. Each test signs in with a
 * prepared account that leads to a conversation, mostly through `openConversation`. What a member
 * did is judged by the page and, for stickers, by the calls that the service received. Several
 * steps type without choosing the field first, so they also depend on the focus having returned
 * there.
 */
import type { Page } from "playwright-core";
import { expectFocus } from "./expectFocus";
import { reach } from "./fingers";
import { morePatience } from "./morePatience";
import { appForTests, messageField } from "./TestApp";
import { wouldLose } from "./wouldLose";

const app = appForTests();

/**
 * A string has to match the whole name, which tells "Photos" from "Photos and videos" and "Send"
 * from "SEND GIFT". A pattern sets its own limits.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: typeof name === "string" });

/**
 * Counts the calls that the service has received so far, so a test that expects no sticker
 * compares the number before and after.
 */
const sentStickers = async () =>
  (await app.calls()).filter((call) => call === "stickers.sendSticker").length;

async function openConversation(scenario: string): Promise<Page> {
  const email = await app.newAccount(scenario);
  const page = await app.visit();
  await app.signIn(page, email);
  await messageField(page).waitFor();
  return page;
}

test("a member writes, sends a sticker and goes on writing by keyboard alone", async () => {
  const page = await openConversation("chat-items");
  await messageField(page).focus();
  // There is nothing to send yet.
  await button(page, "Send").click({ force: true });
  await expectFocus(messageField(page));
  await page.keyboard.type("First");
  await page.keyboard.press("Shift+Enter");
  await page.keyboard.type("Second");
  expect(await messageField(page).inputValue()).toBe("First\nSecond");

  // The panel replaces the field, which leaves the page while it holds two unsent lines. They have
  // to be there again afterwards.
  await button(page, "YOUR STICKERS").press("Enter");
  await messageField(page).waitFor({ state: "detached" });
  await page.getByRole("tab", { name: "Hello there" }).press("ArrowRight");
  // Members can't send stickers that they don't own.
  await button(page, /^Good taste 1$/).waitFor({ state: "hidden" });
  await button(page, "UNLOCK IN STICKER STORE").waitFor();
  await page.getByRole("tab", { name: "Good taste" }).press("ArrowLeft");
  await button(page, "Hello there 2").press("Enter");
  await expectFocus(messageField(page));
  expect(await sentStickers()).toBe(1);

  // Goes straight into the field, because sending the sticker has brought the focus back. The
  // words have to land after "Second", not at the beginning.
  await page.keyboard.type(" and on");
  await page.keyboard.press("Enter");
  await page.getByRole("log").getByText("First\nSecond and on").waitFor();
  expect(await messageField(page).inputValue()).toBe("");
  await page.keyboard.type("Third");
  await button(page, "Send").press("Enter");
  await expectFocus(messageField(page));

  // A sticker of the conversation leads to its pack.
  await page.getByRole("log").getByRole("button", { name: "For good mornings" }).press("Enter");
  await page.getByRole("tab", { name: "Hello there", selected: true }).waitFor();
  expect(app.faults).toEqual([]);
});

test("a file from the computer opens the page that sends it, and the text stays in the field", async () => {
  const page = await openConversation("chat-items");
  // Nine lines are more than the field shows at once, so it has to scroll. The check of
  // `scrollTop` at the end needs that.
  const text = "Look at\n".repeat(9);
  await messageField(page).fill(text);
  await button(page, "Photos").click();
  const choosing = page.waitForEvent("filechooser");
  await button(page, "Photos and videos").click();
  const name = "boat.mp4";
  await (await choosing).setFiles({ name, mimeType: "video/mp4", buffer: Buffer.from("video") });
  await page.getByRole("textbox", { name: "Add a description" }).waitFor();
  // Something is at stake only while the chosen file waits to be sent. After going back the answer
  // is false, although the text is still in the field.
  expect(await wouldLose(page)).toBe(true);
  await page.goBack();
  await messageField(page).waitFor();
  expect(await wouldLose(page)).toBe(false);
  expect(await messageField(page).inputValue()).toBe(text);
  // The end of the text is in sight, where the next letter goes.
  expect(await messageField(page).evaluate((field) => field.scrollTop)).toBeGreaterThan(0);
  expect(app.faults).toEqual([]);
});

test("a toast doesn't cover what the member writes, however long that is", async () => {
  const page = await openConversation("chat-items");
  await messageField(page).fill("Look at\n".repeat(9));
  const field = await messageField(page).boundingBox();
  // Blocking is made to fail only to bring up a toast while the long text is in the field.
  await app.control("fail", { method: "user.block", failure: { kind: "lost" } });
  await button(page, "More").click();
  await button(page, "Block user").click();
  const toast = page.getByRole("alert").filter({ hasText: "something went wrong" });
  await toast.waitFor();
  // `y` counts downwards, so `y + height` is the lower edge of the toast, which may touch the
  // upper edge of the field but not pass it.
  const { y = 0, height = 0 } = (await toast.boundingBox()) ?? {};
  expect(y + height).toBeLessThanOrEqual(field?.y ?? 0);
});

test("the bar moves only once when a panel takes the place of the keyboard, or the other way round", async () => {
  const page = await openConversation("chat-items");
  const size = page.viewportSize() ?? { width: 0, height: 0 };
  const keyboardHeight = 300;
  // Plays the keyboard by making the window 300 pixels lower while it is up, and restoring the
  // full height when it goes.
  await page.exposeFunction("moveKeyboard", (isUp: boolean) =>
    page.setViewportSize({ ...size, height: size.height - (isUp ? keyboardHeight : 0) }),
  );
  // Like a phone's browser: no mouse, and the keyboard follows the focus with some delay.
  await page.evaluate((height) => {
    const phone = window as unknown as {
      matchMedia: (query: string) => object;
      moveKeyboard: (isUp: boolean) => void;
      places: number[];
    };
    phone.matchMedia = () => ({ matches: false });
    phone.places = [];
    let isUp = false;
    const { setTimeout: wait } = window;
    // Looks at the bar in every frame and notes how far its icons stand above the bottom of the
    // full window. Only changes are noted, so a bar that dropped to the bottom between keyboard
    // and panel would leave 300, 0, 220 instead of 300, 220.
    const look = () => {
      const isWriting = document.activeElement?.matches("textarea") === true;
      if (isWriting !== isUp) {
        isUp = isWriting;
        wait(phone.moveKeyboard, 100, isUp);
      }
      // Without the icons, the bottom counts as 0 and the full height is noted, so a bar that
      // vanishes for a frame shows up in the list, too.
      const icons = document.querySelector("[aria-label='SEND GIFT']")?.getBoundingClientRect();
      const place = Math.round(height - (icons?.bottom ?? 0));
      if (place !== phone.places.at(-1)) {
        phone.places.push(place);
      }
      requestAnimationFrame(look);
    };
    look();
  }, size.height);
  await morePatience(page);
  // Waits until the bar has reached a place before the next press. Otherwise, two moves could
  // overlap and the list would no longer tell them apart.
  const standAt = (place: number) =>
    page.waitForFunction(
      (wanted) => (window as unknown as { places: number[] }).places.at(-1) === wanted,
      place,
    );
  await messageField(page).click();
  await standAt(keyboardHeight);
  await button(page, "YOUR STICKERS").click();
  await standAt(220);
  await button(page, "Type message").click();
  await standAt(keyboardHeight);
  await button(page, "SEND GIFT").click();
  await standAt(220);
  // One entry for the start and one for each of the four presses.
  expect(await page.evaluate("places")).toEqual([0, 300, 220, 300, 220]);
});

test("one swipe leads to the next pack of stickers, and not further", async () => {
  const page = await openConversation("chat-items");
  // The second press hits the list of packs, but must not choose one.
  await button(page, "YOUR STICKERS").dblclick();
  const [x, y] = await reach(button(page, "Hello there 4"));
  // The swipe begins on a sticker, so it could be taken for a press. The number of sent stickers
  // must stay the same.
  const before = await sentStickers();
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Twelve steps give the page a series of moves to follow, as from a finger, instead of one jump
  // of 250 pixels.
  await page.mouse.move(x - 250, y, { steps: 12 });
  await page.mouse.up();
  await page.getByRole("tab", { name: "Good taste", selected: true }).waitFor();
  // Leaves time for a late move to a further pack. The count below then looks once, without
  // waiting for the right tab to return.
  await page.waitForTimeout(100);
  expect(await page.getByRole("tab", { name: "Good taste", selected: true }).count()).toBe(1);
  expect(await sentStickers()).toBe(before);

  // "Back" first closes the panel, as it would close the keyboard.
  await page.goBack();
  await messageField(page).waitFor();
});

test("a member sends a gift on a birthday, and can go on writing", async () => {
  const email = await app.newAccount("chat-birthday");
  const page = await app.visit();
  await app.signIn(page, email);
  // The first press only chooses the gift, and the next one sends it.
  await button(page, "SEND GIFT 6").press("Enter");
  await page.getByText("SEND GIFT", { exact: true }).click();
  await expectFocus(messageField(page));
  await page.getByRole("log").getByText("A birthday cake for you").waitFor();
  expect(app.faults).toEqual([]);
});

test("a message that was held back is delivered when the member likes the other one", async () => {
  const email = await app.newAccount("held-message");
  const page = await app.visit();
  await app.signIn(page, email);
  await button(page, /^LIKE H/).click();
  // Waits for the field first, because the count below doesn't wait and could look at the page
  // before the like has taken effect.
  await messageField(page).waitFor();
  expect(await page.getByText("Delivery pending").count()).toBe(0);
  expect(app.faults).toEqual([]);
});
