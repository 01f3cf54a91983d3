import { type Browser, chromium, type Page } from "playwright-core";
import { type RunningService, startService } from "../service/startService";

const LEAST_TARGET = 44;

let service: RunningService;
let browser: Browser;
let page: Page;
let faults: string[];

beforeAll(async () => {
  service = await startService({ port: 0, buildType: "debug", quiet: true });
  browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? "chromium" });
});

afterAll(async () => {
  await browser?.close();
  await service?.stop();
});

beforeEach(async () => {
  page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  faults = [];
  page.on("pageerror", (error) => faults.push(error.message));
  page.on("console", (message) => {
    if (message.type() === "error") {
      faults.push(message.text());
    }
  });
});

afterEach(() => page.close());

async function openKit(query: string): Promise<void> {
  await page.goto(`http://127.0.0.1:${service.port}/?root=Kit&${query}`);
  await page.getByRole("heading", { name: "Buttons", exact: true }).waitFor();
}

/** What a member can't find by its name or with a finger. */
function findUnusable(leastTarget: number): string[] {
  const pressable = "[data-pressable], [role=button]:not([aria-disabled=true])";
  return [...document.querySelectorAll<HTMLElement>(pressable)].flatMap((view) => {
    const name = view.ariaLabel || view.textContent?.trim();
    const { width, height } = getComputedStyle(view, "::before");
    const hasOwnMargin = view.style.getPropertyValue("--touch-margin") !== "";
    const isLarge = [width, height].every(
      (side) => Math.round(Number.parseFloat(side)) >= leastTarget,
    );
    if (name && view.role && (hasOwnMargin || isLarge)) {
      return [];
    }
    return [`${view.role} "${name}", ${width} x ${height}: ${view.outerHTML.slice(0, 200)}`];
  });
}

test.each(["", "theme=qel&text=large&rtl"])(
  "the whole kit draws without a fault, and everything in it can be found (%s)",
  async (query) => {
    await openKit(query);
    expect(await page.evaluate(findUnusable, LEAST_TARGET)).toEqual([]);
    expect(faults).toEqual([]);
  },
);

test("two quick presses start one call, by finger and by key", async () => {
  await openKit("section=Buttons");
  const button = page.getByRole("button", { name: "Calls:" });
  await button.dblclick();
  await button.press("Enter");
  await button.press("Space");
  expect(await button.textContent()).toBe("Calls: 1");
});
