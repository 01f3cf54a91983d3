/*
 * Checks which partner the landing page's header advertises, which address a press on its banner
 * opens and when the tabs are missing. `open` fixes the day of the month, resets the shared
 * configuration and renders the bar, and only then delivers a configuration, as happens when it
 * arrives late.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { configSlice } from "../../api/store/slices";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Config } from "../../model/configuration";
import * as addresses from "../../platform/addresses";
import { DeviceConstants } from "../../platform/constants";
import { MovingValue } from "../../platform/movement";
import { LandingTabBar } from "./LandingTabBar";

const tabs = ["Login", "Signup"].map((name) => ({ name, title: name, params: {} }));

beforeAll(() => TranslationHelper.start());
// Also gives back the real `getDate`, which `open` replaces for the whole process.
afterEach(() => jest.restoreAllMocks());

/** The tab bar on the given day, with the configuration once it has arrived. */
function open(index: number, config: Partial<Config> | null, day = 1) {
  jest.spyOn(Date.prototype, "getDate").mockReturnValue(day);
  // The slice outlives a test, so without this a configuration from the test before could still
  // apply.
  configSlice.loading();
  render(
    <LandingTabBar
      tabs={tabs}
      index={index}
      position={new MovingValue(0)}
      onPressTab={jest.fn()}
    />,
  );
  if (config) {
    act(() => configSlice.success(Object.assign(new Config(), config)));
  }
}

/**
 * Uses the device's own country, so the bar picks Qel wherever the tests run. The "XX" row below
 * names a different country and gets Ornu.
 */
const qel = { qelCountriesAnonymous: [DeviceConstants.country] };

// The expected sources equal 11 plus the remainder of the day divided by three: day 2 gives 13,
// day 3 gives 11, and day 31 leaves 1 and gives 12.
test.each<[name: string, config: Partial<Config> | null, day: number, text: string, query: string]>(
  [
    [
      "Ornu without a connection",
      null,
      2,
      "Meet new people on Ornu",
      "partner=2&campaign=12&source=13",
    ],
    ["Qel, live", qel, 1, "Now live on QEL", "partner=1&campaign=12&source=12"],
    ["Ornu, live", {}, 3, "Now live on Ornu", "partner=2&campaign=12&source=11"],
    [
      "Ornu",
      { qelCountriesAnonymous: ["XX"] },
      31,
      "Meet new people on Ornu",
      "partner=2&campaign=12&source=12",
    ],
  ],
)("advertises %s", async (_name, config, day, text, query) => {
  const openAddress = jest.spyOn(addresses, "openAddress").mockResolvedValue();
  jest.spyOn(addresses, "canOpenAddress").mockResolvedValue(true);
  open(0, config, day);
  // The asynchronous `act` lets promises that the press starts settle before the address is
  // checked.
  await act(async () => fireEvent.press(screen.getByText(text)));
  expect(openAddress).toHaveBeenCalledWith(expect.stringMatching(`/xsell\\?${query}$`));
  expect(screen.getAllByRole("tab")).toHaveLength(2);
});

test("the page says why nobody can sign up here, and has no tabs where the service is closed", () => {
  open(1, qel);
  expect(screen.getByText(/Sign up with our partner Quellora/)).toBeTruthy();
  // Takes the first bar away before the shared configuration changes again.
  screen.unmount();
  open(0, { isSanctionedCountry: true });
  expect(screen.queryAllByRole("tab")).toEqual([]);
});
