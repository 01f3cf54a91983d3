/*
 * Checks in a real browser whether the app can be used with screen readers, by keyboard and with
 * the system's colours. The first two tests lead a single page through a list of links, run
 * axe-core on each page and on the dialog it may open, and collect the faults, so that one run
 * reports them all. The other two follow the focus from page to page, and compare screenshots to
 * see whether icons are really painted.
 */
import { readFileSync } from "node:fs";
import type { AxeResults } from "axe-core";
import type { Frame, Locator, Page } from "playwright-core";
import { eventually } from "./eventually";
import { expectFocus } from "./expectFocus";
import { appForTests } from "./TestApp";

/**
 * Read as text, since it has to run inside the page and not in Node.
 */
const AXE = readFileSync(require.resolve("axe-core/axe.min.js"), "utf8");

/** Rules of the checker that don't fit here. */
const LEFT_OUT = [
  // The theme gives the colours.
  "color-contrast",
  "link-in-text-block",
  // This rule expects a page with a main part and others around it.
  "region",
  // The name of a row also describes its pictures, so it differs from the row's text.
  "label-content-name-mismatch",
];

/**
 * Has to be called while the file loads, because it registers the hooks that start the service and
 * the browser. The tests share both, but each opens its own page.
 */
const app = appForTests();

/** Each fault of what is shown, with the first element that has it. */
async function findFaults(shown: Page | Frame, place: string): Promise<string[]> {
  // Nothing may be loading any more.
  await eventually(async () => expect(await shown.getByRole("progressbar").count()).toBe(0));
  // Defines `axe` in the window of what is shown. A frame has a window of its own, so it needs the
  // script as well.
  await shown.evaluate(AXE);
  // This function runs in the browser, where nothing of this file exists. The rules must therefore
  // be passed as an argument, and `import` may only name a type.
  const { violations } = await shown.evaluate((rules): Promise<AxeResults> => {
    const { axe } = window as unknown as { axe: typeof import("axe-core") };
    // Turns a name such as "region" into the pair from which the options get `region: { enabled:
    // false }`.
    const left = rules.map((rule) => [rule, { enabled: false }]);
    return axe.run({
      rules: Object.fromEntries(left),
      iframes: false,
      resultTypes: ["violations"],
    });
  }, LEFT_OUT);
  // One line for each broken rule, however many elements break it, so further elements may show up
  // once the first is mended.
  return violations.map(({ id, nodes }) => `${place}: ${id}: ${nodes[0]?.html}`);
}

/**
 * Taken from Playwright's own signature, so a misspelt role doesn't compile.
 */
type Role = Parameters<Page["getByRole"]>[0];

interface Sight {
  readonly link: string;
  /** Something that shows that the page is there. */
  readonly shows: readonly [role: Role, name: string | RegExp];
  /** A button that opens a dialog or menu, which is checked, too. */
  readonly opens?: string | RegExp;
}

/**
 * Visits the sights in their order on the same page, without loading it again, so each begins with
 * whatever the earlier ones have left behind.
 */
async function findFaultsOf(page: Page, sights: readonly Sight[]): Promise<string[]> {
  const faults: string[] = [];
  for (const { link, shows, opens } of sights) {
    await app.goTo(page, link);
    const [role, name] = shows;
    // Several elements may match, and Playwright refuses to wait for a locator that finds more
    // than one.
    await page.getByRole(role, { name }).first().waitFor();
    faults.push(...(await findFaults(page, link)));
    if (opens) {
      await page.getByRole("button", { name: opens }).first().click();
      await page.getByRole("dialog").waitFor();
      // The label tells the dialog from its page: "#/myprofile, About me" is the dialog,
      // "#/myprofile" the page alone.
      faults.push(...(await findFaults(page, `${link}, ${opens}`)));
      await page.keyboard.press("Escape");
      // The dialog must have left the document before the next link, or its faults would be
      // reported for that page, too. A dialog that ignores Escape makes the test fail here.
      await page.getByRole("dialog").waitFor({ state: "detached" });
    }
  }
  return faults;
}

test("the pages before the log-in pass the accessibility check", async () => {
  const page = await app.visit();
  const faults = await findFaultsOf(page, [
    { link: "#/login", shows: ["button", "Log in"] },
    { link: "#/signup", shows: ["tab", /^Sign up/] },
    { link: "#/forgotpassword", shows: ["heading", "Forgot password?"] },
    { link: "#/signup/emailstep", shows: ["heading", "Email Required"] },
    { link: "#/signup/stepone", shows: ["heading", "Your profile 1/2"] },
    { link: "#/signup/verification/phonenumber", shows: ["textbox", "Phone verification"] },
    { link: "#/signup/verification/country", shows: ["radio", /Netherlands/] },
    { link: "#/livemeconfirm", shows: ["heading", "Vandu Live Streaming"] },
  ]);
  // Comparing with an empty list, and not just its length, makes a failure print every fault.
  expect(faults).toEqual([]);
});

test("the members' pages, menus and dialogs pass the accessibility check", async () => {
  const { page } = await app.visitAs("vip");
  // A hint for new members covers the first story.
  await page.getByText("LET'S GO").click();
  const faults = await findFaultsOf(page, [
    { link: "#/discover", shows: ["button", "Like"] },
    { link: "#/search", shows: ["button", /Match/] },
    { link: "#/search/options", shows: ["heading", "Search options"], opens: /^I’m here to/ },
    { link: "#/matches/profile?userid=204", shows: ["button", "Like"] },
    { link: "#/matches/profile/photos?userid=204", shows: ["button", "Close"], opens: "More" },
    { link: "#/myprofile", shows: ["button", "COMPLETE YOUR PROFILE"], opens: "About me" },
    { link: "#/myprofile/details", shows: ["button", /^Film/], opens: /^Smoking/ },
    { link: "#/myprofile/qa", shows: ["button", "Skip"], opens: "All answers" },
    { link: "#/qa/answer?questionId=501", shows: ["switch", "Answer privately"] },
    { link: "#/matches/profile/qa?userid=105", shows: ["button", "COMMENT"], opens: "COMMENT" },
    { link: "#/myprofile/about/photos", shows: ["button", "Close"], opens: "More" },
    { link: "#/inbox", shows: ["button", /Unread/] },
    { link: "#/discover/likesyou", shows: ["button", /Likes you/] },
    { link: "#/notificationcenter/activity", shows: ["button", /Likes your photo/] },
    { link: "#/matches", shows: ["heading", "New matches"] },
    { link: "#/conversation?threadid=105", shows: ["textbox", "Type message"], opens: "More" },
    { link: "#/report?userId=105", shows: ["radio", "Other"] },
    { link: "#/explore/photopicker", shows: ["tab", "Vandu"] },
    { link: "#/myprofile/about/settings", shows: ["button", "Account"], opens: "Rate the app" },
    { link: "#/settings/account/status", shows: ["radio", "Hidden"] },
    { link: "#/changepassword?email=&code=", shows: ["heading", "Password"] },
    { link: "#/settings/messages/hireply", shows: ["switch", "Reply to ‘Hi’"] },
    { link: "#/settings/credits/topup", shows: ["switch", "Automatic top-up"] },
    { link: "#/settings/paymentmethod", shows: ["button", "Remove, Visa"], opens: "Remove, Visa" },
    { link: "#/settings/feedback", shows: ["textbox", "Your feedback"] },
    { link: "#/settings/privacy", shows: ["button", /^Blocked users/] },
    { link: "#/settings/privacy/blockedusers", shows: ["heading", "Blocked users"] },
    { link: "#/paywall", shows: ["heading", "Vandu Premium"] },
  ]);
  // The paywall is the last link above, so it is still open here. The checker was told to skip
  // frames, which is why the shop inside gets a check of its own.
  const shop = await (await page.waitForSelector('iframe[src*="/paywall?"]')).contentFrame();
  await shop?.getByRole("button", { name: /^Pay/ }).waitFor();
  // A frame that can't be reached counts as a fault, since the check would otherwise pass without
  // having seen anything.
  faults.push(...(shop ? await findFaults(shop, "what the paywall sells") : ["no paywall"]));
  expect(faults).toEqual([]);
});

test("the focus follows the member to the next page, and stays on a page whose button has gone", async () => {
  const { page } = await app.visitAs();
  const place = (name: string) => page.getByRole("region", { name });
  await expectFocus(place("Explore"));
  await app.goTo(page, "#/myprofile");
  // Pressing a key focuses the button first, so the focus is on something that the next page
  // covers or removes.
  await page.getByRole("button", { name: /^Likes/ }).press("Enter");
  await expectFocus(place("Activity"));
  await app.goTo(page, "#/inbox");
  // The button disappears with what it dismisses. The focus must then move to the page's region,
  // or a keyboard user would have to start from the top again.
  await page.getByRole("button", { name: "Dismiss" }).press("Enter");
  await expectFocus(place("Inbox"));
});

test("icons and the chosen option can be seen when the system sets the colours", async () => {
  const { page } = await app.visitAs();
  // In this mode the browser replaces the page's colours with those of the system, and marks that
  // consist only of a background colour can vanish.
  await page.emulateMedia({ forcedColors: "active" });
  await app.goTo(page, "#/report?userId=105");
  const reason = page.getByRole("radio", { name: "Other" });
  await reason.click();
  // Takes a picture of the view, hides the mark and takes another: if they differ, the mark was
  // visible. Hiding by `visibility` keeps the layout, so nothing else moves. The mark stays hidden
  // afterwards, so each can be checked only once, and the view must not change by itself between
  // the pictures.
  const isDrawn = async (view: Locator, mark: Locator) => {
    const drawn = await view.screenshot();
    await mark.evaluate((element: HTMLElement) => {
      element.style.visibility = "hidden";
    });
    return !drawn.equals(await view.screenshot());
  };
  const hasIcon = (view: Locator) => isDrawn(view, view.locator("[data-tinted]").first());
  // The selector finds the first innermost `div`, one without elements inside, which is the mark
  // within the chosen option.
  expect(await isDrawn(reason, reason.locator("div:not(:has(*))").first())).toBe(true);
  expect(await hasIcon(page.getByRole("button", { name: "Back" }))).toBe(true);
  await app.goTo(page, "#/conversation?threadid=105");
  expect(await hasIcon(page.getByRole("button", { name: /^Favou?rites/ }))).toBe(true);
  await app.goTo(page, "#/inbox");
  expect(await hasIcon(page.getByRole("tab", { name: "Search" }))).toBe(true);
});
