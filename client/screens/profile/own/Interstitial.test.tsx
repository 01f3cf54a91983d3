import { act, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/TranslationHelper";
import { Utils } from "../../../core/Utils";
import { Counters } from "../../../model/badgeCounters";
import { User } from "../../../model/members";
import { Interstitial } from "./Interstitial";
import { ProductsPresenter } from "./ProductsPresenter";

const PAGE_MS = 4_000;

beforeAll(() => TranslationHelper.start());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  ["left to right", false, ["See who likes you", "See who visited you"]],
  ["right to left", true, ["See who visited you", "See who likes you"]],
])("the offers follow each other as the language runs: %s", (_, isRtl, strip) => {
  jest.useFakeTimers();
  jest.spyOn(Utils, "isRtl").mockReturnValue(isRtl);
  render(
    <Interstitial
      user={Object.assign(new User(), { gender: "MALE" })}
      counters={new Counters()}
      hasPremium={false}
      hasBanner={false}
      products={new ProductsPresenter()}
      onEdit={jest.fn()}
    />,
  );
  const titles = (options?: object) =>
    screen.getAllByText(/^See who/, options).map(({ props }) => props.children);
  expect(titles({ includeHiddenElements: true })).toEqual(strip);
  expect(titles()).toEqual(["See who likes you"]);
  act(() => jest.advanceTimersByTime(PAGE_MS));
  expect(titles()).toEqual(["See who visited you"]);
  act(() => jest.advanceTimersByTime(3 * PAGE_MS));
  expect(titles()).toEqual(["See who likes you"]);
});
