import { createContext, runInContext } from "node:vm";
import type { RunningService } from "../service/startService";
import { PhoneScreen } from "./PhoneScreen";
import { type PhoneStorage, type PhoneSystem, phoneModules } from "./phoneModules";

type Values = Record<string, unknown>;

const FRAME_MS = 16;
/** As long as the scripts are busy, they draw or call something within this time. */
const STEP_MS = 20;
const REST_LIMIT_MS = 60_000;

class EventSource {
  addListener() {
    return { remove() {} };
  }
}

/**
 * Simulates the host application of a phone: runs the scripts in Node, and keeps what they draw.
 */
export class PhoneHost {
  /** What the scripts have complained about. */
  readonly errors: string[] = [];
  readonly endedTasks: number[] = [];
  readonly screen = new PhoneScreen(this.errors);
  private readonly calls = new Set<number>();
  private readonly callable = new Map<string, () => unknown>();
  private isOn = true;

  constructor(
    private readonly system: PhoneSystem,
    private readonly service: RunningService,
    /** With the storage of an earlier host, this one is the next start of the same app. */
    readonly storage: PhoneStorage = { files: new Map(), secrets: new Map() },
  ) {}

  run(script: string): void {
    const modules = phoneModules({
      system: this.system,
      service: this.service,
      storage: this.storage,
      calls: this.calls,
      tell: (event, payload) => this.tell(event, payload),
      onError: (message) => this.errors.push(message),
      onTaskEnd: (id) => this.endedTasks.push(id),
    });
    const globals: Values = {
      HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker() {} },
      RN$Bridgeless: true,
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
      RN$registerCallableModule: (name: string, make: () => unknown) =>
        this.callable.set(name, make),
      TextEncoder,
      __nativeComponentRegistry__hasComponent: () => true,
      // Real builds hold the address themselves.
      __VANDU_HOST__: { apiUrl: this.service.apiUrl },
      cancelAnimationFrame: clearTimeout,
      clearInterval,
      clearTimeout,
      // Not the test's own console: the scripts replace its functions.
      console: { debug() {}, error() {}, info() {}, log() {}, warn() {} },
      expo: {
        EventEmitter: EventSource,
        NativeModule: EventSource,
        SharedObject: EventSource,
        SharedRef: EventSource,
        getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
        modules,
      },
      nativeFabricUIManager: this.screen.renderer,
      nativeModuleProxy: modules,
      performance,
      queueMicrotask,
      requestAnimationFrame: (draw: (now: number) => void) =>
        this.startTimer(setTimeout, () => draw(performance.now()), FRAME_MS),
      setImmediate,
      setInterval: this.startTimer.bind(this, setInterval),
      setTimeout: this.startTimer.bind(this, setTimeout),
    };
    globals.global = globals;
    runInContext(script, createContext(globals));
  }

  /** Timers of the scripts end with the app, and must not keep the test alive. */
  private startTimer(
    start: typeof setTimeout | typeof setInterval,
    run: (...args: unknown[]) => void,
    ms?: number,
    ...args: unknown[]
  ) {
    return start(() => this.isOn && run(...args), ms).unref();
  }

  mount(root: string): void {
    this.call("AppRegistry", "runApplication", root, { rootTag: 1, initialProps: {} });
  }

  /** Raises an event of the phone or of the host application. */
  tell(event: string, payload: unknown = null): void {
    if (this.isOn) {
      this.call("RCTDeviceEventEmitter", "emit", event, payload);
    }
  }

  followLink(url: string): void {
    this.tell("DEEP_LINKING", JSON.stringify({ url, eventType: "", deepLinkingType: "" }));
  }

  /** Calls a function that the scripts offer to the host. */
  call(module: string, method: string, ...args: unknown[]): unknown {
    const target = this.callable.get(module)?.() as Record<string, (...all: unknown[]) => unknown>;
    return target[method]?.(...args);
  }

  /** Waits until neither an answer nor anything new on the screen is on its way. */
  async rest(): Promise<void> {
    const end = Date.now() + REST_LIMIT_MS;
    for (let seen = -1; this.calls.size > 0 || seen !== this.screen.drawings; ) {
      if (Date.now() > end) {
        throw new Error(`${this.screen.page} waits for ${this.calls.size} answers, or moves on`);
      }
      seen = this.screen.drawings;
      await new Promise((resolve) => setTimeout(resolve, STEP_MS));
    }
  }

  /** From now on, the scripts hear nothing and do nothing. */
  switchOff(): void {
    this.isOn = false;
  }
}
