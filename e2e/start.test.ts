import { appForTests } from "./TestApp";

const app = appForTests();

test("a retired service shows its page and nothing else", async () => {
  const page = await app.visit({ device: "retired" });
  await page.locator("iframe").waitFor();
  expect(await page.getByRole("button", { name: "Log in", exact: true }).count()).toBe(0);
});

test("a forced update can't be passed by a link", async () => {
  const page = await app.visit({ device: "forced-update" });
  await page.getByRole("button", { name: "Update now" }).waitFor();
  await page.evaluate(() => {
    location.hash = "#/login";
  });
  await page.waitForTimeout(1000);
  expect(await page.getByRole("button", { name: "Update now" }).isVisible()).toBe(true);
  expect(await page.getByRole("textbox").count()).toBe(0);
});

test("an offered update may wait", async () => {
  const page = await app.visit({ device: "offered-update" });
  await page.getByRole("button", { name: /do this later/i }).click();
  await page.getByRole("button", { name: "Log in", exact: true }).waitFor();
});

test("a service in trouble is told, and a second try works", async () => {
  await app.control("fail", {
    method: "auth.getConfig",
    failure: { kind: "brokenJson" },
    times: 8,
  });
  const page = await app.visit();
  const retry = page.getByRole("button", { name: "Try again" });
  await retry.waitFor();
  await app.control("reset", {});
  await retry.click();
  await page.getByRole("button", { name: "Log in", exact: true }).waitFor();
});

test("statistics that fail keep nobody out", async () => {
  await app.control("fail", {
    method: "stats.log",
    failure: { kind: "code", code: 400 },
    times: 9,
  });
  const page = await app.visit();
  await page.getByRole("button", { name: "Log in", exact: true }).waitFor();
});
