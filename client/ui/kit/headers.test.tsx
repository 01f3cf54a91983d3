/*
 * Checks the headers, the counter badge, the tabs and the country flag through what a user can see
 * or press. The three headers share one test despite their different props. The tabs are tested as
 * a component that keeps its own page but also follows its owner.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { CounterInCircle } from "./CounterInCircle";
import { CountryFlag } from "./CountryFlag";
import { HeaderWithLabel } from "./HeaderWithLabel";
import { HeaderWithTabs } from "./HeaderWithTabs";
import { HeaderWithTabsItem } from "./HeaderWithTabsItem";
import { MainNavigationHeader } from "./MainNavigationHeader";
import { NavigationHeader } from "./NavigationHeader";

beforeAll(() => TranslationHelper.start());

test.each([
  ["MainNavigationHeader", <MainNavigationHeader key="" title="Gifts" onBackPress={jest.fn()} />],
  ["NavigationHeader", <NavigationHeader key="" label="Gifts" onPressBack={jest.fn()} />],
  ["HeaderWithLabel", <HeaderWithLabel key="" headerText="Gifts" onPressBack={jest.fn()} />],
])("%s has a named title and a named way back", (_, header) => {
  render(header);
  expect(screen.getByRole("header", { name: "Gifts" })).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("button", { name: "Back" }));
  // The headers name their back handler differently, so the mock is read back from the element's
  // props, whichever of the two is set.
  const { onBackPress, onPressBack } = header.props as { [handler: string]: jest.Mock };
  expect(onBackPress ?? onPressBack).toHaveBeenCalledTimes(1);
});

// A missing limit and a limit of 0 both mean 999. The limit itself is still written out: 999 reads
// "999", 1000 reads "999+", and 12 with the limit 9 reads "9+".
test.each([
  [999, undefined, "999"],
  [1000, undefined, "999+"],
  [1000, 0, "999+"],
  [12, 9, "9+"],
])("a count of %s with the limit %s reads %s", (counter, maxCounter, text) => {
  render(<CounterInCircle counter={counter} maxCounter={maxCounter} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
});

describe("tabs", () => {
  const onChange = jest.fn();
  const tabs = (selectedTab: string) => (
    <HeaderWithTabs selectedTab={selectedTab} onChange={onChange}>
      <HeaderWithTabsItem routeKey="likes" label="Likes" counter={0}>
        <Text>Who likes you</Text>
      </HeaderWithTabsItem>
      <HeaderWithTabsItem routeKey="visitors" label="Visitors" counter={3}>
        <Text>Who came by</Text>
      </HeaderWithTabsItem>
    </HeaderWithTabs>
  );

  test("show the page that is pressed or that the owner names, and report only presses", () => {
    render(tabs("likes"));
    expect(screen.getByText("Who likes you")).toBeOnTheScreen();
    fireEvent.press(screen.getByRole("tab", { name: /Visitors/ }));
    expect(screen.getByText("Who came by")).toBeOnTheScreen();
    // The index of the tab is reported, not its `routeKey`: "Visitors" is the second, hence 1.
    expect(onChange.mock.calls).toEqual([[1]]);
    // The owner still says "likes" after the press, so passing "likes" again would be no change.
    // It names "visitors" first, then returns. Neither step may call `onChange`, whose count stays
    // at 1.
    screen.rerender(tabs("visitors"));
    screen.rerender(tabs("likes"));
    expect(screen.getByText("Who likes you")).toBeOnTheScreen();
    expect(onChange).toHaveBeenCalledTimes(1);
  });
});

// "constructor" is a name that plain JavaScript objects inherit, so a simple lookup in a table of
// flags would find something for it. It must be treated as unknown, like "UK".
test.each([
  ["", "No language code specified"],
  ["UK", "UK not found in CountryFlagsResources"],
  ["constructor", "constructor not found in CountryFlagsResources"],
])('draws no flag for "%s", and says why', (code, warning) => {
  const warned = jest.spyOn(console, "warn").mockImplementation(() => {});
  render(<CountryFlag code={code} />);
  expect(screen.toJSON()).toBeNull();
  expect(warned).toHaveBeenCalledWith(warning);
  warned.mockRestore();
});
