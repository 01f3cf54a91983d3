/*
 * Takes one member through a conversation's camera in a single long test: refused permission, a
 * recorded clip, then a photo whose first sending fails. Each stage begins where the one before it
 * ended, so their order matters. The page's texts show what the member sees, while `app` reports
 * the calls that reached the service and makes one of them fail.
 */
import type { Page } from "playwright-core";
import { expectNotice } from "./notices";
import { appForTests, messageField } from "./TestApp";

const app = appForTests();

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/** The shutter, once the camera shows its picture. Before that it does nothing. */
const readyShutter = (page: Page, name: string) =>
  page.locator(`[aria-label="${name}"]:not([aria-busy=true])`);

/** Makes the page set `hasRecorded` as soon as it has recorded something. */
const watchRecorder = (page: Page) =>
  page.evaluate(() => {
    const { start } = MediaRecorder.prototype;
    // This has to be a `function`: with an arrow, `this` would not be the recorder that the page
    // starts.
    MediaRecorder.prototype.start = function (partMs) {
      this.addEventListener("dataavailable", () => Object.assign(window, { hasRecorded: true }));
      start.call(this, partMs);
    };
  });

test("a member sends a clip and a photo, whose text is kept when the connection breaks", async () => {
  const email = await app.newAccount("chat-items");
  const page = await app.visit();
  await app.signIn(page, email);
  await messageField(page).waitFor();
  // Without the permission, the member is led back and told why.
  await button(page, "Camera").click();
  await expectNotice(page, "You have to give permission to use the camera option.");
  await messageField(page).waitFor();
  await page.context().grantPermissions(["camera", "microphone"]);
  await watchRecorder(page);
  // The conversation's number is taken from the address, so this has to run while the conversation
  // is open.
  const [, threadId] = /threadid=(\d+)/.exec(page.url()) ?? [];
  await app.goTo(page, `#/inbox/cliprecording?threadId=${threadId}`);
  await readyShutter(page, "Tap circle to start recording").click();
  // Stopping waits for the first recorded data, so that there is a clip to send.
  await page.waitForFunction("window.hasRecorded");
  await button(page, "Tap circle to stop recording").click();
  await button(page, "Send").click();
  await messageField(page).waitFor();
  await app.waitForCall("Clip.uploadVideo");

  await button(page, "Camera").click();
  await readyShutter(page, "Tap for photo, hold to record").click();
  const description = page.getByRole("textbox", { name: "Add a description" });
  await description.fill("At the lake");
  expect(app.faults).toEqual([]);
  // Set before Enter, so that the first upload meets it. The later press of "Send" has to get
  // through.
  await app.control("fail", { method: "clip.uploadPhoto", failure: { kind: "lost" } });
  await description.press("Enter");
  await expectNotice(page, /^You’re offline/);
  expect(await description.inputValue()).toBe("At the lake");
  await button(page, "Send").click();
  await page.getByRole("log").getByText("At the lake").waitFor();
});
