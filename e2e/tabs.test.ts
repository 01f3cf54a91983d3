/*
 * Checks that tabs of one browser share one session. Each test opens a second tab in the browser
 * context of the first, so that both have the same cookies and storage. It then signs in through
 * one tab, or ends the token, and looks at what this does to both.
 */
import type { Page } from "playwright-core";
import { appForTests } from "./TestApp";

const RENEWAL = "auth.loginByRememberToken";
const LATE_MS = 2000;

const app = appForTests();

/** Another tab of the same browser, where the member is signed in too. */
async function openTabBeside(page: Page): Promise<Page> {
  const tab = await page.context().newPage();
  await tab.goto(`${app.origin}/#/search`);
  await app.arriveHome(tab);
  return tab;
}

/**
 * Finds a digit in the label of the inbox tab. It tells the two members apart: "member" has such a
 * number, "empty" has none.
 */
const unread = (page: Page) => page.getByRole("tab", { name: /Inbox|Chat/ }).getByText(/\d/);

async function becomeAnotherMember(page: Page, scenario: string): Promise<void> {
  const { lk, rk, auid } = await app.control("link", { email: await app.newAccount(scenario) });
  await app.goTo(page, `#/discover?lk=${lk}&rk=${rk}&auid=${auid}`);
  await page.getByRole("dialog").getByRole("button", { name: "Sign out" }).click();
}

test("a sign-in in one tab changes the member in all tabs", async () => {
  const { page } = await app.visitAs("empty");
  const tab = await openTabBeside(page);
  await becomeAnotherMember(page, "member");
  await unread(tab).waitFor();
  // The tab was opened at #/search, so it must have left that page.
  expect(tab.url()).not.toContain("search");

  await unread(page).waitFor();
  await becomeAnotherMember(page, "empty");
  await unread(tab).waitFor({ state: "detached" });
  await app.arriveHome(tab);
  expect(await unread(tab).count()).toBe(0);
});

test("a sign-in in one tab also lets in the tabs that show the log-in", async () => {
  const page = await app.visit();
  const tab = await page.context().newPage();
  await tab.goto(app.origin);
  await tab.getByRole("button", { name: "Log in", exact: true }).waitFor();
  await app.signIn(page, await app.newAccount());
  await app.arriveHome(tab);
});

test("an expired token is renewed only once for all tabs", async () => {
  const { page, email } = await app.visitAs();
  const pages = [page, await openTabBeside(page)];
  await app.control("session", { email, end: "token" });
  await Promise.all(
    pages.map((each) => each.evaluate(() => window.dispatchEvent(new Event("online")))),
  );
  await app.waitForCall(RENEWAL);
  // The wait above ends with the first renewal. A second one from the other tab may come a little
  // later, and counting at once would miss it.
  await page.waitForTimeout(LATE_MS);
  expect((await app.calls()).filter((method) => method === RENEWAL)).toHaveLength(1);
});
