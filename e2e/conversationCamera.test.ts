import type { Page } from "playwright-core";
import { appForTests, messageField } from "./TestApp";

const FRIEND = 1002;
/** Long enough for a picture or two. */
const RECORDING_MS = 1_000;

const app = appForTests();

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/** Before the camera shows its picture, the shutter takes nothing. */
const readyShutter = (page: Page, name: string) =>
  page.locator(`[aria-label="${name}"]:not([aria-busy=true])`);

async function openConversation(): Promise<Page> {
  const page = await app.openConversation(await app.newAccount(), FRIEND);
  await page.context().grantPermissions(["camera", "microphone"]);
  return page;
}

test("records a clip and sends it into the conversation", async () => {
  const page = await openConversation();
  await app.goTo(page, `#/inbox/cliprecording?threadId=${FRIEND}`);
  await readyShutter(page, "Tap circle to start recording").click();
  await page.waitForTimeout(RECORDING_MS);
  await button(page, "Tap circle to stop recording").click();
  await button(page, "Send").click();
  await messageField(page).waitFor();
  expect(await app.calls()).toContain("Clip.uploadVideo");
  expect(app.faults).toEqual([]);
});
