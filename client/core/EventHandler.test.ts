/*
 * Sends events through `EventHandler` from its three sources: the app itself, the host and the
 * phone. The app state, the back key and the system check are mocked, and the listeners sit in
 * shared collections, so that a test raises an event of the phone by calling them directly.
 * Because the collections and the event names are shared by the tests, a test has to end its
 * subscriptions, or a later one would reach them.
 */
import { ApplicationDeepLinking } from "../model/applicationEvents";
import type { AppStateName } from "../platform/appState";
import { emitHostEvent } from "../platform/host";
import { EventHandler } from "./EventHandler";

/**
 * Jest moves the `jest.mock` calls above the imports and lets their factories use only outer
 * variables whose names begin with "mock". These are read when a listener is added or the system
 * is asked, by which time they have their values.
 */
const mockAppState = new Set<(state: AppStateName) => void>();
const mockBackKey: (() => boolean)[] = [];
const mockSystem = { isIos: false };

jest.mock("../platform/appState", () => ({
  onAppStateChange: (listener: (state: AppStateName) => void) => {
    mockAppState.add(listener);
    return () => mockAppState.delete(listener);
  },
}));
jest.mock("../platform/backKey", () => ({
  onBackKey: (listener: () => boolean) => {
    mockBackKey.push(listener);
    return () => mockBackKey.splice(mockBackKey.indexOf(listener), 1);
  },
}));
jest.mock("../platform/system", () => ({
  ...jest.requireActual("../platform/system"),
  isIos: () => mockSystem.isIos,
}));

const setAppState = (state: AppStateName) => {
  // The copy still calls a listener that was removed earlier in the same event, so only the guard
  // in `EventHandler` can keep it from hearing more.
  for (const listener of [...mockAppState]) {
    listener(state);
  }
};
/**
 * The newest listener is asked first and `some` stops at the first yes; false means that nobody
 * took the press.
 */
const pressBack = () => [...mockBackKey].reverse().some((listener) => listener());

let logged: jest.SpyInstance;
beforeEach(() => {
  logged = jest.spyOn(console, "error").mockImplementation(() => {});
});
afterEach(() => {
  mockSystem.isIos = false;
  jest.restoreAllMocks();
});

describe("events of the app", () => {
  // `emit` passes on `payload || null`, so 0 arrives as null just as a missing payload does.
  test.each([
    [1, 1],
    [0, null],
    [undefined, null],
  ])("delivers %p as %p", (payload, delivered) => {
    const listener = jest.fn();
    const stop = EventHandler.addListener("LIVEME_CONSENT_CHANGE", listener);
    EventHandler.emit("LIVEME_CONSENT_CHANGE", payload);
    stop();
    EventHandler.emit("LIVEME_CONSENT_CHANGE", payload);
    expect(listener.mock.calls).toEqual([[delivered]]);
  });

  test("lets every listener hear an event before a failure is raised", () => {
    const second = jest.fn();
    const stopFailing = EventHandler.addListener("APPLICATION_NAVIGATE", () => {
      throw new Error("no such page");
    });
    const stop = EventHandler.addListener("APPLICATION_NAVIGATE", second);
    const page = { url: "vandu://boost" };
    expect(() => EventHandler.emit("APPLICATION_NAVIGATE", page)).toThrow("no such page");
    expect(second.mock.calls[0][0]).toBe(page);
    stopFailing();
    expect(() => EventHandler.emit("APPLICATION_NAVIGATE", page)).not.toThrow();
    stop();
  });
});

test.each<[string, (listener: () => void) => () => void, () => void]>([
  [
    "the app",
    (listener) => EventHandler.addListener("LOGIN", listener),
    () => EventHandler.emit("LOGIN"),
  ],
  [
    "the host",
    (listener) => EventHandler.addNativeListener("DEEP_LINKING", listener),
    () => EventHandler.nativeEmit("DEEP_LINKING"),
  ],
  ["the phone", EventHandler.addListenerAppStateChanged, () => setAppState("active")],
])("a listener to %s that is removed during an event doesn't hear it any more", (_, add, emit) => {
  const closed = jest.fn();
  // `stopClosed` gets its value only on the next line, which is early enough: this function runs
  // no sooner than `emit`.
  const stopFirst = add(() => stopClosed());
  const stopClosed = add(closed);
  emit();
  expect(closed).not.toHaveBeenCalled();
  stopFirst();
});

describe("events of the host", () => {
  test.each([
    ["nothing", undefined, null],
    ["JSON text", '{"url":"vandu://boost"}', { url: "vandu://boost" }],
    ["a value that the app raised itself", true, true],
  ])("reads %s", (_, payload, value) => {
    const listener = jest.fn();
    const stop = EventHandler.addNativeListener("STICKERSTORE_PACK_BOUGHT", listener);
    EventHandler.nativeEmit("STICKERSTORE_PACK_BOUGHT", payload);
    stop();
    EventHandler.nativeEmit("STICKERSTORE_PACK_BOUGHT", payload);
    expect(listener.mock.calls).toEqual([[value]]);
  });

  test("drops an event that can't be read, and logs none of its keys", () => {
    const listener = jest.fn();
    const stopFailing = EventHandler.addNativeListener("DEEP_LINKING", () => {
      throw new Error("no navigator");
    });
    const stop = EventHandler.addNativeListener("DEEP_LINKING", listener, ApplicationDeepLinking);
    // The first text isn't JSON. The other two are, and fail only when the record type reads them,
    // so the listener without a type gets them, and its own failure is logged as well.
    for (const payload of ["vandu://boost?lk=secret", '{"url":{"lk":"secret"}}', '"secret"']) {
      emitHostEvent("DEEP_LINKING", payload);
    }
    expect(listener).not.toHaveBeenCalled();
    expect(JSON.stringify(logged.mock.calls)).not.toContain("secret");

    // The first listener throws again here, and the second still gets its record.
    emitHostEvent("DEEP_LINKING", '{"url":"vandu://boost"}');
    expect(listener.mock.calls[0][0]).toBeInstanceOf(ApplicationDeepLinking);
    expect(listener.mock.calls[0][0].url).toBe("vandu://boost");
    stopFailing();
    stop();
  });
});

describe("a screen's visibility", () => {
  function screen(isFocused?: () => boolean) {
    const events = new Map<string, () => void>();
    const seen = jest.fn();
    const stop = EventHandler.addListenerNavigationVisibilityChanged(
      {
        addListener: (event, listener) => {
          events.set(event, listener);
          return () => events.delete(event);
        },
        isFocused,
      },
      seen,
    );
    return { seen, stop, events, tell: (event: string) => events.get(event)?.() };
  }

  test("changes with the focus, and while the screen has it also with the app", () => {
    const { seen, stop, events, tell } = screen();
    // Without the focus the app's way to the background tells nothing; after "focus" the same call
    // gives [false, true], and after "blur" it is silent again.
    setAppState("background");
    tell("focus");
    setAppState("background");
    setAppState("active");
    tell("blur");
    setAppState("background");
    expect(seen.mock.calls).toEqual([
      [true, false],
      [false, true],
      [true, true],
      [false, false],
    ]);
    stop();
    expect(events.size + mockAppState.size).toBe(0);
  });

  test("is told once to a screen that came too late for its focus event", () => {
    // The fake timers must be in place before the subscription, which sets the timeout that looks
    // for a missed focus. Once that has told of the focus, the event itself finds it known and
    // tells nothing.
    jest.useFakeTimers();
    const { seen, stop, tell } = screen(() => true);
    jest.runAllTimers();
    tell("focus");
    expect(seen.mock.calls).toEqual([[true, false]]);
    stop();
    jest.useRealTimers();
  });
});

describe("the back key", () => {
  test.each<[string, () => unknown, boolean]>([
    ["goes no further when the newest listener answers yes", () => true, false],
    ["goes no further when the newest listener answers with a promise", async () => false, false],
    [
      "goes no further when the newest listener answers with a promise that fails",
      () => Promise.reject(new Error("no page")),
      false,
    ],
    ["reaches the older listener when the newest answers no", () => false, true],
    ["reaches the older listener when the newest answers nothing", () => {}, true],
    [
      "reaches the older listener when the newest fails",
      () => {
        throw new Error("no page");
      },
      true,
    ],
  ])("%s", (_, newest, asksOlder) => {
    const older = jest.fn(() => true);
    // `older` is added first, so the press reaches `newest` before it. In each case one of the two
    // answers yes, and the press is taken.
    const ends = [older, newest].map(EventHandler.addBackAndroidListener);
    expect(pressBack()).toBe(true);
    expect(older).toHaveBeenCalledTimes(asksOlder ? 1 : 0);
    for (const end of ends) {
      end();
    }
    expect(pressBack()).toBe(false);
  });

  test("is missing on iOS", () => {
    mockSystem.isIos = true;
    EventHandler.addBackAndroidListener(() => true)();
    expect(pressBack()).toBe(false);
  });
});
