/*
 * Mounts the whole AppRoot and drives it through the signals to which it reacts: the store's flags
 * for sign-in and network, the listeners that it registers, and app events. The navigator, the web
 * page, push messages and the phone's connection reports are replaced, while spies take the place
 * of the chat and of requests. The store and the module-level mocks outlive a test, so what one
 * leaves behind can reach the next.
 */
import { act, render, screen, waitFor } from "@testing-library/react-native";
import { Session } from "../api/Session";
import { setConnected, setLoggedIn } from "../api/store/flags";
import { configSlice } from "../api/store/slices";
import { ApplicationController } from "../controllers/ApplicationController";
import { LoginController } from "../controllers/LoginController";
import { SplashController } from "../controllers/SplashController";
import { Zorrin } from "../controllers/Zorrin";
import { EventHandler } from "../core/EventHandler";
import { beginPurchase } from "../core/purchasesUnderWay";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { DialogBuilder } from "../dialogs/DialogBuilder";
import { ApiModule } from "../model/ApiModule";
import { AppState } from "../model/applicationEvents";
import { Config } from "../model/configuration";
import { GenericPaywallRequest } from "../model/payments";
import { SessionEndedError } from "../model/SessionEndedError";
import * as notifications from "../platform/notifications";
import { AppRoot } from "./AppRoot";

jest.mock("../platform/connection", () => ({ onConnectionChange: () => () => {} }));
/**
 * Jest hoists jest.mock above the imports, and its Babel plugin accepts an outer variable like
 * this in a factory only if the name begins with "mock".
 */
const mockNavigate = jest.fn();
jest.mock("./navigation/RootNavigator", () => ({
  // Never calls onNavigated, so LinkFollower goes on taking the app to be starting, and a sign-out
  // doesn't navigate to the log-in. The block tests below can therefore count the calls of
  // mockNavigate.
  RootNavigator: ({ navigationRef }: { navigationRef: (way: object) => void }) => {
    navigationRef({ navigate: mockNavigate });
    return null;
  },
}));
const mockWebpage = jest.fn();
jest.mock("../ui/kit/Webpage", () => ({
  Webpage: ({ uri }: { uri: string }) => {
    mockWebpage(uri);
    return null;
  },
}));
jest.mock("./pushMessages", () => ({
  startPushMessages: async () => {},
  leavePressesToNextRoot: () => {},
}));

beforeAll(() => TranslationHelper.start());

beforeEach(() => {
  jest.spyOn(SplashController, "loadConfig").mockResolvedValue(null);
  jest.spyOn(Zorrin, "connect").mockResolvedValue();
  jest.spyOn(notifications, "removeAllNotifications").mockReset().mockResolvedValue();
});

describe("the chat connection", () => {
  /** Has an entry for each connection that was made: true as long as it stands. */
  let connections: boolean[];
  let now: number;
  let root: ReturnType<typeof render>;

  beforeEach(() => {
    connections = [];
    now = 0;
    jest.spyOn(Date, "now").mockImplementation(() => now);
    jest.spyOn(Zorrin, "connect").mockImplementation(async () => {
      // A call on a standing connection adds nothing, so [true] after several calls means that one
      // connection lasted. On an empty list at(-1) is undefined, and the first one is made.
      if (!connections.at(-1)) {
        connections.push(true);
      }
    });
    jest.spyOn(Zorrin, "disconnect").mockImplementation(() => {
      connections.fill(false);
    });
    // Forgets earlier calls only: the real method still runs, and lastCall then belongs to a root
    // of this test.
    jest.spyOn(EventHandler, "addListenerAppStateChanged").mockClear();
    // The read of what was missed never ends, as on a broken line.
    jest.spyOn(LoginController, "preloadAfterLogin").mockReturnValue(new Promise(() => {}));
    setLoggedIn(true);
    root = render(<AppRoot />);
  });
  afterEach(() => {
    root.unmount();
    jest.mocked(Date.now).mockRestore();
  });

  const tell = (inForeground: boolean) => {
    const state = Object.assign(new AppState(), { inForeground });
    jest.mocked(EventHandler.addListenerAppStateChanged).mock.lastCall?.[0](state);
  };
  const lookElsewhere = async (seconds: number) => {
    tell(false);
    // 10 seconds stay below the 60,000 ms of SLEEP_MS, 600 seconds exceed them. The first
    // departure happens at time 0, which has to count although it is falsy.
    now += seconds * 1000;
    await act(async () => tell(true));
  };
  const loseNetwork = async () => {
    await act(async () => setConnected(false));
    expect(connections).not.toContain(true);
    await act(async () => {
      // The phone reports the two in this order.
      tell(true);
      setConnected(true);
    });
  };
  const signOut = () => act(async () => setLoggedIn(false));
  const signIn = () => act(async () => setLoggedIn(true));
  const mountAgain = async () => {
    const last = root;
    // The new root mounts before the old one goes, so the old one's unmounting must not end the
    // connection that the new one has just made.
    root = render(<AppRoot />);
    last.unmount();
  };

  test.each<[string, (() => Promise<void>)[], boolean[]]>([
    ["is made as soon as a member is signed in", [], [true]],
    ["survives a short look at another app", [() => lookElsewhere(10)], [true]],
    ["is made anew after the phone has slept", [() => lookElsewhere(600)], [false, true]],
    ["ends with the sign-out", [signOut], [false]],
    ["is made anew for the next member", [signOut, signIn], [false, true]],
    ["is made anew when the network is back", [loseNetwork], [false, true]],
    ["is made anew when the host mounts the app again", [mountAgain], [false, true]],
  ])(
    "%s, even while the app still reads what was missed before",
    async (_what, steps, expected) => {
      for (const step of steps) {
        await step();
      }
      expect(connections).toEqual(expected);
      await lookElsewhere(10);
      // The steps have to work a second time. After one sleep the list is [false, true], so before
      // is 2; another sleep makes it [false, false, true], and slice(1) gives [false, true] again.
      const before = connections.length;
      for (const step of steps) {
        await step();
      }
      expect(connections.slice(before - 1)).toEqual(expected);
    },
  );
});

test("after the member's return, the app asks what was missed until it gets an answer", async () => {
  jest.useFakeTimers();
  jest.spyOn(EventHandler, "addListenerAppStateChanged").mockClear();
  const ask = jest
    .spyOn(LoginController, "preloadAfterLogin")
    .mockReturnValue(new Promise(() => {}));
  ask.mockClear();
  for (let lost = 1; lost <= 3; lost++) {
    // These are used up first, one per attempt. The fourth attempt gets the promise that never
    // ends, so the count stays at 4.
    ask.mockRejectedValueOnce(new Error("No answer"));
  }
  setLoggedIn(true);
  render(<AppRoot />);
  const state = Object.assign(new AppState(), { inForeground: true });
  await act(async () => {
    jest.mocked(EventHandler.addListenerAppStateChanged).mock.lastCall?.[0](state);
    await jest.advanceTimersByTimeAsync(60_000);
  });
  // Comes before the assertion, whose failure would otherwise leave later tests with fake timers.
  jest.useRealTimers();
  expect(ask).toHaveBeenCalledTimes(4);
});

test("a sign-out removes the member's notifications from the phone", () => {
  setLoggedIn(true);
  render(<AppRoot />);
  expect(notifications.removeAllNotifications).not.toHaveBeenCalled();
  // Only the change from signed in to signed out counts, which componentDidUpdate sees; hence the
  // sign-in before the first drawing.
  act(() => setLoggedIn(false));
  expect(notifications.removeAllNotifications).toHaveBeenCalledTimes(1);
});

test("once the configuration says that the service is retired, only its farewell page is shown", async () => {
  jest.spyOn(SplashController, "loadConfig").mockRejectedValue(new Error("No network"));
  render(<AppRoot />);
  await act(async () => {});
  expect(mockWebpage).not.toHaveBeenCalled();
  const vanduSunsetUrl = "https://vandu.example/farewell";
  act(() => void configSlice.success(Config.fromJson({ vanduWasSunsetted: true, vanduSunsetUrl })));
  expect(mockWebpage).toHaveBeenCalledWith(vanduSunsetUrl);
  // The slice is shared by all tests here: if the service stayed retired, later roots would draw
  // nothing but the farewell page.
  act(() => void configSlice.success(new Config()));
});

test("a member who is buying something hears of a block only after the purchase", async () => {
  const ask = jest.spyOn(ApplicationController, "getTimeouts").mockResolvedValue(null);
  const listen = jest.spyOn(Zorrin, "addListenerTimeout");
  render(<AppRoot />);
  const end = beginPurchase();
  // fetchTimeout awaits purchasesAreOver first, so the signal isn't dropped but held until end is
  // called.
  for (const [tellOfTimeout] of listen.mock.calls) {
    tellOfTimeout(null);
  }
  await act(async () => {});
  expect(ask).not.toHaveBeenCalled();
  end();
  await act(async () => {});
  expect(ask).toHaveBeenCalledTimes(1);
  // The block tests below need the real getTimeouts, since they answer one level deeper, in
  // DoRequest.
  ask.mockRestore();
});

test("a request for the paywall is answered even after a sign-out", () => {
  setLoggedIn(false);
  render(<AppRoot />);
  const request = Object.assign(new GenericPaywallRequest(), { resolve: jest.fn() });
  EventHandler.emit("LAUNCH_PAYWALL", request);
  // Without a member the paywall can't open, so onLaunchPaywall itself answers false, and just
  // once.
  expect(request.resolve.mock.calls).toEqual([[false]]);
});

test("a sign-out closes the open dialogs, and answers whoever waits for them", async () => {
  setLoggedIn(true);
  render(<AppRoot />);
  const question = "Delete the conversation with Daniel?";
  const answer = jest.fn();
  await act(async () => {
    new DialogBuilder().setTitle(question).show().then(answer);
  });
  expect(screen.getByText(question)).toBeTruthy();
  // signOuts goes from 0 to 1, which changes the key of DialogHost, so React discards the old host
  // together with its dialog.
  await act(async () => setLoggedIn(false));
  expect(screen.queryByText(question)).toBeNull();
  expect(answer.mock.calls).toMatchObject([[{ action: null }]]);
});

test.each([
  ["the member who is blocked", false],
  ["nobody after that member's sign-out", true],
])("the page that tells of a block is shown to %s", async (_whom, hasLeft) => {
  mockNavigate.mockClear();
  jest.spyOn(console, "debug").mockImplementation();
  const logged = jest.spyOn(console, "error").mockImplementation();
  let answer = (_timeout: object) => {};
  jest.spyOn(ApiModule, "DoRequest").mockReturnValue(
    new Promise((resolve) => {
      // A promise runs its executor at once, so answer is replaced before the root asks anything.
      answer = resolve;
    }),
  );
  const listen = jest.spyOn(Zorrin, "addListenerTimeout");
  render(<AppRoot />);
  listen.mock.lastCall?.[0](null);
  // fetchTimeout waits for purchases before it asks. This lets the request go out while the
  // session still lasts.
  await act(async () => {});
  if (hasLeft) {
    await act(() => Session.end());
  }
  await act(async () => answer({ show: true }));
  if (hasLeft) {
    // The late answer says show, but its session has ended: getTimeouts rejects, and fetchTimeout
    // logs that instead of navigating.
    const failure = ["Could not read whether the member is blocked", expect.any(SessionEndedError)];
    await waitFor(() => expect(logged).toHaveBeenLastCalledWith(...failure));
    expect(mockNavigate).not.toHaveBeenCalled();
  } else {
    await waitFor(() => expect(mockNavigate).toHaveBeenCalledTimes(1));
  }
});
