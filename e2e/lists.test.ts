import { eventually } from "./eventually";
import { swipeRow } from "./fingers";
import { appForTests } from "./TestApp";

const app = appForTests();

test("a long list goes on as the member scrolls, and keeps their place behind a profile", async () => {
  const { page } = await app.visitAs("crowd");
  await app.goTo(page, "#/myprofile/about/likes/ilike");
  await page
    .getByRole("button", { name: /, \d\d/ })
    .first()
    .waitFor();
  await page.mouse.move(195, 600);
  const pages = async () =>
    (await app.calls()).filter((method) => method === "Matches.ilike").length;
  while ((await pages()) < 4) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(50);
  }
  const findPlace = () =>
    page.evaluate(() =>
      Math.max(...[...document.querySelectorAll("*")].map(({ scrollTop }) => scrollTop)),
    );
  const place = await findPlace();
  expect(place).toBeGreaterThan(5_000);
  await page.mouse.click(195, 600);
  await page.waitForURL(/matches\/profile/);
  await page.goBack();
  await eventually(async () => expect(await findPlace()).toBe(place));
});

test("a member unblocks another with a swipe, and the count follows", async () => {
  const { page } = await app.visitAs("crowd");
  await app.goTo(page, "#/settings/privacy");
  const blocked = page.getByRole("button", { name: /Blocked users/ });
  const countOf = async () =>
    Number(/(\d+) users? blocked/.exec((await blocked.textContent()) ?? "")?.[1]);
  await page.getByText(/\d+ users blocked/).waitFor();
  const before = await countOf();
  await blocked.click();
  const row = page.getByText(/, \d\d$/).first();
  await row.waitFor();
  await swipeRow(page, row);
  await app.waitForCall("user.unblock");
  await page.getByRole("button", { name: "Back" }).last().click();
  await eventually(async () => expect(await countOf()).toBe(before - 1));
});
