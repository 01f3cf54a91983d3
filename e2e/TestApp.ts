import { join } from "node:path";
import { type Browser, type BrowserContext, chromium, type Page } from "playwright-core";
import { callControl } from "../service/control/callControl";
import { serviceSettings } from "../service/settings";
import { type RunningService, startService } from "../service/startService";
import { requireBrowser } from "../tools/browser";
import { eventually } from "./eventually";
import { keepNotices } from "./notices";

/** Very long, since only a test that hangs has to fail. */
const PATIENCE_MS = 60_000;
const PICTURE_MS = 10_000;
/** Git ignores this folder. */
const PICTURES = join(__dirname, "../.cache/failed-tests");
/** The same on every machine, whatever its own language and time. */
const PHONE = { viewport: { width: 390, height: 844 }, locale: "en-US", timezoneId: "UTC" };

interface VisitOptions {
  /** The end of the address, such as "#/settings". */
  place?: string;
  /** What the service tells this device before anybody signs in. */
  device?: string;
}

export function launchBrowser(): Promise<Browser> {
  // A simulated camera, for machines that have none.
  const args = ["--use-fake-device-for-media-stream"];
  // Members see scrollbars, which Playwright would hide.
  const ignoreDefaultArgs = ["--hide-scrollbars"];
  return chromium.launch({ executablePath: requireBrowser(), args, ignoreDefaultArgs });
}

/** A phone that never had the app. */
export async function newPhone(browser: Browser): Promise<BrowserContext> {
  const phone = await browser.newContext(PHONE);
  phone.setDefaultTimeout(PATIENCE_MS);
  return phone;
}

export async function signIn(
  page: Page,
  email: string,
  password = serviceSettings.demoPassword,
): Promise<void> {
  await page.getByRole("textbox", { name: "E-mail" }).fill(email);
  await page.getByLabel("Password").fill(password);
  await page.getByRole("button", { name: "Log in", exact: true }).click();
}

/** Where a member writes to another. */
export const messageField = (page: Page) => page.getByRole("textbox", { name: "Type message" });

/** The app in a real browser, served by the embedded service with its test control. */
class TestApp {
  /** The errors that the pages of the running test have logged. */
  faults: string[] = [];
  private service!: RunningService;
  private browser!: Browser;
  private accounts = 0;
  /** How many calls the service had received when the running test began. */
  private earlierCalls = 0;

  async start(): Promise<void> {
    this.browser = await launchBrowser();
    this.service = await startService({
      port: 0,
      controlPort: 0,
      buildType: "debug",
      quiet: true,
    });
  }

  async stop(): Promise<void> {
    await this.browser?.close();
    await this.service?.stop();
  }

  /** The calls of earlier tests must not count for the one that begins. */
  async forgetCalls(): Promise<void> {
    this.earlierCalls = (await this.receivedCalls()).length;
  }

  /**
   * Shows what was on the screen when a test has failed: its own error tells only what it has
   * waited for.
   */
  async showScreens(test: string): Promise<void> {
    const pages = this.browser.contexts().flatMap((context) => context.pages());
    const pictures = pages.map(async (page, index) => {
      const path = join(PICTURES, `${test.replace(/\W+/g, "-")}-${index + 1}.png`);
      await page.screenshot({ path, timeout: PICTURE_MS });
      return path;
    });
    const taken = await Promise.allSettled(pictures);
    const lines = taken.map((each) => (each.status === "fulfilled" ? each.value : each.reason));
    console.info([`The screen when this failed: ${test}`, ...lines, ...this.faults].join("\n"));
  }

  async closePages(): Promise<void> {
    await Promise.all(this.browser.contexts().map((context) => context.close()));
    this.faults = [];
  }

  get origin(): string {
    return `http://127.0.0.1:${this.service.port}`;
  }

  control(command: string, sent: Record<string, unknown>) {
    if (command === "reset") {
      this.earlierCalls = 0;
    }
    return callControl(this.service, command, sent);
  }

  private receivedCalls(): Promise<{ method: string }[]> {
    return callControl(this.service, "calls");
  }

  /** The methods that the running test has asked the service for. */
  async calls(): Promise<string[]> {
    const calls = await this.receivedCalls();
    return calls.slice(this.earlierCalls).map(({ method }) => method);
  }

  async waitForCall(wanted: string): Promise<void> {
    await eventually(async () => expect(await this.calls()).toContain(wanted));
  }

  /** A new account that no other test knows, in the given scenario. */
  async newMember(scenario = "member"): Promise<{ email: string; userid: number }> {
    this.accounts += 1;
    const email = `${scenario}-${this.accounts}@test.example`;
    const { userid } = await this.control("account", { email, scenario });
    return { email, userid };
  }

  async newAccount(scenario?: string): Promise<string> {
    return (await this.newMember(scenario)).email;
  }

  /** Opens the app as on a phone that never had it. */
  async visit({ place = "", device }: VisitOptions = {}): Promise<Page> {
    const context = await newPhone(this.browser);
    if (device) {
      await this.becomeDevice(context, device);
    }
    await context.addInitScript(keepNotices);
    const page = await context.newPage();
    page.on("pageerror", (error) => this.faults.push(error.message));
    page.on("console", (message) => {
      if (message.type() === "error") {
        this.faults.push(message.text());
      }
    });
    await page.goto(`${this.origin}/${place}`);
    return page;
  }

  private async becomeDevice(context: BrowserContext, scenario: string): Promise<void> {
    this.accounts += 1;
    const deviceId = `test-device-${this.accounts}`;
    await this.control("device", { deviceId, scenario });
    await context.addInitScript((id) => localStorage.setItem("vandu.device-id", id), deviceId);
  }

  readonly signIn = signIn;

  /** Follows a link within the app, without loading the page again. */
  async goTo(page: Page, link: string): Promise<void> {
    await page.evaluate((hash) => {
      location.hash = hash;
    }, link);
  }

  async arriveHome(page: Page): Promise<void> {
    // A dialog may cover the tabs, which hides them from screen readers.
    await page.getByRole("tab", { name: "Explore", includeHidden: true }).waitFor();
  }

  /** A page on which a new account of the scenario has just arrived at the home tabs. */
  async visitAs(scenario = "member"): Promise<{ page: Page; email: string }> {
    const email = await this.newAccount(scenario);
    const page = await this.visit();
    await this.signIn(page, email);
    await this.arriveHome(page);
    return { page, email };
  }

  /**
   * Signs the member in on a new phone, and opens their conversation with the member `threadId`.
   */
  async openConversation(email: string, threadId: number): Promise<Page> {
    const page = await this.visit();
    await this.signIn(page, email);
    await this.arriveHome(page);
    await this.goTo(page, `#/conversation?threadid=${threadId}`);
    await messageField(page).waitFor();
    return page;
  }
}

/** The app for all tests of a file. Each begins without a page. */
export function appForTests(): TestApp {
  const app = new TestApp();
  Object.assign(globalThis, { onFailure: (test: string) => app.showScreens(test) });
  beforeAll(() => app.start());
  beforeEach(() => app.forgetCalls());
  afterEach(() => app.closePages());
  afterAll(() => app.stop());
  return app;
}
