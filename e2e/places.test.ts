/*
 * Checks that links, keys for signing in, reloads and lost connections leave the member on the
 * right page. Links are opened in a signed-in app or in a fresh visit, and the control calls of
 * the service make accounts, keys, messages and delays for them. The tests in the second half
 * switch the network of a whole browser context off and on, which concerns each page opened in it.
 * What the app did is read from the address, the visible roles and the list of calls at the
 * service.
 */
import { eventually } from "./eventually";
import { appForTests } from "./TestApp";

const app = appForTests();

test('a link opens its page, and "back" leads to the page above it in the settings', async () => {
  const { page } = await app.visitAs();
  await page.getByRole("tab", { name: /Search/ }).click();
  await page.waitForURL(/#\/search/);
  await app.goTo(page, "#/settings/messages/hireply");
  await page.waitForURL(/hireply/);
  // The member came from the search, but "back" must lead up in the settings. The end of the
  // pattern matters: without it, the address of the page just left would match too.
  await page.goBack();
  await page.waitForURL(/#\/settings\/messages$/);
});

test("the keys in a link disappear from the address and the history at once, and work only once", async () => {
  const email = await app.newAccount();
  const { lk, rk, auid } = await app.control("link", { email });
  const place = `#/discover?lk=${lk}&rk=${rk}&auid=${auid}`;
  const page = await app.visit({ place });
  await app.arriveHome(page);
  expect(page.url()).not.toContain(String(lk));
  // There may be nothing to go back to, and that failure is of no interest: in either case the key
  // must not reappear.
  await page.goBack().catch(() => null);
  expect(page.url()).not.toContain(String(lk));

  // The same keys a second time lead to the log-in, since the first visit has used them up.
  const second = await app.visit({ place });
  await second.getByRole("button", { name: "Log in", exact: true }).waitFor();
});

test("a reload while a link signs the member in still leads to the link's page", async () => {
  const { lk, rk, auid } = await app.control("link", { email: await app.newAccount() });
  // The delay has to be arranged before the visit. It stretches the sign-in, so that the reload
  // falls into the middle of it.
  await app.control("hold", { method: "auth.getStartPage" });
  const page = await app.visit({ place: `#/search?lk=${lk}&rk=${rk}&auid=${auid}` });
  await app.control("held", { method: "auth.getStartPage" });
  await page.reload();
  await page.getByRole("tab", { name: /Search/, selected: true }).waitFor();
});

test("a link with the keys of another account asks the member before it signs them out", async () => {
  const { page } = await app.visitAs();
  const other = await app.newAccount("friend");
  const { lk, rk, auid } = await app.control("link", { email: other });
  // Signing in for this test has made calls too. Only those after this number can show whether the
  // link used its keys.
  const callsBefore = (await app.calls()).length;
  await app.goTo(page, `#/search?lk=${lk}&rk=${rk}&auid=${auid}`);
  const dialog = page.getByRole("dialog");
  await dialog.waitFor();
  expect(page.url()).not.toContain(String(lk));
  await dialog.getByRole("button", { name: /cancel/i }).click();
  await page.waitForURL(/#\/search/);
  expect((await app.calls()).slice(callsBefore)).not.toContain("auth.loginByAutoLoginToken");
});

test("a member who starts the app with the keys of another account gets there if they agree", async () => {
  const { page } = await app.visitAs("empty");
  const { lk, rk, auid } = await app.control("link", { email: await app.newAccount() });
  // A new page in the same context shares its storage, so the app starts there with the first
  // member signed in.
  const started = await page.context().newPage();
  await started.goto(`${app.origin}/#/search?lk=${lk}&rk=${rk}&auid=${auid}`);
  await started.getByRole("dialog").getByRole("button", { name: "Sign out" }).click();
  await started.getByRole("tab", { name: /Search/, selected: true }).waitFor();
});

test("a notice tells that the connection is lost, and new messages arrive when it is back", async () => {
  const { page, email } = await app.visitAs();
  const inbox = page.getByRole("tab", { name: /Inbox|Chat/ });
  // The number has to be there before the text is remembered. Otherwise its first appearance would
  // pass for the arrival of the new message.
  await inbox.getByText(/\d/).waitFor();
  const before = await inbox.textContent();
  await page.context().setOffline(true);
  // Both roles may be on the page at once, and waiting for more than one element is an error in
  // Playwright, hence the first.
  await page.getByRole("status").or(page.getByRole("alert")).first().waitFor();
  await page.context().setOffline(false);
  const { userid } = await app.control("account", { email: "writer@test.example" });
  await app.control("message", { email, fromId: userid, text: "Are you back?" });
  await eventually(async () => expect(await inbox.textContent()).not.toBe(before));
});

test("pages and half-written texts stay as they are while the connection goes and comes back", async () => {
  const { page: live } = await app.visitAs("live-ornu");
  // The three pages belong to one context, so they lose the connection together.
  const phone = live.context();
  const open = async (link: string) => {
    const page = await phone.newPage();
    await page.goto(`${app.origin}/${link}`);
    return page;
  };
  await live.getByRole("tab", { name: /Live/ }).click();
  await live.frameLocator("iframe").getByRole("heading", { name: "Live" }).waitFor();
  // If the address of the frame changed, its page would be loaded anew and lose its state. It is
  // compared once the connection is back.
  const address = await live.locator("iframe").getAttribute("src");
  const inbox = await open("#/inbox");
  await inbox.getByRole("button", { name: "Search contacts" }).click();
  const search = inbox.getByRole("textbox", { name: "Search contacts" });
  await search.fill("em");
  const settings = await open("#/settings/messages/hireply");
  const reply = settings.getByRole("textbox", { name: "Reply to ‘Hi’" });
  await reply.fill("Hello! How was");

  for (const isOffline of [true, false]) {
    await phone.setOffline(isOffline);
    for (const page of [live, inbox, settings]) {
      const notice = page.getByRole("alert").filter({ hasText: "You’re offline" });
      await notice.waitFor({ state: isOffline ? "visible" : "detached" });
    }
  }
  expect(await live.locator("iframe").getAttribute("src")).toBe(address);
  expect(await search.inputValue()).toBe("em");
  // The reply is saved once, when the member leaves the page.
  await reply.pressSequentially(" your day?");
  await settings.getByRole("button", { name: "Back" }).click();
  await app.waitForCall("Settings.saveHiReply");
  const saves = (await app.calls()).filter((method) => method === "Settings.saveHiReply");
  expect(saves).toHaveLength(1);
});

test("a page whose script can't be loaded can be closed, and opens when the connection is back", async () => {
  const page = await app.visit();
  const link = page.getByRole("button", { name: "Forgot password?" });
  await link.waitFor();
  await page.context().setOffline(true);
  await link.click();
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await page.getByRole("button", { name: "Back" }).click();
  // Opened a second time while still offline, the page has to offer the same again. After that, it
  // has to load without any press once the connection returns.
  await link.click();
  await page.getByRole("button", { name: "Try again" }).waitFor();
  await page.context().setOffline(false);
  await page.getByText("Enter your e-mail").waitFor();
});

test("icons that couldn't be loaded appear when the connection is back", async () => {
  const { page } = await app.visitAs();
  await page.context().setOffline(true);
  await app.goTo(page, "#/settings/account");
  const arrow = page.getByRole("button", { name: "Back" });
  await page.getByRole("heading", { name: "Account" }).waitFor();
  // An icon has no text to look for, so the button is compared with its own picture taken offline:
  // any difference in the image counts as the icon appearing.
  const without = await arrow.screenshot();
  await page.context().setOffline(false);
  await eventually(async () => expect((await arrow.screenshot()).equals(without)).toBe(false));
});

test('"Try again" loads the new release if the files of the open one are gone', async () => {
  const { page } = await app.visitAs();
  // Stands for the release that is open. The listener is added after the app has loaded, so that
  // first load doesn't count; the next navigation sets this to false for good, and from then on
  // the scripts are served again.
  let isOldPage = true;
  page.on("request", (request) => {
    isOldPage &&= !request.isNavigationRequest();
  });
  await page.route("**/_expo/static/**", (route) =>
    isOldPage ? route.fulfill({ status: 404 }) : route.continue(),
  );
  await app.goTo(page, "#/terms");
  await page.getByRole("button", { name: "Try again" }).click();
  await page.getByRole("heading", { name: "Terms & Conditions" }).waitFor();
  // The heading alone could also come from a mere second attempt at the script. This shows that
  // the page itself was loaded anew.
  expect(isOldPage).toBe(false);
});
