// How fast the app starts, compared with the smallest page that the same toolchain can make.
import { gzipSync } from "node:zlib";
import type { Browser, BrowserContext, Response } from "playwright-core";
import { type RunningService, startService } from "../service/startService";
import { buildBarePage } from "./buildBarePage";
import { launchBrowser, newPhone, signIn } from "./TestApp";

const VISITS = 7;
const MOST_VISITS = 40;
const MOST_FIRST_PAINT = 2;
const MOST_LOG_IN = 4;
const MOST_SCRIPT_KB = 350;

interface Start {
  paintMs: number;
  usableMs: number;
  scriptKb: number;
}

let browser: Browser;
let app: RunningService;
let bare: RunningService;

beforeAll(async () => {
  app = await startService({ port: 0, quiet: true });
  bare = await startService({ port: 0, quiet: true, build: await buildBarePage() });
  browser = await launchBrowser();
});

afterAll(async () => {
  await browser?.close();
  await Promise.all([app?.stop(), bare?.stop()]);
});

/** Opens a page until everything that is awaited can be seen. */
async function visit(
  { port }: RunningService,
  awaited: string[],
  context: BrowserContext,
): Promise<Start> {
  const page = await context.newPage();
  const scripts: Promise<number>[] = [];
  const weigh = (response: Response) => {
    if (response.request().resourceType() === "script") {
      scripts.push(response.body().then((body) => gzipSync(body).length));
    }
  };
  page.on("response", weigh);
  await page.goto(`http://127.0.0.1:${port}/`, { waitUntil: "commit" });
  const usable = await page.waitForFunction(
    (selectors) =>
      selectors.every((selector) => document.querySelector(selector)) && performance.now(),
    awaited,
  );
  // Scripts that come later don't count: nobody waits for them.
  page.off("response", weigh);
  const usableMs = (await usable.jsonValue()) as number;
  const sizes = await Promise.all(scripts);
  const paint = await page.waitForFunction(
    () => performance.getEntriesByName("first-contentful-paint")[0]?.startTime,
  );
  const paintMs = (await paint.jsonValue()) as number;
  await page.close();
  return { paintMs, usableMs, scriptKb: sizes.reduce((sum, size) => sum + size, 0) / 1024 };
}

async function visitFirst(service: RunningService, awaited: string[]): Promise<Start> {
  const phone = await newPhone(browser);
  const start = await visit(service, awaited, phone);
  await phone.close();
  return start;
}

/** A phone on which a member is signed in. */
async function memberPhone({ port }: RunningService): Promise<BrowserContext> {
  const phone = await newPhone(browser);
  const page = await phone.newPage();
  await page.goto(`http://127.0.0.1:${port}/`);
  await signIn(page, "member@demo.example");
  await page.getByRole("tab", { name: "Explore" }).waitFor();
  await page.close();
  return phone;
}

/** The best of several visits counts: a busy machine can only make a visit slower. */
function best(starts: Start[]): Start {
  const least = (read: (start: Start) => number) => Math.min(...starts.map(read));
  return {
    paintMs: least(({ paintMs }) => paintMs),
    usableMs: least(({ usableMs }) => usableMs),
    scriptKb: least(({ scriptKb }) => scriptKb),
  };
}

/** From the address to the first page behind the log-in, for a member who comes back. */
async function visitsOfMember(): Promise<Start[]> {
  const phone = await memberPhone(app);
  const starts: Start[] = [];
  while (starts.length < VISITS) {
    starts.push(await visit(app, ["[role=tab][aria-selected=true]"], phone));
  }
  await phone.close();
  return starts;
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
    bareStarts.push(await visitFirst(bare, ["#root div"]));
    appStarts.push(await visitFirst(app, ["input[type=email]", "input[type=password]"]));
  }
  const start = best(appStarts);
  process.stdout.write(lineOf("bare page", best(bareStarts)) + lineOf("the app", start));
  process.stdout.write(lineOf("a member", best(await visitsOfMember())));

  expect(firstPaint()).toBeLessThanOrEqual(MOST_FIRST_PAINT);
  expect(logIn()).toBeLessThanOrEqual(MOST_LOG_IN);
  expect(start.scriptKb).toBeLessThanOrEqual(MOST_SCRIPT_KB);
});
