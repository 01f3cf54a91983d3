/*
 * Goes through the ways in and out of an account: the tabs of the log-in, refused and successful
 * log-ins, Facebook, a forgotten password, and sessions that end or expire. The tests act on the
 * page as a visitor does, and use the app's control calls to change a session on the side of the
 * service. Checks that something is absent come after a wait for the page that would show it,
 * since count() answers at once.
 */
import type { Page } from "playwright-core";
import { appForTests, messageField } from "./TestApp";

const app = appForTests();

const tab = (page: Page, name: string | RegExp) => page.getByRole("tab", { name });
const emailField = (page: Page) => page.getByRole("textbox", { name: "E-mail" });

test("a visitor reads the terms, and finds what they had typed before", async () => {
  const page = await app.visit();
  await emailField(page).fill("me@example.org");
  await page.getByRole("link", { name: "Terms & Conditions" }).click();
  await page.getByRole("heading", { name: "Terms & Conditions" }).waitFor();
  await page.goBack();
  expect(await emailField(page).inputValue()).toBe("me@example.org");
});

test("the arrow keys lead from one tab to the other and back", async () => {
  const page = await app.visit();
  await tab(page, "Log in").focus();
  await page.keyboard.press("ArrowRight");
  // The arrow key alone has to select the tab, without Enter or Space.
  await page.getByRole("tab", { name: /Sign up/, selected: true }).waitFor();
  await page.keyboard.press("ArrowLeft");
  await page.getByRole("tab", { name: /Log in/, selected: true }).waitFor();
});

test("a member logs in, sees what is new, and is still logged in after a reload", async () => {
  const { page } = await app.visitAs();
  // The digit is the number of new items on the tab, which may be called Inbox or Chat.
  await tab(page, /Inbox|Chat/)
    .getByText(/\d/)
    .waitFor();
  await tab(page, /Search/).click();
  // The address must have changed before the reload, or the reload would open the page before it.
  await page.waitForURL(/#\/search/);
  await page.reload();
  await page.getByRole("tab", { name: /Search/, selected: true }).waitFor();
  expect(page.url()).toContain("#/search");
});

// Each address makes the service refuse in its own way; the second value is the title of the
// dialog that follows.
test.each([
  ["unknown@demo.example", "Unknown e-mail address"],
  ["blocked@demo.example", "Account blocked"],
  ["deleted@demo.example", "Account deleted"],
  ["flood@demo.example", "Log-in failed"],
])('the log-in of %s fails with "%s"', async (email, title) => {
  const page = await app.visit();
  await app.signIn(page, email);
  await page.getByRole("dialog").getByText(title).waitFor();
  await page.keyboard.press("Escape");
  // Escape must take the dialog out of the document, not just hide it. The address stays in its
  // field, so the visitor can correct it.
  await page.getByRole("dialog").waitFor({ state: "detached" });
  expect(await emailField(page).inputValue()).toBe(email);
});

test("a member cancels the log-in at Facebook, tries again, and gets in", async () => {
  const page = await app.visit();
  const openFacebook = async () => {
    // The listener is set before the click, or the popup could open unnoticed. Returning the
    // promise from an async function unwraps it, so the caller awaits the popup itself.
    const opened = page.waitForEvent("popup");
    await page.getByRole("button", { name: "Continue with Facebook" }).click();
    return opened;
  };
  // After the cancelled attempt the button must work again and open a second popup.
  await (await openFacebook()).getByRole("link", { name: "Cancel" }).click();
  await (await openFacebook()).getByRole("link", { name: "Continue as Ada" }).click();
  await app.arriveHome(page);
});

test("a wrong password is reported at its field, and a deleted account can be reactivated", async () => {
  const page = await app.visit();
  await app.signIn(page, "member@demo.example", "guessed");
  await page.getByText("The password you entered is incorrect").waitFor();

  await app.signIn(page, await app.newAccount("deleted"));
  await page.getByRole("button", { name: /reactivate/i }).click();
  await app.arriveHome(page);
});

test("a member who forgot the password is sent an e-mail", async () => {
  const page = await app.visit();
  await page.getByRole("button", { name: "Forgot password?" }).click();
  await page.getByText("we’ll help you set a new password").waitFor();
  // The field of the log-in may still be in the document, so the last one is taken.
  const field = emailField(page).last();
  await field.fill("member");
  await field.press("Enter");
  await page.getByText("Invalid e-mail address").waitFor();
  // The focus is still in the field.
  await page.keyboard.press("End");
  await page.keyboard.type("@demo.example");
  await page.keyboard.press("Enter");
  await page.getByText("It’s on its way!").waitFor();
});

test("a session that was ended leads to the log-in, and the next member sees nothing of it", async () => {
  const { page, email } = await app.visitAs();
  await app.goTo(page, "#/conversation?threadid=105");
  await messageField(page).waitFor();
  // Going back leaves the conversation as a step forward in the history, which the end of this
  // test tries to take.
  await page.goBack();
  await messageField(page).waitFor({ state: "detached" });
  await app.control("session", { email, end: "all" });
  await page.reload();
  await page.getByRole("button", { name: "Log in", exact: true }).waitFor();
  const other = await app.newAccount("empty");
  await app.signIn(page, other);
  await app.arriveHome(page);
  // The new account is empty, so a digit on this tab could only be left from the member before.
  expect(
    await tab(page, /Inbox|Chat/)
      .getByText(/\d/)
      .count(),
  ).toBe(0);
  const place = page.url();
  // A step forward must not lead into the first member's conversation: the address has to be the
  // same as before it.
  await page.goForward();
  await page.waitForURL(place);
});

test("a session that has expired is renewed without a question", async () => {
  const { page, email } = await app.visitAs();
  // Ends only the token, unlike "all" above, so the app can still log in by itself with what it
  // remembers.
  await app.control("session", { email, end: "token" });
  await page.reload();
  await app.waitForCall("auth.loginByRememberToken");
  await app.arriveHome(page);
  expect(await page.getByRole("button", { name: "Log in", exact: true }).count()).toBe(0);
});
