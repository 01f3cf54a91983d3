/*
 * Checks three popups: an offer to buy again, the news that the service closes, and the move to
 * Qel. Each test visits as an account prepared for its case, waits for the dialog by its name and
 * answers it by its buttons.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { expectNotice } from "./notices";
import { appForTests } from "./TestApp";

const app = appForTests();

const dialog = (page: Page, name: RegExp) => page.getByRole("dialog", { name });
/**
 * Looks only inside dialogs, so a button of the same name on the page behind is never hit.
 */
const press = (page: Page, name: string) =>
  page.getByRole("dialog").getByRole("button", { name, exact: true }).click();

test("an offer to buy something again is shown only once, and takes one press", async () => {
  const { page } = await app.visitAs("alert-respending-boost");
  await dialog(page, /got a Boost/).waitFor();
  const again = page.getByRole("button", { name: "BOOST AGAIN" });
  await eventually(async () => {
    // A press is ignored until a member can have read the
    // offer. After one that counts, the button is gone.
    await again.click({ timeout: 1_000 }).catch(() => {});
    // This wait alone decides whether a round succeeds. If an earlier press counted but the dialog
    // came late, the next click fails quietly and the dialog is still found.
    await dialog(page, /Here we go/).waitFor({ timeout: 1_000 });
  });
  await press(page, "OK");
  // Reloading before this call could bring the offer back.
  await app.waitForCall("settings.markPromoAsRead");
  await page.reload();
  await app.arriveHome(page);
  // The popup comes after whatever else the member has to know.
  await expectNotice(page, /\d/);
  // `count` doesn't wait, so a zero tells something only after the notice above.
  expect(await dialog(page, /got a Boost/).count()).toBe(0);
  expect(app.faults).toEqual([]);
});

test("members are told that the service closes, and can open the one that takes its place", async () => {
  const { page } = await app.visitAs("sunset");
  await dialog(page, /will close/).waitFor();
  await page.keyboard.press("Escape");
  await press(page, "CONTINUE");
  // Listening starts before the press, or the new window could open unnoticed.
  const [home] = await Promise.all([page.waitForEvent("popup"), press(page, "TRY ORNU")]);
  expect(home.url()).toMatch(/\/xsell\?v=1&campaign=11&source=5$/);
});

test("members who agree to move to Qel see confetti, and the colours of Qel", async () => {
  const { page } = await app.visitAs("qel");
  // The dialog hides the tabs from those who hear the screen.
  const tab = page.getByRole("tab", { name: "Explore", includeHidden: true });
  // Joins the backgrounds of all elements in the tab, so a change in one of them is enough to
  // differ.
  const colors = () =>
    tab
      .locator("*")
      .evaluateAll((parts) => parts.map((part) => getComputedStyle(part).backgroundColor).join());
  const before = await colors();
  await dialog(page, /joins Quellora/).waitFor();
  const confetti = page.locator("svg[preserveAspectRatio='xMidYMid slice']");
  await confetti.waitFor();
  await press(page, "YES, TRY QUELLORA");
  await press(page, "USE MY VANDU DATA");
  await confetti.waitFor({ state: "detached" });
  expect(await colors()).not.toBe(before);
  expect(app.faults).toEqual([]);
});
