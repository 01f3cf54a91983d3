import { mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { ApplicationConstants } from "../platform/constants";
import { PhoneVerificationModule } from "../platform/host";
import { hostPage } from "../platform/hostPage";
import { ANSWER_LIMIT_MS, QUICK_LIMIT_MS } from "../platform/httpLimits";
import { deleteNote, noteNames } from "../platform/notes";
import { AuthApiModule } from "./AuthApiModule";
import { CacheHelper } from "./cache/CacheHelper";
import { Session } from "./Session";
import { SettingsModule } from "./SettingsModule";
import type { SignupDetails } from "./SignupModule";

/** No plain import: the service is checked with the types of Node, not with those of a phone. */
const SERVICE_FOLDER = "../../service";

interface RunningService {
  apiUrl: string;
  appId: string;
  appSecret: string;
  controlPort: number;
  stop(): Promise<void>;
}
interface ServiceModules {
  startService(options: object): Promise<RunningService>;
  serviceSettings: { demoPassword: string };
  methodNames: readonly string[];
}

interface ReceivedCall {
  method: string;
  params: { [name: string]: unknown };
}

interface PaywallNeed {
  readonly productId: number | null;
  readonly itemId: string | null;
}

type Failure =
  | { kind: "code"; code: number; reason?: string; data?: object }
  | {
      kind: "notDone" | "signedOut" | "lost" | "brokenJson" | "noAnswer" | "drop" | "errorPage";
    };

/** For tests: somebody who has no account yet. */
export const NEW_MEMBER: SignupDetails = {
  firstname: "Nora",
  gender: "FEMALE",
  birthyear: 1995,
  birthmonth: 4,
  birthday: 30,
  hereFor: "date",
  email: "nora@demo.example",
  password: "a long password",
  locationid: 1,
  searchorientation: 13,
  hasGivenGdprConsent: false,
  appleId: null,
  appleRefreshToken: null,
  avatar: null,
};

/** For tests: the embedded service, which the modules of this run call from now on. */
export class TestService {
  private service!: RunningService;
  private password!: string;
  private folder!: string;
  private files = 0;

  static async start(): Promise<TestService> {
    const service = new TestService();
    await service.start();
    return service;
  }

  async start(): Promise<void> {
    const { startService }: ServiceModules = await import(`${SERVICE_FOLDER}/startService`);
    const { serviceSettings }: ServiceModules = await import(`${SERVICE_FOLDER}/settings`);
    this.service = await startService({ port: 0, controlPort: 0, quiet: true });
    this.password = serviceSettings.demoPassword;
    this.folder = await mkdtemp(join(tmpdir(), "vandu-files-"));
    this.connect();
  }

  private connect(): void {
    const { apiUrl, appId, appSecret } = this.service;
    Object.assign(ApplicationConstants, { apiUrl, appId, appSecret });
    Object.assign(hostPage, { phoneCheckUrl: new URL("/phone-check", apiUrl).href });
  }

  /** Types the code that a phone gets, and returns what the server wants as the proof. */
  async provePhone(phoneNumber: string): Promise<[verificationId: string, userId: string]> {
    const { verificationId } = await PhoneVerificationModule.verifyPhoneNumber(
      phoneNumber,
      "en",
      false,
    );
    const { code } = (await this.control("/phone", { phoneNumber })) as { code: string };
    return [verificationId, await PhoneVerificationModule.signIn(verificationId, code)];
  }

  /**
   * Ends the app and starts it again, with nothing left but what it has stored. Modules that are
   * required from now on belong to the new run, as does the service that is returned.
   */
  restartApp(): TestService {
    jest.resetModules();
    const { TestService: Next }: typeof import("./TestService") = require("./TestService");
    const service = Object.assign(new Next(), this);
    service.connect();
    return service;
  }

  /** Every method that the service answers. */
  static async methodNames(): Promise<readonly string[]> {
    const { methodNames }: ServiceModules = await import(`${SERVICE_FOLDER}/methods`);
    return methodNames;
  }

  async stop(): Promise<void> {
    await this.service.stop();
    await rm(this.folder, { recursive: true });
  }

  /** The path of a picture that nobody has uploaded yet. The service looks at its head only. */
  newPicture(): Promise<string> {
    const bytes = Buffer.alloc(24);
    bytes.write("\x89PNG\r\n\x1a\n", "latin1");
    bytes.writeUInt32BE(800, 16);
    bytes.writeUInt32BE(1000, 20);
    return this.newFile(bytes);
  }

  newVideo(): Promise<string> {
    return this.newFile(Buffer.from("\0\0\0\x18ftypmp42", "latin1"));
  }

  private async newFile(head: Buffer): Promise<string> {
    this.files += 1;
    const path = join(this.folder, String(this.files));
    await writeFile(path, Buffer.concat([head, Buffer.alloc(40, this.files)]));
    return path;
  }

  /** A command of the test control (`service/control/testControl.ts`). */
  async control(path: string, body?: object): Promise<unknown> {
    const answer = await fetch(`http://127.0.0.1:${this.service.controlPort}${path}`, {
      method: body ? "POST" : "GET",
      body: body && JSON.stringify(body),
    });
    if (!answer.ok) {
      throw new Error(`${path}: ${await answer.text()}`);
    }
    return answer.json();
  }

  /** Spoils the next calls of a method. */
  async fail(method: string, failure: Failure, times = 1): Promise<void> {
    if (failure.kind === "noAnswer") {
      await this.keepSilent(method);
    } else {
      await this.control("/fail", { method, failure, times });
    }
  }

  /** Lets the app's wait for an answer time out, once the server has done the call. */
  private async keepSilent(method: string): Promise<void> {
    const timers = jest.spyOn(globalThis, "setTimeout");
    const answer = await this.hold(method);
    answer.isKept().then(() => {
      for (const [giveUp, limitMs] of timers.mock.calls) {
        if (limitMs === ANSWER_LIMIT_MS || limitMs === QUICK_LIMIT_MS) {
          giveUp();
        }
      }
      timers.mockRestore();
    });
  }

  /** Keeps back the answer to the next call of a method until the test releases it. */
  async hold(method: string) {
    await this.control("/hold", { method });
    return {
      /** Waits until the server has done the call. */
      isKept: () => this.control("/held", { method }),
      release: () => this.control("/release", { method }),
    };
  }

  /** The methods called since the last reset, in order. */
  async calls(): Promise<string[]> {
    return (await this.receivedCalls()).map(({ method }) => method);
  }

  /** What each call of a method has sent since the last reset. */
  async paramsOf(method: string): Promise<{ [name: string]: unknown }[]> {
    const calls = await this.receivedCalls();
    return calls.filter((call) => call.method === method).map(({ params }) => params);
  }

  private async receivedCalls() {
    return (await this.control("/calls")) as ReceivedCall[];
  }

  /** The methods called while something runs. */
  async callsOf(run: () => Promise<unknown>): Promise<string[]> {
    const before = (await this.calls()).length;
    await run();
    return (await this.calls()).slice(before);
  }

  /** Buys credits as the page of the paywall does, for what it was opened for. */
  async buyCredits({ productId, itemId }: PaywallNeed, offer = "credits_550"): Promise<boolean> {
    const page = new URL((await SettingsModule.get())?.paywallBaseUrl ?? "");
    const key = page.searchParams.get("key");
    const step = async (name: string, values: object) => {
      const body = JSON.stringify({ ...values, key });
      const answer = await fetch(`${page.origin}/pages/paywall/${name}`, { method: "POST", body });
      return (await answer.json()) as { success: boolean; orderid: string };
    };
    const { orderid } = await step("order", { offer, productId, itemId: itemId ?? "" });
    return (await step("pay", { orderid })).success;
  }

  /** Signs in the demo account of a scenario, through the app's own modules. */
  async signIn(scenario = "member") {
    return AuthApiModule.logInByUserPass(`${scenario}@demo.example`, this.password);
  }
}

/**
 * The service for all tests of a file. Each begins in a fresh world, with the demo account of a
 * scenario signed in, or nobody, and logs nothing.
 */
export function serviceForTests(scenario: string | null = "member"): TestService {
  const service = new TestService();
  beforeAll(() => service.start());
  beforeEach(async () => {
    for (const level of ["log", "debug", "error"] as const) {
      jest.spyOn(console, level).mockImplementation();
    }
    await service.control("/reset", {});
    noteNames().forEach(deleteNote);
    await CacheHelper.purge();
    await (scenario === null ? Session.end() : service.signIn(scenario));
  });
  afterEach(() => jest.restoreAllMocks());
  afterAll(() => service.stop());
  return service;
}
