/*
 * The tests draw the offers with a made-up member and read the titles that are in view, while fake
 * timers stand in for the waiting between two pages. They cover the direction of the strip,
 * turning by timer and by screen reader, the cases in which nothing may turn, and that new
 * counters cause no new drawing.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { AccessibilityInfo } from "react-native";
import { PageContext } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Utils } from "../../../core/Utils";
import { Counters } from "../../../model/badgeCounters";
import { User } from "../../../model/members";
import { fakeNavigation } from "../../fakeNavigation";
import { Interstitial } from "./Interstitial";
import { ProductsPresenter } from "./ProductsPresenter";

/**
 * The same time as NEXT_AFTER_MS in the component; the two have to change together.
 */
const PAGE_MS = 4_000;

beforeAll(() => TranslationHelper.start());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * A call without counters makes new ones, and the presenter and onEdit are new each time, so
 * drawing again with this hands over changed props.
 */
const offers = (counters = new Counters()) => (
  <Interstitial
    user={Object.assign(new User(), { gender: "MALE" })}
    counters={counters}
    hasPremium={false}
    hasBanner={false}
    products={new ProductsPresenter()}
    onEdit={jest.fn()}
  />
);

async function show() {
  render(offers());
  // Until it's known whether they may move.
  await act(async () => {});
}

/**
 * Hidden elements are left out by default, so this finds the page in view; with
 * includeHiddenElements it gives the whole strip in its order.
 */
const titles = (options?: object) =>
  screen.getAllByText(/^See who/, options).map(({ props }) => props.children);

test.each([
  ["left to right", false, ["See who likes you", "See who visited you"]],
  ["right to left", true, ["See who visited you", "See who likes you"]],
])(
  "the offers stand in the direction of the language, and turn by themselves: %s",
  async (_, isRtl, strip) => {
    // The fake clock must be in place before the drawing, or the interval would start on the real
    // one.
    jest.useFakeTimers();
    jest.spyOn(Utils, "isRtl").mockReturnValue(isRtl);
    await show();
    expect(titles({ includeHiddenElements: true })).toEqual(strip);
    expect(titles()).toEqual(["See who likes you"]);
    act(() => jest.advanceTimersByTime(PAGE_MS));
    expect(titles()).toEqual(["See who visited you"]);
    // Three turns from the second of two pages: (1 + 3) % 2 = 0, the first page again.
    act(() => jest.advanceTimersByTime(3 * PAGE_MS));
    expect(titles()).toEqual(["See who likes you"]);
  },
);

test("a member who can't swipe can turn the offers with a screen reader, and then they stay", async () => {
  jest.useFakeTimers();
  await show();
  const turn = (actionName: string) =>
    fireEvent(screen.getByRole("adjustable"), "accessibilityAction", {
      nativeEvent: { actionName },
    });
  turn("increment");
  expect(titles()).toEqual(["See who visited you"]);
  act(() => jest.advanceTimersByTime(PAGE_MS));
  expect(titles()).toEqual(["See who visited you"]);
  // The first step goes from 1 to 0, and the second stays at 0 rather than going round to the last
  // page.
  turn("decrement");
  turn("decrement");
  expect(titles()).toEqual(["See who likes you"]);
});

test("the offers don't turn while another page covers them", async () => {
  jest.useFakeTimers();
  const page = fakeNavigation();
  render(<PageContext value={page}>{offers()}</PageContext>);
  await act(async () => page.cover());
  act(() => jest.advanceTimersByTime(2 * PAGE_MS));
  expect(titles()).toEqual(["See who likes you"]);
});

test("the offers don't turn by themselves for members who want less movement", async () => {
  jest.useFakeTimers();
  jest.spyOn(AccessibilityInfo, "isReduceMotionEnabled").mockResolvedValue(true);
  await show();
  act(() => jest.advanceTimersByTime(2 * PAGE_MS));
  expect(titles()).toEqual(["See who likes you"]);
});

test("the offers aren't drawn again when a number changes that they don't show", async () => {
  await show();
  // Watched only after the first drawing, which does read texts.
  const drawing = jest.spyOn(Translation, "get");
  screen.rerender(offers(Object.assign(new Counters(), { likesMeTotal: 7 })));
  expect(drawing).not.toHaveBeenCalled();
});
