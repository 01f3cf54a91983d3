import type { Page } from "playwright-core";
import { expectFocus } from "./expectFocus";
import { appForTests, messageField } from "./TestApp";

const app = appForTests();

/** Much longer than the time between the two presses of a double tap. */
const DOUBLE_TAP_MS = 800;

/** Waits by the clock of the page, which may fall behind on a busy machine. */
const pass = (page: Page, time: number) =>
  page.evaluate((ms) => new Promise((resolve) => setTimeout(resolve, ms)), time);

const searchButton = (page: Page) => page.getByRole("button", { name: "Search contacts" });
const searchField = (page: Page) => page.getByRole("textbox", { name: "Search contacts" });
const filterButton = (page: Page) => page.getByRole("button", { name: "Inbox", exact: true });
const layer = (page: Page) => page.getByRole("dialog");

async function openInbox(): Promise<Page> {
  const { page } = await app.visitAs("friend");
  await page.getByRole("tab", { name: /Inbox/ }).click();
  await searchButton(page).waitFor();
  return page;
}

test('Escape, "back" and a click beside them close the inbox\'s search and filter', async () => {
  const page = await openInbox();
  for (const [button, content] of [
    [searchButton(page), searchField(page)],
    [filterButton(page), page.getByRole("radio", { name: "Unread" })],
  ] as const) {
    for (const close of [
      () => page.keyboard.press("Escape"),
      () => page.goBack(),
      async () => {
        await pass(page, DOUBLE_TAP_MS);
        await page.mouse.click(200, 700);
      },
    ]) {
      // The second press of a double tap must not close it again.
      await button.dblclick();
      await content.waitFor();
      await page.keyboard.press("Tab");
      expect(await layer(page).locator(":focus").count()).toBe(1);
      await close();
      await layer(page).waitFor({ state: "detached" });
      await expectFocus(button);
    }
  }
  expect(app.faults).toEqual([]);
});

test("a member searches for a conversation, opens it, and comes back to the inbox", async () => {
  const page = await openInbox();
  await searchButton(page).click();
  await expectFocus(searchField(page));
  // Whatever the member presses, the field stays ready for more.
  await page.keyboard.type("dan");
  await layer(page).getByRole("button", { name: "Delete" }).click();
  await page.keyboard.type("emm");
  await page.keyboard.press("Enter");
  await page.keyboard.type("a");
  await layer(page).getByRole("button", { name: /^Emma/ }).dblclick();
  await messageField(page).waitFor();
  await page.goBack();
  await filterButton(page).waitFor();
  expect(await layer(page).count()).toBe(0);
  await expectFocus(searchButton(page));
  expect(app.faults).toEqual([]);
});
