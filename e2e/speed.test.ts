// How fast the app starts, side by side with the least that the same toolchain can show.
import { execFile } from "node:child_process";
import { join } from "node:path";
import { promisify } from "node:util";
import { gzipSync } from "node:zlib";
import type { Browser } from "playwright-core";
import { type RunningService, startService } from "../service/startService";
import { launchBrowser, newPhone } from "./TestApp";

const VISITS = 7;
const MOST_VISITS = 40;
const MOST_FIRST_PAINT = 2;
const MOST_LOG_IN = 4;
const MOST_SCRIPT_KB = 450;

const ROOT = join(__dirname, "..");
const BARE_BUILD = join(ROOT, ".cache", "bare-page");

interface Start {
  paintMs: number;
  usableMs: number;
  scriptKb: number;
}

let browser: Browser;
let app: RunningService;
let bare: RunningService;

beforeAll(async () => {
  await promisify(execFile)(
    join(ROOT, "node_modules", ".bin", "expo"),
    ["export", "--platform", "web", "--output-dir", BARE_BUILD],
    {
      cwd: join(__dirname, "barePage"),
      env: { ...process.env, CI: "1", EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1" },
    },
  );
  app = await startService({ port: 0, quiet: true });
  bare = await startService({ port: 0, quiet: true, build: BARE_BUILD });
  browser = await launchBrowser();
});

afterAll(async () => {
  await browser?.close();
  await Promise.all([app?.stop(), bare?.stop()]);
});

/** Opens a page as somebody who was never there, until everything that is awaited can be seen. */
async function visit({ port }: RunningService, awaited: string[]): Promise<Start> {
  const context = await newPhone(browser);
  const page = await context.newPage();
  const scripts: Promise<number>[] = [];
  page.on("response", (response) => {
    if (response.request().resourceType() !== "script") {
      return;
    }
    scripts.push(response.body().then((body) => gzipSync(body).length));
  });
  await page.goto(`http://127.0.0.1:${port}/`, { waitUntil: "commit" });
  const usable = await page.waitForFunction(
    (selectors) =>
      selectors.every((selector) => document.querySelector(selector)) && performance.now(),
    awaited,
  );
  const usableMs = (await usable.jsonValue()) as number;
  const sizes = await Promise.all(scripts);
  const paint = await page.waitForFunction(
    () => performance.getEntriesByName("first-contentful-paint")[0]?.startTime,
  );
  const paintMs = (await paint.jsonValue()) as number;
  await context.close();
  return { paintMs, usableMs, scriptKb: sizes.reduce((sum, size) => sum + size, 0) / 1024 };
}

/** The best of several visits: all that a busy machine can do is make one slower. */
function best(starts: Start[]): Start {
  const least = (read: (start: Start) => number) => Math.min(...starts.map(read));
  return {
    paintMs: least(({ paintMs }) => paintMs),
    usableMs: least(({ usableMs }) => usableMs),
    scriptKb: least(({ scriptKb }) => scriptKb),
  };
}

const lineOf = (name: string, start: Start) =>
  [
    name.padEnd(10),
    `first paint ${Math.round(start.paintMs)} ms`,
    `usable ${Math.round(start.usableMs)} ms`,
    `script ${Math.round(start.scriptKb)} KB gzipped\n`,
  ].join("  ");

test("the app starts nearly as fast as a bare page", async () => {
  const appStarts: Start[] = [];
  const bareStarts: Start[] = [];
  const slownessOf = (read: (start: Start) => number) =>
    read(best(appStarts)) / read(best(bareStarts));
  const firstPaint = () => slownessOf(({ paintMs }) => paintMs);
  const logIn = () => slownessOf(({ usableMs }) => usableMs);
  const isFast = () => firstPaint() <= MOST_FIRST_PAINT && logIn() <= MOST_LOG_IN;

  // Whatever else the machine does can spoil a few visits, but not all of many.
  while (appStarts.length < VISITS || (appStarts.length < MOST_VISITS && !isFast())) {
    bareStarts.push(await visit(bare, ["#root div"]));
    appStarts.push(await visit(app, ["input[type=email]", "input[type=password]"]));
  }
  const start = best(appStarts);
  process.stdout.write(lineOf("bare page", best(bareStarts)) + lineOf("the app", start));

  expect(firstPaint()).toBeLessThanOrEqual(MOST_FIRST_PAINT);
  expect(logIn()).toBeLessThanOrEqual(MOST_LOG_IN);
  expect(start.scriptKb).toBeLessThanOrEqual(MOST_SCRIPT_KB);
});
