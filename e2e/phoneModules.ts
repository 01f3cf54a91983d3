/*
 * Gives React Native's scripts the native side of a phone, made of Node code. `phoneModules` puts
 * it together: requests go out by `fetch`, sockets by `ws`, and files and secrets live in the maps
 * of `PhoneStorage`. Results of the network return to the scripts as events through `tell`, while
 * `calls` holds the requests that are still open. Other names lead to quiet modules, so scripts
 * can call what they like without a phone.
 */
import WebSocket from "ws";
import type { RunningService } from "../service/startService";
import { hostModules } from "./hostModules";

type Values = Record<string, unknown>;

export type PhoneSystem = "android" | "ios";

/** What outlives the app: texts by the address of their file, and the keychain. */
export interface PhoneStorage {
  readonly files: Map<string, string>;
  readonly secrets: Map<string, string>;
}

/**
 * The maps and the set belong to the caller and are changed in place, so the caller can watch open
 * calls and hand the same storage to a later start.
 */
interface Phone {
  readonly system: PhoneSystem;
  readonly service: RunningService;
  readonly storage: PhoneStorage;
  /** The calls that wait for an answer of the service. */
  readonly calls: Set<number>;
  /** Raises an event that the scripts hear. */
  readonly tell: (event: string, payload: unknown) => void;
  readonly onError: (message: string) => void;
  readonly onTaskEnd: (id: number) => void;
}

/**
 * The scripts are told this size, and the layout is calculated with it. Both have to agree, or
 * views that are sized by the window would not fit.
 */
export const SCREEN = { x: 0, y: 0, width: 390, height: 844 };

const WINDOW = { ...SCREEN, scale: 2, fontScale: 1 };
/** What the system's bars cover at the edges of the screen. */
export const INSETS = { top: 24, right: 0, bottom: 24, left: 0 };

/**
 * Stands in for any function or class of the phone. The
 * result can be awaited, or removed like a listener.
 */
function nothing() {
  // Called with `new`, it returns a quiet module in place of the instance. This needs a
  // `function`, since arrow functions can't be constructed.
  return new.target ? quietModule() : Object.assign(Promise.resolve(null), { remove() {} });
}

const none = async () => [];
const allow = async () => ({ granted: true, status: "granted" });
const never = (tell: (is: boolean) => void) => tell(false);

/** A module with the given values. Everything else in it is a function that does nothing. */
function quietModule(values: Values = {}): Values {
  // Given values win, even if they are null.
  const find = (name: string) => {
    // With a `then`, the module would count as a promise,
    // and `import()` would wait for it for ever.
    if (name in values || name === "then") {
      return values[name];
    }
    // A name such as `requestPermissionsAsync` gets a granted answer. With the null from
    // `nothing`, a script that reads `granted` from it would throw.
    return /PermissionsAsync$/.test(name) ? allow : nothing;
  };
  return new Proxy(values, { get: (_, name: string) => find(name) });
}

interface Request {
  readonly method: string;
  readonly url: string;
  readonly headers: Record<string, string> | [string, string][];
  readonly data: {
    readonly string?: string;
    readonly formData?: readonly { readonly fieldName: string; readonly string: string }[];
  };
}

/**
 * Form data goes before a string. With neither, the request has no body.
 */
function bodyOf({ string, formData }: Request["data"]): string | FormData | undefined {
  if (!formData) {
    return string;
  }
  const form = new FormData();
  for (const part of formData) {
    form.append(part.fieldName, part.string);
  }
  return form;
}

function network({ system, calls, tell }: Phone): Values {
  // Tells the scripts about one request in a fixed order: response, data, completion. The text is
  // read in full before the first event. A status such as 404 is no failure here, because `fetch`
  // rejects only when it gets no answer.
  const send = async (id: number, { method, url, headers, data }: Request) => {
    // Happens before the first `await`, so the call is already counted when `sendRequest` returns.
    calls.add(id);
    let failure: string | null = null;
    try {
      const answer = await fetch(url, { method, headers, body: bodyOf(data) });
      const text = await answer.text();
      const headersOfAnswer = Object.fromEntries(answer.headers);
      tell("didReceiveNetworkResponse", [id, answer.status, headersOfAnswer, url]);
      tell("didReceiveNetworkData", [id, text]);
    } catch (error) {
      failure = String(error);
    }
    // Sent after success and failure alike, or the scripts would wait for ever. A null failure
    // means success.
    tell("didCompleteNetworkResponse", [id, failure, false]);
    // Comes last, so that a call counts as open until the scripts have heard its end.
    calls.delete(id);
  };
  let lastId = 0;
  // On Android, the scripts choose the id and pass the parts one by one. On iOS, they pass one
  // object and learn the id through a callback.
  const ofAndroid = (...[method, url, id, headers, data]: [string, string, number, [], object]) =>
    void send(id, { method, url, headers, data });
  const ofIos = (request: Request, tellId: (id: number) => void) => {
    lastId += 1;
    // The scripts must know the id before the first event that carries it.
    tellId(lastId);
    send(lastId, request);
  };
  return quietModule({ sendRequest: system === "android" ? ofAndroid : ofIos });
}

function sockets({ tell }: Phone): Values {
  // Sockets by the id that the scripts gave them. For an unknown id, `send` and `close` do
  // nothing.
  const open = new Map<number, WebSocket>();
  return quietModule({
    connect(url: string, _protocols: unknown, _options: unknown, id: number) {
      const socket = new WebSocket(url);
      open.set(id, socket);
      socket.on("open", () => tell("websocketOpen", { id, protocol: "" }));
      socket.on("message", (data) =>
        tell("websocketMessage", { id, type: "text", data: String(data) }),
      );
      // Without a listener, Node would throw the error. `ws` closes the socket after it, so the
      // scripts hear of both.
      socket.on("error", ({ message }) => tell("websocketFailed", { id, message }));
      socket.on("close", (code) => tell("websocketClosed", { id, code, reason: "" }));
    },
    send: (text: string, id: number) => open.get(id)?.send(text),
    close: (code: number, reason: string, id: number) => open.get(id)?.close(code, reason),
  });
}

/** A folder exists as long as something is in it. */
function fileSystem({ storage: { files } }: Phone): Values {
  class Entry {
    constructor(readonly uri: string) {}

    validatePath() {}

    get contents(): string[] {
      return [...files.keys()].filter((uri) => uri.startsWith(`${this.uri}/`));
    }

    get exists() {
      return files.has(this.uri) || this.contents.length > 0;
    }

    delete() {
      // The list is complete before the first deletion, so removing entries can't disturb the
      // loop.
      for (const uri of [this.uri, ...this.contents]) {
        files.delete(uri);
      }
    }
  }

  class FileSystemFile extends Entry {
    /**
     * Only an entry of its own makes a file. An address that merely begins others is a folder.
     */
    override get exists() {
      return files.has(this.uri);
    }

    textSync() {
      return files.get(this.uri);
    }

    write(text: string) {
      files.set(this.uri, text);
    }

    moveSync(target: FileSystemFile) {
      // Overwrites a target that is already there. Writing must come first, since deleting drops
      // the text.
      target.write(files.get(this.uri) ?? "");
      this.delete();
    }
  }

  class FileSystemDirectory extends Entry {
    create() {}

    listAsRecords() {
      return this.contents.map((uri) => ({ uri, isDirectory: false }));
    }
  }

  return {
    documentDirectory: "file:///documents",
    cacheDirectory: "file:///cache",
    FileSystemFile,
    FileSystemDirectory,
  };
}

function keychain({ storage: { secrets } }: Phone): Values {
  const read = (key: string) => secrets.get(key) ?? null;
  // The value comes before the key, unlike in a map's `set`.
  const write = (value: string, key: string) => void secrets.set(key, value);
  return {
    getValueWithKeySync: read,
    getValueWithKeyAsync: async (key: string) => read(key),
    setValueWithKeySync: write,
    setValueWithKeyAsync: async (value: string, key: string) => write(value, key),
    deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
  };
}

/**
 * The native modules of a phone. These are the ones whose values
 * and answers the scripts need. All others exist, but do nothing.
 */
export function phoneModules(phone: Phone): Values {
  const { service, system, onError, onTaskEnd } = phone;
  // The host's modules come first, so an entry below replaces one of the same name.
  const known: Values = {
    ...hostModules(service, system),
    AccessibilityInfo: quietModule({ isReduceMotionEnabled: never }),
    AccessibilityManager: quietModule({ getCurrentReduceMotionState: never }),
    AppState: quietModule({ getConstants: () => ({ initialAppState: "active" }) }),
    DeviceInfo: quietModule({
      getConstants: () => ({ Dimensions: { window: WINDOW, screen: WINDOW } }),
    }),
    EXDevLauncher: {},
    ExceptionsManager: quietModule({
      // Passes on errors that the scripts report, which would otherwise vanish in a quiet module.
      reportException: ({ message }: { message: string }) => onError(message),
    }),
    ExpoApplication: {
      androidId: "phone",
      nativeApplicationVersion: "1.0.0",
      nativeBuildVersion: "1",
    },
    ExpoDevice: {},
    ExpoGo: null,
    ExpoIap: quietModule({
      initConnection: async () => true,
      fetchProducts: none,
      getAvailableItems: none,
      getPendingTransactionsIOS: none,
      getStorefront: async () => "US",
    }),
    ExpoLocalization: quietModule({
      getLocales: () => [{ languageTag: "en-US", regionCode: "US" }],
    }),
    ExpoNetwork: quietModule({ getNetworkStateAsync: async () => ({ isConnected: true }) }),
    ExpoSecureStore: keychain(phone),
    FileSystem: fileSystem(phone),
    HeadlessJsTaskSupport: quietModule({ notifyTaskFinished: onTaskEnd }),
    NativeMicrotasksCxx: { queueMicrotask },
    NativePerformanceCxx: null,
    NativeReactNativeFeatureFlagsCxx: {},
    Networking: network(phone),
    PermissionsAndroid: quietModule({
      checkPermission: async () => true,
      requestPermission: async () => "granted",
      // Answers for each name that was asked: `["a", "b"]` gives `{ a: "granted", b: "granted" }`.
      requestMultiplePermissions: async (names: string[]) =>
        Object.fromEntries(names.map((name) => [name, "granted"])),
    }),
    PlatformConstants: quietModule({
      getConstants: () => ({
        Version: 34,
        osVersion: "18.0",
        reactNativeVersion: {},
        // Animations end at once.
        isDisableAnimations: true,
      }),
    }),
    RNCSafeAreaContext: quietModule({
      getConstants: () => ({ initialWindowMetrics: { insets: INSETS, frame: SCREEN } }),
    }),
    // The scripts' own pictures lie beside them.
    SourceCode: quietModule({ getConstants: () => ({ scriptURL: service.apiUrl }) }),
    StatusBarManager: quietModule({ getConstants: () => ({ HEIGHT: INSETS.top }) }),
    WebSocketModule: sockets(phone),
  };
  // One module serves all unknown names, so reading a name twice gives the same object.
  const others = quietModule();
  // Asks whether the name is there, not whether it has a value: `ExpoGo` has to stay null and not
  // become a quiet module.
  return new Proxy(known, { get: (_, name: string) => (name in known ? known[name] : others) });
}
