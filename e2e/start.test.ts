/*
 * Checks what happens between opening the address and the first usable page: which scripts and
 * pictures are fetched and when, what a second visit takes from the cache, and what shows when the
 * service is retired, wants an update or fails. Much of it is read from the browser's own resource
 * timing, inside the page. Calls to app.control hold, fail or release a method of the service;
 * they come before the visit that should meet them, because the app asks for its configuration as
 * it starts.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { morePatience } from "./morePatience";
import { appForTests, signIn } from "./TestApp";

/**
 * Long enough that a page which doesn't wait for its pictures is seen without them.
 */
const PICTURE_DELAY_MS = 300;

const app = appForTests();

const waitForLogIn = (page: Page) =>
  page.getByRole("button", { name: "Log in", exact: true }).waitFor();

test("the first page appears only when all its pictures are there", async () => {
  const page = await app.visit();
  // The first visit went undelayed, so the page is reloaded below. Playwright turns off the HTTP
  // cache while a route is set, so the reload requests the files again.
  await page.route("**/assets/**", async (route) => {
    await new Promise((resolve) => setTimeout(resolve, PICTURE_DELAY_MS));
    await route.continue();
  });
  await morePatience(page);
  await page.reload();
  // Runs again and again until it returns something truthy. An array is truthy even when empty or
  // when pictures are missing, so the result tells how things stood when the log-in was first seen
  // in front.
  const pictures = await page.waitForFunction(() => {
    // The topmost element at this point must belong to the app; as long as something else covers
    // it, the page doesn't count as shown.
    const inFront = document.elementFromPoint(innerWidth / 2, innerHeight / 3);
    const isLogIn = inFront?.closest("#root") && document.querySelector("#root input");
    const loaded = performance.getEntriesByType("resource").map(({ name }) => name);
    // Collects the paths of pictures set by inline styles: url("/assets/a.png") gives
    // /assets/a.png. Elements without one drop out.
    const grounds = [...document.querySelectorAll<HTMLElement>("#root [style]")]
      .map(({ style }) => /\/assets\/[^"]+/.exec(style.backgroundImage + style.maskImage)?.[0])
      .filter((address) => address !== undefined);
    // A loaded picture gives true, a missing one its own path, so that a failing test names it.
    return isLogIn && grounds.map((path) => loaded.some((name) => name.endsWith(path)) || path);
  });
  const arrived = await pictures.jsonValue();
  // Without this check a page with no pictures would pass, or rather fail with a puzzling message,
  // at the next line.
  expect(arrived).not.toHaveLength(0);
  expect(new Set(arrived)).toEqual(new Set([true]));
});

test("the pictures of the log-in come while the service tells its configuration", async () => {
  // The answer is held back until the release below, so whatever arrives until then can't depend
  // on it.
  await app.control("hold", { method: "auth.getConfig" });
  const page = await app.visit();
  // The time is handed over as an argument, because the function runs in the browser and can't see
  // the variables of the test. A transferSize of 0 means that nothing came over the network.
  const arrivedAfter = (ms: number) =>
    page.evaluate((earliest) => {
      const entries = performance.getEntriesByType("resource") as PerformanceResourceTiming[];
      return entries
        .filter(({ startTime, transferSize }) => startTime > earliest && transferSize > 0)
        .map(({ name }) => name)
        .filter((name) => name.endsWith(".png"));
    }, ms);
  await eventually(async () =>
    expect(await arrivedAfter(0)).toContainEqual(expect.stringContaining("facebook")),
  );
  // Taken from the clock of the page, the same one that startTime counts on.
  const now = await page.evaluate(() => performance.now());
  await app.control("release", { method: "auth.getConfig" });
  await waitForLogIn(page);
  await page.waitForLoadState("networkidle");
  // No picture may be requested after the release: those the log-in needs were all asked for
  // before.
  expect(await arrivedAfter(now)).toEqual([]);
});

test("a second visit loads no script, font or picture again", async () => {
  const first = await app.visit();
  await waitForLogIn(first);
  await first.waitForLoadState("networkidle");
  // A page in the same context shares the cache of the first; a new visit might not.
  const second = await first.context().newPage();
  await second.goto(app.origin);
  await waitForLogIn(second);
  // Calls to the service are left out, as they may be made anew at each visit. For the rest, a
  // size above 0 means that the cache wasn't used.
  const fetched = await second.evaluate(() =>
    (performance.getEntriesByType("resource") as PerformanceResourceTiming[])
      .filter(({ initiatorType }) => initiatorType !== "xmlhttprequest")
      .filter(({ transferSize }) => transferSize > 0)
      .map(({ name }) => name),
  );
  expect(fetched).toEqual([]);
});

/** The scripts that the page fetches ahead, if they were fetched only once. */
const askedAhead = (page: Page) =>
  page.evaluate(() => {
    // Both these names and href are full addresses, so they can be compared as they are. A script
    // fetched twice, or not at all, is dropped from the result and makes the comparison in the
    // tests fail.
    const fetched = performance.getEntriesByType("resource").map(({ name }) => name);
    return [...document.querySelectorAll<HTMLLinkElement>("link[rel=preload][as=script]")]
      .filter(({ href }) => fetched.filter((name) => name === href).length === 1)
      .map(({ href }) => /([^/]+)-\w+\.js$/.exec(href)?.[1]);
  });

test("the page requests its scripts at once, with those for members if one has signed in before", async () => {
  const page = await app.visit();
  await waitForLogIn(page);
  expect(await askedAhead(page)).toEqual(["getAppRoot", "en"]);
  await signIn(page, "member@demo.example");
  await page.getByRole("tab", { name: "Explore" }).waitFor();
  // Only a new start can show that the page now asks for the members' scripts from the beginning.
  await page.reload();
  await page.getByRole("tab", { name: "Explore" }).waitFor();
  expect(await askedAhead(page)).toEqual(["getAppRoot", "en", "browserScreens"]);
});

test("the scripts for members are loaded while a visitor still looks at the log-in", async () => {
  const page = await app.visit();
  await waitForLogIn(page);
  await page.waitForFunction(() =>
    performance.getEntriesByType("resource").some(({ name }) => name.includes("browserScreens")),
  );
});

test("the page in Arabic requests at once the texts for men and those for women", async () => {
  const page = await app.visit();
  // An init script takes effect at the next navigation, hence the reload.
  await page.addInitScript(() => Object.defineProperty(navigator, "language", { value: "ar-EG" }));
  await page.reload();
  await page.getByRole("textbox").first().waitFor();
  // Sorted, since only the set of scripts matters here, not their order.
  expect((await askedAhead(page)).sort()).toEqual(["ar", "ar_f", "getAppRoot"]);
});

test("the app doesn't scroll sideways when a field gets the focus while its page slides in", async () => {
  const page = await app.visit();
  await waitForLogIn(page);
  const moved = await page.locator("#root").evaluate((root) => {
    // Moves the page 32 pixels aside as if it were sliding in, then tries to scroll to it as a
    // browser does for a focused field. A root that can't scroll still reports 0.
    (root.firstElementChild as HTMLElement).style.transform = "translateX(32px)";
    root.scrollLeft = 32;
    return root.scrollLeft;
  });
  expect(moved).toBe(0);
});

test("a retired service shows only its farewell page, at each start", async () => {
  const page = await app.visit({ device: "retired" });
  await page.locator("iframe").waitFor();
  expect(await page.getByRole("button", { name: "Log in", exact: true }).count()).toBe(0);
  await page.reload();
  await page.locator("iframe").waitFor();
  // Also fulfilled when the element isn't in the document at all.
  await page.locator("#start").waitFor({ state: "hidden" });
});

test("no link gets past a forced update", async () => {
  const page = await app.visit({ device: "forced-update" });
  await page.getByRole("button", { name: "Update now" }).waitFor();
  await app.goTo(page, "#/login");
  // There is no event to wait for when nothing should happen, so the link gets a second to do its
  // harm.
  await page.waitForTimeout(1000);
  expect(await page.getByRole("button", { name: "Update now" }).isVisible()).toBe(true);
  expect(await page.getByRole("textbox").count()).toBe(0);
});

test("a member can put off an update that is only offered", async () => {
  const page = await app.visit({ device: "offered-update" });
  await page.getByRole("button", { name: /do this later/i }).click();
  await waitForLogIn(page);
});

test("a failure of the service at the start is shown, and the member can try again", async () => {
  await app.control("fail", {
    method: "auth.getConfig",
    failure: { kind: "brokenJson" },
    times: 8,
  });
  const page = await app.visit();
  const retry = page.getByRole("button", { name: "Try again" });
  await retry.waitFor();
  // The size of a small phone that lies on its side.
  await page.setViewportSize({ width: 568, height: 320 });
  await eventually(async () => {
    // boundingBox gives null for a view that isn't visible; a missing message then fails the
    // check, and eventually tries again. With a logo at 20 that is 60 high, the message must start
    // below 80.
    const [logo, message] = await Promise.all(
      [page.getByAltText("Vandu"), page.getByRole("alert")].map((view) => view.boundingBox()),
    );
    expect(message?.y).toBeGreaterThan((logo?.y ?? 0) + (logo?.height ?? 0));
  });
  // Clears the failures that haven't been used up, so the next attempt gets a proper answer.
  await app.control("reset", {});
  await retry.click();
  await waitForLogIn(page);
});

test("a failure of the statistics keeps nobody out", async () => {
  await app.control("fail", {
    method: "stats.log",
    failure: { kind: "code", code: 400 },
    times: 9,
  });
  const page = await app.visit();
  await waitForLogIn(page);
});
