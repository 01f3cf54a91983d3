/*
 * Tests the tab bar against the real store slices. Each test renders the bar, changes the
 * settings, boost or login state, and looks at the tabs drawn or at the calls to `onPressTab`. The
 * bar's `index` is fixed by the test, so a call to `onPressTab` moves nothing by itself.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { BoostModule } from "../../../api/BoostModule";
import { setLoggedIn } from "../../../api/store/flags";
import { boostSlice, countersSlice, settingsSlice } from "../../../api/store/slices";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Counters } from "../../../model/badgeCounters";
import { BoostAssignments } from "../../../model/boosts";
import { Settings } from "../../../model/memberSettings";
import { emitHostEvent } from "../../../platform/host";
import { MovingValue } from "../../../platform/movement";
import { HomeTabBar } from "./HomeTabBar";

const NAMES = ["Explore", "Search", "Live", "Inbox", "Activity", "YourProfile"];
const onPressTab = jest.fn();

const bar = (active: string) => (
  <HomeTabBar
    tabs={NAMES.map((name) => ({ name, title: name, params: {} }))}
    index={NAMES.indexOf(active)}
    position={new MovingValue(0)}
    onPressTab={onPressTab}
  />
);

const tabs = () => screen.getAllByRole("tab").map((tab) => tab.props.accessibilityLabel);
/**
 * Replaces the settings as a whole: what isn't given falls back to the defaults of `Settings`, not
 * to the values of an earlier call.
 */
const know = (settings: Partial<Settings>) =>
  act(() => settingsSlice.change(Object.assign(new Settings(), settings)));

beforeAll(() => TranslationHelper.start());
// The sign-out empties the store, so the counters have to be filled after it.
beforeEach(() => {
  onPressTab.mockClear();
  setLoggedIn(false);
  countersSlice.change(
    Object.assign(new Counters(), {
      discoverBadge: 5,
      inboxBadge: 998,
      notificationCenterBadge: 1_500,
      profileBadge: 0,
    }),
  );
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("shows the tabs that the member has, with the number of news on each, and opens them", async () => {
  render(bar("Explore"));
  // Without settings, the bar assumes live video and leaves out YourProfile. Counts are shortened
  // from a thousand on: 998 stays, 1500 becomes "1.5K".
  expect(tabs()).toEqual(["Explore, 5", "Search", "Live", "Inbox, 998", "Activity, 1.5K"]);
  know({ hasLiveStreaming: false });
  expect(tabs()).toEqual(["Explore, 5", "Search", "Inbox, 998", "Activity, 1.5K", "YourProfile"]);
  expect(onPressTab).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole("tab", { name: /Inbox/ }));
  expect(onPressTab).toHaveBeenCalledWith("Inbox");
});

// Each row gives the tab that the member is on, whether live video is there at first, and the tab
// that must open once this is reversed.
test.each([
  ["Live", true, "Explore"],
  ["YourProfile", false, "Activity"],
])(
  "when the tab %s disappears, a member who is on it gets to another one",
  (active, hasLiveStreaming, next) => {
    know({ hasLiveStreaming });
    render(bar(active));
    know({ hasLiveStreaming: !hasLiveStreaming });
    // One call and no more, although the effect runs again whenever its inputs change.
    expect(onPressTab.mock.calls).toEqual([[next]]);
  },
);

test("opens no other tab when the settings can't be read, or when the member signs out", () => {
  know({ hasLiveStreaming: false });
  render(bar("YourProfile"));
  // A failed load leaves the last settings in place, so the tab remains. The sign-out does remove
  // them, and the bar then falls back to live video and hides YourProfile, but without settings it
  // must not open another tab.
  act(() => settingsSlice.failed(new Error("no network")));
  expect(tabs()).toContain("YourProfile");
  act(() => setLoggedIn(false));
  expect(onPressTab).not.toHaveBeenCalled();
});

test("asks whether a boost still runs until the server says that it is over", async () => {
  jest.useFakeTimers();
  const tell = async (isBoost: boolean) =>
    boostSlice.success(Object.assign(new BoostAssignments(), { isBoost }));
  const ask = jest.spyOn(BoostModule, "get").mockImplementation(() => tell(false));
  // Answers the first question only; later ones get false. The first minute thus finds the boost
  // running and the second finds it over, which ends the checks. Minutes three and four ask
  // nothing, so the count is 2.
  ask.mockImplementationOnce(() => tell(true));
  // The bar asks about a boost only for members without live video.
  know({ hasLiveStreaming: false });
  await tell(true);
  render(bar("Explore"));
  for (let minute = 0; minute < 4; minute++) {
    // The async `act` lets each answer reach the store before the next minute begins.
    await act(async () => jest.advanceTimersByTime(60_000));
  }
  expect(ask).toHaveBeenCalledTimes(2);
});

test("marks the live tab as new, or with its number of unread messages", async () => {
  render(bar("Explore"));
  expect(await screen.findByText("NEW")).toBeTruthy();
  act(() => emitHostEvent("LIVEME_UNREAD_COUNT", 1_500));
  // This badge writes the number in full, unlike the "1.5K" of the other tabs.
  expect(screen.getByText("1500")).toBeTruthy();
  know({ hasLiveStreaming: true, qelLive: { enabled: true } as Settings["qelLive"] });
  expect(screen.getByText("NEW")).toBeTruthy();
});
