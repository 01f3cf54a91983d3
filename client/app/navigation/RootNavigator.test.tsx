/*
 * Renders the real `RootNavigator` over a small tree of probe screens and checks where paths,
 * route names, tab bars and the back key lead. Before each test a logged-in app is rendered, which
 * starts at the splash page. Tests then act through `open`, `pressBack`, `changeAppState`, or the
 * `navigation` that a probe has stored in `ways`. They read the outcome from `place()`, from the
 * drawn texts and from `events`, where the probes note their mounting and focus.
 */
import { act, fireEvent, render, screen as view } from "@testing-library/react-native";
import { useEffect } from "react";
import { Text } from "react-native";
import type { Navigation } from "../../core/Navigation";
import { notePress } from "../../core/notePress";
import { useEachShowing, useIsInFront, useNavigation } from "../../core/PageContext";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { ApplicationDeepLinking } from "../../model/applicationEvents";
import { leaveApp, showSystemToast } from "../../platform/backKey";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import { RootNavigator } from "./RootNavigator";
import type * as entries from "./routeEntries";

/**
 * Listeners in the order in which they were added; `pressBack` calls the latest. The prefix `mock`
 * is needed, because Jest moves `jest.mock` above the other code and lets its factory use only
 * outer variables named like this.
 */
const mockBackKeys: (() => boolean)[] = [];
jest.mock("../../platform/backKey", () => ({
  onBackKey: (listener: () => boolean) => {
    mockBackKeys.push(listener);
    return () => mockBackKeys.splice(mockBackKeys.indexOf(listener), 1);
  },
  leaveApp: jest.fn(),
  showSystemToast: jest.fn(),
}));

/**
 * Listeners get no argument and have to ask `currentAppState`, so `changeAppState` sets the name
 * before it tells them.
 */
const mockAppState = { name: "active", listeners: new Set<() => void>() };
jest.mock("../../platform/appState", () => ({
  currentAppState: () => mockAppState.name,
  onAppStateChange: (listener: () => void) => {
    mockAppState.listeners.add(listener);
    return () => mockAppState.listeners.delete(listener);
  },
}));

/** What has happened to the screens, and the `navigation` that each of them was last given. */
let events: string[] = [];
/**
 * Entries are overwritten but not removed, so a test can still call the `navigation` of a page
 * that is covered or already closed.
 */
const ways: { [screen: string]: Navigation } = {};

interface ProbeProps {
  readonly navigation: Navigation;
  readonly route: { readonly name: string };
  readonly userId?: number;
  readonly title?: string;
}

const onShowing = jest.fn();

/** Deep inside a page, without any properties. */
function PartOfPage() {
  const navigation = useNavigation();
  useEachShowing(onShowing);
  // Draws nothing while the page isn't in front, so the number of these texts is the number of
  // pages that think they are in front.
  return useIsInFront() && <Text onPress={() => navigation.navigate("Settings")}>In front</Text>;
}

let bar: TabBarProps;

/**
 * Draws nothing and only keeps its props: tests press a tab by calling `bar.onPressTab`, even
 * while another page covers the bar.
 */
function mockBar(props: TabBarProps) {
  bar = props;
  return null;
}

function mockProbe({ navigation, route: { name }, userId, title = "" }: ProbeProps) {
  // Stored before the throw below, so that a test can reach the `navigation` of a page that fails
  // to draw, and mend its params.
  ways[name] = navigation;
  if (title === "broken") {
    throw new Error("Nobody can draw this");
  }
  // "comes" and "goes" stand for mounting and unmounting, "is seen" and "is left" for focus and
  // blur. A new `navigation` object would run this effect again and note a false "goes" and
  // "comes", so the tests that count them also need that object to stay the same.
  useEffect(() => {
    events.push(`${name} comes`);
    const ends = [
      navigation.addListener("focus", () => events.push(`${name} is seen`)),
      navigation.addListener("blur", () => events.push(`${name} is left`)),
    ];
    return () => {
      events.push(`${name} goes`);
      for (const end of ends) {
        end();
      }
    };
  }, [navigation, name]);
  // With `userId` 12 and the title " Ann" this reads "TheirProfile 12 Ann": the title brings its
  // own space.
  return (
    <>
      <Text>{`${name} ${userId ?? ""}${title}`}</Text>
      <PartOfPage />
    </>
  );
}

// A tree as small as these tests allow, with the names that the paths lead to.
jest.mock("./routeTree", () => {
  // The real builders make the entries, so the navigator works on a tree of the same form as in
  // the app.
  const { screen, stack, tabs } = jest.requireActual<typeof entries>("./routeEntries");
  const probe = screen(() => mockProbe);
  // Comes through a promise, unlike `probe`, so a page that uses it can be drawn only after an
  // asynchronous step.
  const late = screen(async () => mockProbe);
  return {
    routeTree: {
      Splash: probe,
      Landing: stack({
        LoginRegistration: tabs(
          { Login: probe, Signup: probe },
          { bars: () => ({}), mountsAll: true },
        ),
        LandingTerms: probe,
      }),
      LoggedIn: stack({
        Home: tabs(
          { Explore: probe, Inbox: probe, YourProfile: probe },
          { bars: async () => ({ bottom: mockBar }) },
        ),
        Settings: probe,
        SettingsTerms: probe,
        TheirProfile: late,
      }),
    },
  };
});

const mockDealAhead = jest.fn();
jest.mock("./later", () => ({
  memberScreens: { get: async () => ({ dealAhead: mockDealAhead }) },
}));

let root: Pick<Navigation, "navigate">;
const onNavigated = jest.fn();
const onNavigateToLoggedIn = jest.fn();

const app = (isLoggedIn: boolean) => (
  <RootNavigator
    isLoggedIn={isLoggedIn}
    navigationRef={(navigation) => {
      root = navigation;
    }}
    onNavigated={onNavigated}
    onNavigateToLoggedIn={onNavigateToLoggedIn}
  />
);
/**
 * The asynchronous `act` also waits for screens and bars that load through promises. It turns an
 * error thrown by `navigate` into a rejection.
 */
const open = (...target: Parameters<Navigation["navigate"]>) =>
  act(async () => root.navigate(...target));
const pressBack = () => act(async () => mockBackKeys.at(-1)?.());
const changeAppState = (name: string) =>
  act(() => {
    mockAppState.name = name;
    for (const tell of mockAppState.listeners) {
      tell();
    }
  });
/**
 * `onNavigated` isn't called again for an unchanged place, so the last call still names the
 * current one after a navigation that did nothing.
 */
const place = () => onNavigated.mock.lastCall?.[0].pathMapping;

beforeAll(() => TranslationHelper.start());
// The mocks are cleared before rendering, not after it: mounting already tells `onNavigated` of
// the splash page, which the first test expects to find.
beforeEach(async () => {
  jest.clearAllMocks();
  events = [];
  render(app(true));
  await act(async () => {});
});

test("shows one section at a time, and unmounts its pages when the member leaves it", async () => {
  expect(place()).toBe("Splash");
  await open(Path.PATH_INBOX);
  await open(Path.PATH_SETTINGS);
  expect(view.getByText("Settings ")).toBeTruthy();
  expect(events).toContain("Inbox is left");
  expect(events).not.toContain("Inbox goes");

  await open(Path.PATH_LOGIN);
  expect(events).toEqual(expect.arrayContaining(["Splash goes", "Inbox goes", "Settings goes"]));
  await open(Path.PATH_GAME);
  expect(place()).toBe("LoggedIn/Home/Explore");
  // Hidden elements count too, as a tab that was kept mounted out of sight would otherwise go
  // unnoticed. The section has to start afresh.
  expect(view.queryByText("Inbox ", { includeHiddenElements: true })).toBeNull();
});

test("tells once of each arrival behind the log-in, and goes on if the listener fails", async () => {
  const error = jest.spyOn(console, "error").mockImplementation();
  // Only the first arrival fails. Going from explore to the settings stays behind the log-in and
  // isn't told; the detour to the log-in page makes the next visit a second arrival.
  onNavigateToLoggedIn.mockRejectedValueOnce(new Error("no network"));
  await open(Path.PATH_GAME);
  await open(Path.PATH_SETTINGS);
  expect(onNavigateToLoggedIn).toHaveBeenCalledTimes(1);
  expect(error).toHaveBeenCalledTimes(1);
  await open(Path.PATH_LOGIN);
  await open(Path.PATH_SETTINGS);
  expect(onNavigateToLoggedIn).toHaveBeenCalledTimes(2);
  error.mockRestore();
});

// Each case starts at the sign-up page, so the section for visitors is the one shown. The third
// target is a route name, which is looked up in that section only: it isn't found there, and the
// visitor stays at "Signup". The fourth shows that even a logged-in member gets the landing copy
// of the terms while still in that section.
test.each([
  ["a visitor", false, Path.PATH_SETTINGS, "Landing/LoginRegistration/Login"],
  ["a visitor", false, Path.PATH_TERMS, "Landing/LandingTerms"],
  ["a visitor", false, "Settings", "Landing/LoginRegistration/Signup"],
  ["a member who still registers", true, Path.PATH_TERMS, "Landing/LandingTerms"],
  ["a member who still registers", true, Path.PATH_SETTINGS, "LoggedIn/Settings"],
])(
  "leads %s to the right page (logged in: %s, link: %s)",
  async (_who, isLoggedIn, path, expected) => {
    const log = jest.spyOn(console, "log").mockImplementation();
    const error = jest.spyOn(console, "error").mockImplementation();
    await open(Path.PATH_SIGNUP);
    view.rerender(app(isLoggedIn));
    await open(path);
    expect(place()).toBe(expected);
    log.mockRestore();
    error.mockRestore();
  },
);

test("leaves the member where they are when a link is wrong", async () => {
  const error = jest.spyOn(console, "error").mockImplementation();
  await open(Path.PATH_INBOX);
  // Called without `open`, because the error has to be thrown at once, before any page is opened.
  expect(() => root.navigate("vandu://matches/profile")).toThrow("params are missing: userId");
  await open("vandu://nowhere?lk=secret");
  expect(place()).toBe("LoggedIn/Home/Inbox");
  expect(JSON.stringify(error.mock.calls)).not.toContain("secret");
  error.mockRestore();
});

test("`notePress` tells whether the member has left the page or tab since a press", async () => {
  await open(Path.PATH_GAME);
  const fromExplore = notePress();
  await open(Path.PATH_SETTINGS);
  const fromSettings = notePress();
  expect([fromExplore(), fromSettings()]).toEqual([true, false]);
  await pressBack();
  // Going back to explore makes its press count as not left again. The press on the settings isn't
  // counted as left by that closing alone, but it is once another page has been opened below.
  expect([fromExplore(), fromSettings()]).toEqual([false, false]);
  await open(Path.PATH_INBOX);
  expect(fromExplore()).toBe(true);
  await open(Path.PATH_TERMS);
  expect(fromSettings()).toBe(true);
});

// The stories are asked for when `isLoggedIn` changes from false to true, so each case first
// renders a visitor and expects no call. Without a link, or with one to explore, there is one
// fetch; a link to the search gives none.
test.each([
  [null, 1],
  [Path.PATH_GAME, 1],
  [Path.PATH_SEARCH, 0],
])("a start by the link %s fetches the first stories of explore %d times", async (url, times) => {
  mockDealAhead.mockClear();
  const deepLinking = ApplicationDeepLinking.fromJson({ url });
  const view = render(<RootNavigator isLoggedIn={false} deepLinking={deepLinking} />);
  expect(mockDealAhead).not.toHaveBeenCalled();
  view.rerender(<RootNavigator isLoggedIn deepLinking={deepLinking} />);
  await act(async () => {});
  expect(mockDealAhead).toHaveBeenCalledTimes(times);
});

test("a tab stays mounted when the member leaves it", async () => {
  await open(Path.PATH_INBOX);
  await open(Path.PATH_GAME);
  await open(Path.PATH_SETTINGS);
  await open(Path.PATH_INBOX);
  await act(async () => bar.onPressTab("Explore"));
  expect(place()).toBe("LoggedIn/Home/Explore");
  // Each tab comes once, in the order of the first visits: opening the inbox didn't mount explore,
  // and switching back mounted nothing again.
  expect(events.filter((event) => /(Explore|Inbox) (comes|goes)/.test(event))).toEqual([
    "Inbox comes",
    "Explore comes",
  ]);
});

test("a tab bar changes only its own tabs, and closes no page above them", async () => {
  await open(Path.PATH_INBOX);
  await open(Path.PATH_SETTINGS);
  // The bar belongs to the covered home page. The press changes the tab beneath the settings,
  // which shows only after the back key has closed them.
  await act(async () => bar.onPressTab("Explore"));
  expect(place()).toBe("LoggedIn/Settings");
  await pressBack();
  expect(place()).toBe("LoggedIn/Home/Explore");
});

test("a page that closes itself late doesn't close the page that was opened above it", async () => {
  await open(Path.PATH_SETTINGS);
  await open(Path.PATH_THEIRPROFILE, { userId: 12 });
  await act(async () => ways.Settings?.goBack());
  await act(async () => ways.Explore?.goBack());
  expect(place()).toBe("LoggedIn/TheirProfile");
  expect(events).toContain("Settings goes");

  await open(Path.PATH_SETTINGS);
  await open(Path.PATH_THEIRPROFILE, { userId: 13 });
  await act(async () => ways.Settings?.popToTop());
  expect(place()).toBe("LoggedIn/TheirProfile");
  // Explore, not the settings, must lie directly below the profile after `popToTop`.
  await pressBack();
  expect(place()).toBe("LoggedIn/Home/Explore");
});

test("a page that is covered by another one can't open anything", async () => {
  await open(Path.PATH_INBOX);
  await open(Path.PATH_SETTINGS);
  await act(async () => ways.Inbox?.navigate(Path.PATH_THEIRPROFILE, { userId: 12 }));
  expect(place()).toBe("LoggedIn/Settings");
  // But a page may close itself, and lead on.
  await act(async () => {
    ways.Settings?.goBack();
    ways.Settings?.goBack();
    ways.Settings?.navigate(Path.PATH_THEIRPROFILE, { userId: 12 });
  });
  expect(place()).toBe("LoggedIn/TheirProfile");

  await open(Path.PATH_LOGIN);
  await open(Path.PATH_SIGNUP);
  // For a visitor the call from the hidden log-in tab is ignored. The same tab may lead on once
  // `isLoggedIn` is true, because `isOnTheWayIn` then overrides `isCovered`.
  view.rerender(app(false));
  await act(async () => ways.Login?.navigate(Path.PATH_TERMS));
  expect(place()).toBe("Landing/LoginRegistration/Signup");
  // A member who has been let in meanwhile must not stay at the log-in.
  view.rerender(app(true));
  await act(async () => ways.Login?.navigate(Path.PATH_GAME));
  expect(place()).toBe("LoggedIn/Home/Explore");
});

// The first `open` starts at the splash page, where a logged-in member can't stay, so it falls
// back to `PATH_GAME`. The second starts at the inbox and changes nothing. `PATH_VIRALITY` logs no
// error as the router knows the path, though the small tree has no page for it.
test.each(["vandu://nowhere", Path.PATH_VIRALITY, "Nowhere"])(
  "when %s leads nowhere, a new arrival gets to explore, and anybody else stays",
  async (target) => {
    const error = jest.spyOn(console, "error").mockImplementation();
    await open(target);
    expect(place()).toBe("LoggedIn/Home/Explore");
    await open(Path.PATH_INBOX);
    error.mockClear();
    await open(target);
    expect(place()).toBe("LoggedIn/Home/Inbox");
    // Only this error shows a developer that a menu names a wrong page.
    expect(error).toHaveBeenCalledTimes(target === Path.PATH_VIRALITY ? 0 : 1);
    error.mockRestore();
  },
);

test("gives a screen its params, and a `navigation` that opens others", async () => {
  // The query key `userid` arrives as the param `userId`. The `navigation` in the link must not
  // replace the real one, whose `isFocused` is called below.
  await open("vandu://matches/profile?userid=12&navigation=x");
  expect(view.getByText("TheirProfile 12")).toBeTruthy();
  const way = ways.TheirProfile;
  expect(way?.isFocused()).toBe(true);

  await act(async () => way?.setParams({ title: " Ann" }));
  expect(view.getByText("TheirProfile 12 Ann")).toBeTruthy();
  await act(async () => way?.navigate("Inbox"));
  expect(place()).toBe("LoggedIn/Home/Inbox");
  expect(events).toEqual(expect.arrayContaining(["TheirProfile goes", "Inbox is seen"]));

  await open(Path.PATH_SETTINGS);
  await act(async () => ways.Settings?.goBack());
  // The inbox has no page below it in the stack, so its `goBack` leaves the member there.
  await act(async () => ways.Inbox?.goBack());
  expect(place()).toBe("LoggedIn/Home/Inbox");
});

test("any component in a page can find out whether the page is in front, and open others", async () => {
  // Explore and the inbox are both mounted by now. Counting hidden elements as well makes sure
  // that the tab out of sight doesn't also claim to be in front.
  const inFront = () => view.queryAllByText("In front", { includeHiddenElements: true });
  await open(Path.PATH_INBOX);
  await open(Path.PATH_GAME);
  expect(inFront()).toHaveLength(1);
  await act(async () => fireEvent.press(view.getByText("In front")));
  expect(place()).toBe("LoggedIn/Settings");
  expect(inFront()).toHaveLength(1);

  changeAppState("background");
  expect(inFront()).toHaveLength(0);
  changeAppState("active");
  expect(inFront()).toHaveLength(1);
});

test("an effect for each showing of a page runs once each time that it is shown", async () => {
  const leaveAndReturn = () => {
    changeAppState("background");
    changeAppState("active");
  };
  await open(Path.PATH_INBOX);
  // The order matters: the back key needs the settings that the first step has opened, and shows
  // the inbox again.
  for (const show of [() => open(Path.PATH_SETTINGS), leaveAndReturn, pressBack]) {
    onShowing.mockClear();
    await show();
    expect(onShowing).toHaveBeenCalledTimes(1);
  }
});

test("a screen that fails to draw can be tried again or closed, and harms no other", async () => {
  const error = jest.spyOn(console, "error").mockImplementation();
  await open(Path.PATH_THEIRPROFILE, { userId: 12, title: "broken" });
  // Mending the params isn't enough to draw the page again; it takes the press on "Try again".
  await act(async () => ways.TheirProfile?.setParams({ title: "" }));
  await act(async () => fireEvent.press(view.getByRole("button", { name: "Try again" })));
  expect(view.getByText("TheirProfile 12")).toBeTruthy();
  await pressBack();
  expect(view.getByText("Explore ")).toBeTruthy();
  error.mockRestore();
});

test("the back key closes the screens, and then leaves the app at a second press", async () => {
  const now = jest.spyOn(Date, "now").mockReturnValue(10_000);
  await open(Path.PATH_SETTINGS);
  await pressBack();
  expect(place()).toBe("LoggedIn/Home/Explore");
  expect(showSystemToast).not.toHaveBeenCalled();

  await pressBack();
  // Exactly 2,000 ms after the first press is too late, so the toast appears again and the time
  // starts anew at 12,000. The press at 13,999 comes before 14,000 and leaves the app.
  now.mockReturnValue(12_000);
  await pressBack();
  expect(showSystemToast).toHaveBeenCalledTimes(2);
  expect(leaveApp).not.toHaveBeenCalled();
  now.mockReturnValue(13_999);
  await pressBack();
  expect(leaveApp).toHaveBeenCalledTimes(1);
  now.mockRestore();
});
