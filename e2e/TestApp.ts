import { type Browser, type BrowserContext, chromium, type Page } from "playwright-core";
import { serviceSettings } from "../service/settings";
import { type RunningService, startService } from "../service/startService";

const CALLS_EVERY_MS = 100;
const PHONE = { width: 390, height: 844 };

interface VisitOptions {
  /** What follows the address, such as "#/settings". */
  place?: string;
  /** What the service tells this device before anybody signs in. */
  device?: string;
}

/** The app in a real browser, served by the embedded service with its test control. */
export class TestApp {
  private accounts = 0;

  private constructor(
    readonly service: RunningService,
    private readonly browser: Browser,
  ) {}

  static async start(): Promise<TestApp> {
    const service = await startService({
      port: 0,
      controlPort: 0,
      buildType: "debug",
      quiet: true,
    });
    const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? "chromium" });
    return new TestApp(service, browser);
  }

  async stop(): Promise<void> {
    await this.browser.close();
    await this.service.stop();
  }

  async closePages(): Promise<void> {
    await Promise.all(this.browser.contexts().map((context) => context.close()));
  }

  get origin(): string {
    return `http://127.0.0.1:${this.service.port}`;
  }

  async control(command: string, sent: object): Promise<Record<string, unknown>> {
    const answer = await fetch(`http://127.0.0.1:${this.service.controlPort}/${command}`, {
      method: "POST",
      body: JSON.stringify(sent),
    });
    if (!answer.ok) {
      throw new Error(`${command}: ${await answer.text()}`);
    }
    return (await answer.json()) as Record<string, unknown>;
  }

  /** The methods that the service was asked for since its last reset. */
  async calls(): Promise<string[]> {
    const answer = await fetch(`http://127.0.0.1:${this.service.controlPort}/calls`);
    return ((await answer.json()) as { method: string }[]).map(({ method }) => method);
  }

  async waitForCall(wanted: string): Promise<void> {
    while (!(await this.calls()).includes(wanted)) {
      await new Promise((resolve) => setTimeout(resolve, CALLS_EVERY_MS));
    }
  }

  /** A new account that no other test knows, in the given scenario. */
  async newAccount(scenario = "member"): Promise<string> {
    this.accounts += 1;
    const email = `${scenario}-${this.accounts}@test.example`;
    await this.control("account", { email, scenario });
    return email;
  }

  /** Opens the app as on a phone that never had it. */
  async visit({ place = "", device }: VisitOptions = {}): Promise<Page> {
    const context = await this.browser.newContext({ viewport: PHONE });
    if (device) {
      await this.becomeDevice(context, device);
    }
    const page = await context.newPage();
    await page.goto(`${this.origin}/${place}`);
    return page;
  }

  private async becomeDevice(context: BrowserContext, scenario: string): Promise<void> {
    this.accounts += 1;
    const deviceId = `test-device-${this.accounts}`;
    await this.control("device", { deviceId, scenario });
    await context.addInitScript((id) => localStorage.setItem("vandu.device-id", id), deviceId);
  }

  async signIn(page: Page, email: string, password = serviceSettings.demoPassword): Promise<void> {
    await page.getByRole("textbox", { name: "E-mail" }).fill(email);
    await page.getByLabel("Password").fill(password);
    await page.getByRole("button", { name: "Log in", exact: true }).click();
  }

  async arriveHome(page: Page): Promise<void> {
    await page.getByRole("tab", { name: "Explore" }).waitFor();
  }

  /** A page on which a new account of the scenario has just arrived at the home tabs. */
  async visitAs(scenario = "member"): Promise<{ page: Page; email: string }> {
    const email = await this.newAccount(scenario);
    const page = await this.visit();
    await this.signIn(page, email);
    await this.arriveHome(page);
    return { page, email };
  }
}
