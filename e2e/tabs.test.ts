import type { Page } from "playwright-core";
import { TestApp } from "./TestApp";

const RENEWAL = "auth.loginByRememberToken";

let app: TestApp;

beforeAll(async () => {
  app = await TestApp.start();
});

afterEach(() => app.closePages());

afterAll(() => app?.stop());

/** Another tab of the same browser, where the member is signed in too. */
async function openTabBeside(page: Page, place: string): Promise<Page> {
  const tab = await page.context().newPage();
  await tab.goto(`${app.origin}/${place}`);
  await app.arriveHome(tab);
  return tab;
}

const unread = (page: Page) => page.getByRole("tab", { name: /Inbox|Chat/ }).getByText(/\d/);

test("whoever signs in in one tab is the member of all others", async () => {
  const { page } = await app.visitAs();
  const tab = await openTabBeside(page, "#/search");
  await unread(tab).waitFor();

  const email = await app.newAccount("empty");
  const { lk, rk, auid } = await app.control("link", { email });
  await page.evaluate((hash) => {
    location.hash = hash;
  }, `#/discover?lk=${lk}&rk=${rk}&auid=${auid}`);
  await page
    .getByRole("dialog")
    .getByRole("button", { name: /log ?out|sign ?out/i })
    .click();
  await app.arriveHome(page);

  await tab.waitForURL((url) => !url.hash.includes("search"));
  await app.arriveHome(tab);
  expect(await unread(tab).count()).toBe(0);
  const { userid: fromId } = await app.control("account", { email: "writer@test.example" });
  await app.control("message", { email, fromId, text: "Welcome" });
  await unread(tab).waitFor();
  await unread(page).waitFor();
});

test("a token that ran out is renewed once for all tabs", async () => {
  const { page, email } = await app.visitAs();
  const pages = [page, await openTabBeside(page, "#/search")];
  await app.control("session", { email, end: "token" });
  await Promise.all(
    pages.map((each) => each.evaluate(() => window.dispatchEvent(new Event("online")))),
  );
  await app.waitForCall(RENEWAL);
  await page.waitForTimeout(2000);
  expect((await app.calls()).filter((method) => method === RENEWAL)).toHaveLength(1);
  for (const each of pages) {
    await each.reload();
    await app.arriveHome(each);
  }
});
