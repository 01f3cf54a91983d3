import { createContext, runInContext } from "node:vm";

type Values = Record<string, unknown>;

const SCREEN = { width: 390, height: 844, scale: 2, fontScale: 1 };

/** What the modules of a phone hold or answer, as far as the start of the scripts reads it. */
const MODULES: Record<string, Values> = {
  ApplicationModule: { appId: "phone", appSecret: "phone-secret" },
  DeviceInfo: { getConstants: () => ({ Dimensions: { window: SCREEN, screen: SCREEN } }) },
  EXDevLauncher: {},
  ExpoLocalization: { getLocales: () => [{ languageTag: "en-US", regionCode: "US" }] },
  PlatformConstants: { getConstants: () => ({ Version: 34, reactNativeVersion: {} }) },
};

function answerNothing() {
  return new.target ? undefined : {};
}

/** Whatever any other module offers can be called or extended, and does nothing. */
const silentModule: Values = new Proxy({}, { get: () => answerNothing });

/** Timers of the scripts, which run as long as the app, must not keep the test alive. */
const timer =
  (start: typeof setTimeout | typeof setInterval) =>
  (run: () => void, ms: number, ...args: []) =>
    start(run, ms, ...args).unref();

class EventSource {
  addListener() {
    return { remove() {} };
  }
}

/** The least of a phone's host application: it runs the scripts and keeps what they register. */
export class PhoneHost {
  readonly errors: string[] = [];
  readonly endedTasks: number[] = [];
  private readonly callable = new Map<string, () => unknown>();

  private readonly modules = new Proxy({} as Values, {
    get: (_, name: string) => this.ownModules[name] ?? MODULES[name] ?? silentModule,
  });

  private readonly ownModules: Record<string, Values> = {
    ExceptionsManager: {
      reportException: ({ message }: { message: string }) => this.errors.push(message),
    },
    HeadlessJsTaskSupport: {
      notifyTaskFinished: (id: number) => this.endedTasks.push(id),
    },
  };

  run(script: string): void {
    const globals: Values = {
      HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker() {} },
      RN$Bridgeless: true,
      TextEncoder,
      RN$registerCallableModule: (name: string, make: () => unknown) =>
        this.callable.set(name, make),
      clearInterval,
      clearTimeout,
      console: { debug() {}, error() {}, info() {}, log() {}, warn() {} },
      expo: {
        EventEmitter: EventSource,
        NativeModule: EventSource,
        SharedObject: EventSource,
        SharedRef: EventSource,
        modules: this.modules,
      },
      nativeModuleProxy: this.modules,
      performance,
      queueMicrotask,
      setImmediate,
      setInterval: timer(setInterval),
      setTimeout: timer(setTimeout),
    };
    globals.global = globals;
    runInContext(script, createContext(globals));
  }

  /** What the scripts let the host call. */
  call(module: string, method: string, ...args: unknown[]): unknown {
    const target = this.callable.get(module)?.() as Record<string, (...all: unknown[]) => unknown>;
    return target[method]?.(...args);
  }
}
