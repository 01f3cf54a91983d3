/*
 * Goes through consent to live video, a blocked member's view of it, and the host's share sheet.
 * The tests get their pages from the shared `app` and find things mostly by role and visible name.
 * Waits for a heading, a notice or a service call keep the steps in order, since a press alone
 * doesn't show that its effect has come.
 */
import { expectNotice } from "./notices";
import { appForTests } from "./TestApp";

const app = appForTests();

test("a new member agrees to live video, opens it, and takes the consent back in the settings", async () => {
  const page = await app.visit();
  // The "OK" step below depends on this small size: if the text fitted, there would be nothing to
  // scroll.
  await page.setViewportSize({ width: 320, height: 568 });
  await app.signIn(page, await app.newAccount("live-consent"));
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  await button("Continue").click();
  // The text is longer than the screen, so a dialog asks the member to read it to its end.
  await button("OK").click();
  await page.getByRole("link", { name: "Privacy Policy" }).waitFor();
  await button("Continue").click();
  await app.waitForCall("liveme.giveConsent");
  await page.getByRole("tab", { name: /Live/ }).click();
  await page.frameLocator("iframe").getByRole("heading", { name: "Live" }).waitFor();

  await app.goTo(page, "#/settings/privacy");
  const consent = page.getByRole("switch", { name: "Show me on LiveMe" });
  // Waits until the switch is on, since a click on one that is still off would give consent
  // instead.
  await consent.and(page.locator(":checked")).click();
  await button("YES").click();
  await app.waitForCall("liveme.removeConsent");
  await consent.and(page.locator(":not(:checked)")).waitFor();
  // A fresh page has lost its own state, so the next check shows that the choice was kept
  // elsewhere.
  await page.reload();
  await consent.and(page.locator(":not(:checked)")).waitFor();
});

test("a member who is blocked from live video is told so there, and can open all other tabs", async () => {
  const { page } = await app.visitAs("live-blocked");
  await page.getByRole("tab", { name: /Live/ }).click();
  const notice = page.getByRole("heading", { name: "You have been blocked from using Live" });
  await notice.waitFor();
  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "See reason" }).click();
  await notice.waitFor();
  await page.getByRole("tab", { name: /Inbox/ }).click();
  await notice.waitFor({ state: "hidden" });
});

test("the host's share sheet copies the link, and tells if an app can't be opened", async () => {
  const { page } = await app.visitAs();
  // Without these permissions, the page may not read the clipboard back below.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  const video = "imageUrl=a.png&streamType=2&streamerName=Ann&videoId=5";
  await page.goto(`${app.origin}/?root=Share&tools=WhatsApp&${video}`);
  await page.getByRole("button", { name: "Copy" }).click();
  await expectNotice(page, "Link copied");
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  // The 5 is the `videoId` from the query above.
  expect(copied).toMatch(/video=5$/);
  await page.getByRole("button", { name: "WhatsApp" }).click();
  await expectNotice(page, "Something went wrong");
  await page.getByRole("button", { name: "Close" }).last().click();
  await app.arriveHome(page);
});
