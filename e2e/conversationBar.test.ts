import type { Page } from "playwright-core";
import { appForTests } from "./TestApp";

const app = appForTests();

const field = (page: Page) => page.getByRole("textbox", { name: "Type message" });
const button = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: typeof name === "string" });
const focusedLabel = (page: Page) =>
  page.evaluate(() => document.activeElement?.getAttribute("aria-label"));

async function openConversation(scenario: string): Promise<Page> {
  const email = await app.newAccount(scenario);
  const page = await app.visit();
  await app.signIn(page, email);
  await field(page).waitFor();
  return page;
}

test("who goes by keys writes, sends a sticker and writes on", async () => {
  const page = await openConversation("chat-items");
  await field(page).focus();
  await page.keyboard.type("First");
  await page.keyboard.press("Shift+Enter");
  await page.keyboard.type("Second");
  expect(await field(page).inputValue()).toBe("First\nSecond");

  await button(page, "Stickers").press("Enter");
  expect(await field(page).count()).toBe(0);
  await page.getByRole("tab", { name: "Hello there" }).press("ArrowRight");
  // Nobody can send what isn't theirs.
  await button(page, /^Good taste 1$/).waitFor({ state: "hidden" });
  await button(page, "UNLOCK IN STICKER STORE").waitFor();
  await page.getByRole("tab", { name: "Good taste" }).press("ArrowLeft");
  await button(page, "Hello there 2").press("Enter");
  await field(page).waitFor();
  expect(await focusedLabel(page)).toBe("Type message");
  expect((await app.calls()).filter((call) => call === "stickers.sendSticker")).toHaveLength(1);

  await page.keyboard.press("Enter");
  await page.getByRole("log").getByText("First\nSecond").waitFor();
  expect(await field(page).inputValue()).toBe("");
  await page.keyboard.type("Third");
  await button(page, "Send").press("Enter");
  expect(await focusedLabel(page)).toBe("Type message");
  expect(app.faults).toEqual([]);
});

test("a photo of the computer goes to the page that sends it, and the text waits", async () => {
  const page = await openConversation("chat-items");
  await field(page).fill("Look at");
  await button(page, "Photos").click();
  const choosing = page.waitForEvent("filechooser");
  await button(page, "Photos and videos").click();
  const name = "boat.mp4";
  await (await choosing).setFiles({ name, mimeType: "video/mp4", buffer: Buffer.from("video") });
  await page.waitForURL(/mediasharing/);
  await page.goBack();
  await field(page).waitFor();
  expect(await field(page).inputValue()).toBe("Look at");
  expect(app.faults).toEqual([]);
});
