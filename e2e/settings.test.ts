/*
 * Walks through the settings as a member would, and checks that each change outlives a reload, a
 * step back or a new log-in. Most tests begin with visitSettings, which signs a member in and
 * stops at the list of settings; the password test makes its own account and enters by a link
 * instead. The helpers find rows, headings and the way back by their accessible names, so a row's
 * name also tells the state that it shows, such as "On" or "Hidden".
 */
import type { Page } from "playwright-core";
import { expectFocus } from "./expectFocus";
import { appForTests } from "./TestApp";

const app = appForTests();

/**
 * With a string, exact demands the whole name, so "Account" doesn't match a row "Account status".
 * It has no effect on a regular expression, which matches any part of the name.
 */
const row = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });
/**
 * Playwright refuses to click when a locator matches several elements, so last() picks one if more
 * than one page has a Back button.
 */
const back = (page: Page) => page.getByRole("button", { name: "Back" }).last().click();

/**
 * Returns only when the list is there, so that a test can go on with any row. The scenario chooses
 * what the new member starts with.
 */
async function visitSettings(scenario?: string) {
  const { page, email } = await app.visitAs(scenario);
  await app.goTo(page, "#/myprofile/about/settings");
  await row(page, "Account").waitFor();
  return { page, email };
}

test("a member hides their account, finds it hidden after a reload, and signs out", async () => {
  const { page } = await visitSettings();
  await row(page, "Account").click();
  await row(page, /Account status/).click();
  await page.getByRole("radio", { name: "Hidden" }).click();
  await row(page, /Account status.*Hidden/).waitFor();
  // The row can show "Hidden" before the service knows of it, so the call is awaited before the
  // reload.
  await app.waitForCall("Settings.changeAccountState");
  await page.reload();
  await row(page, /Account status.*Hidden/).waitFor();
  await back(page);
  await row(page, "Sign out").click();
  await page.getByRole("button", { name: "Log in", exact: true }).waitFor();
});

test("a member sets a new password with the link from an e-mail, and then changes it", async () => {
  const email = await app.newAccount();
  const { code } = await app.control("recovery", { email });
  const { lk, rk, auid } = await app.control("link", { email });
  // The link carries its values in the part after the #. URLSearchParams escapes them: the @ of
  // the address becomes %40.
  const query = new URLSearchParams({ email, code, lk, rk, auid });
  const page = await app.visit({ place: `#/changepassword?${query}` });
  // Labels match by part and in any case otherwise, so "New password" would also find "Confirm
  // your new password".
  await page.getByLabel("New password", { exact: true }).fill("something-new");
  await page.getByLabel("Confirm your new password").fill("something-new");
  await page.keyboard.press("Enter");
  await row(page, /^Password/).click();
  // The password set through the link is now the current one, so this step also proves that the
  // first change has worked.
  await page.getByLabel("Current password").fill("something-new");
  await page.getByLabel("New password", { exact: true }).fill("something-else");
  await page.getByLabel("Confirm your new password").fill("something-else");
  await row(page, "SAVE CHANGES").click();
  await page.getByText("Your password has been changed.").last().waitFor();
  await heading(page, "Account").waitFor();

  // A log-in with the last password shows that the service has stored it, not just that the page
  // said so.
  const other = await app.visit();
  await app.signIn(other, email, "something-else");
  await app.arriveHome(other);
});

test("a low rating opens the page for feedback, which keeps a text that wasn't sent", async () => {
  const { page } = await visitSettings();
  await row(page, "Rate the app").click();
  await page.getByRole("dialog").getByRole("radio").first().click();
  await page.getByRole("button", { name: "Submit" }).click();
  const field = page.getByRole("textbox", { name: "Your feedback" });
  await field.fill("It would be lovely to have more dogs.");
  // The text hasn't been sent yet, so it has to survive the reload as a draft. The locator looks
  // the field up again afterwards.
  await page.reload();
  expect(await field.inputValue()).toBe("It would be lovely to have more dogs.");
  await row(page, "SEND FEEDBACK").click();
  await page.getByText("Thanks for the help").waitFor();
  await heading(page, "Settings").waitFor();
});

test("changed settings are still there after the member goes back or reloads the page", async () => {
  const { page } = await visitSettings();
  await row(page, "Notifications").click();
  await row(page, "Email notifications").click();
  const news = page.getByRole("switch", { name: "News and tips" });
  await news.click();
  await page.reload();
  await news.waitFor();
  // The switch is on for a new member, so the one click has turned it off.
  expect(await news.isChecked()).toBe(false);
  await back(page);
  await row(page, "Push notifications").waitFor();
  await back(page);

  await row(page, "Message options").click();
  await row(page, /Reply to ‘Hi’/).click();
  await page.getByRole("textbox", { name: "Reply to ‘Hi’" }).fill("Hello! How was your day?");
  await back(page);
  await row(page, /Verified profiles only/).click();
  await page.getByRole("switch").click();
  await back(page);
  // Without this wait the reload could come before the service has the new value.
  await app.waitForCall("Settings.saveVerifiedProfilesOnly");
  await page.reload();
  await row(page, /Verified profiles only.*On/).waitFor();
  await row(page, /Reply to ‘Hi’.*On/).click();
  const reply = page.getByRole("textbox", { name: "Reply to ‘Hi’" });
  expect(await reply.inputValue()).toBe("Hello! How was your day?");
});

test("a member cancels their subscriptions, turns on the automatic top-up, and removes a card", async () => {
  const { page } = await visitSettings("subscriber");
  await row(page, "Vandu Premium").click();
  await page.getByRole("link", { name: "Terms & Conditions" }).click();
  await heading(page, "Terms & Conditions").waitFor();
  await back(page);
  await row(page, /Premium subscription.*Active/).click();
  await page.getByRole("switch", { name: "Vandu Premium" }).click();
  // The switch alone doesn't cancel; the member has to confirm. The subscription then runs on
  // until it expires, hence the days in the row.
  await row(page, "Cancel subscription").click();
  await row(page, /Premium subscription.*Expires in 20 days/).waitFor();
  await back(page);

  await row(page, "Daily Boost").click();
  await row(page, /Daily Boost.*Active/).click();
  await page.getByRole("switch", { name: "Daily Boost" }).click();
  await row(page, "Cancel subscription").click();
  await row(page, /Daily Boost.*Expires in 12 days/).waitFor();
  await back(page);

  await row(page, "Vandu Credits").click();
  await row(page, /Automatic top-up/).click();
  // The switch is disabled while it saves, and keeps the focus all the same.
  const topUp = page.getByRole("switch");
  await topUp.press("Space");
  await expectFocus(topUp);
  await back(page);
  await row(page, /Automatic top-up.*On/).waitFor();
  await back(page);

  await row(page, "Payment method").click();
  await row(page, "Remove, Visa").click();
  // The search stays within the dialog, because "Remove" also matches the buttons "Remove, Visa"
  // and "Remove, PayPal" behind it.
  await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  await page.getByText("Your payment method has been removed.").waitFor();
  await row(page, "Payment method").click();
  await page.reload();
  // count() doesn't wait and would be 0 on a page that is still empty. Once PayPal is there, the
  // list has loaded and a missing Visa means something.
  await row(page, "Remove, PayPal").waitFor();
  expect(await row(page, "Remove, Visa").count()).toBe(0);
});
