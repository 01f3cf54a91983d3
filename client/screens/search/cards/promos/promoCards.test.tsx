/*
 * Tests the promotion cards as SearchPromoCard draws them, and the heights that heightOfPromo
 * gives them. The first test follows one card from being seen through repeated presses; the second
 * compares heights across widths and text sizes.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { PixelRatio } from "react-native";
import { PromoLogger } from "../../../../controllers";
import { TranslationHelper } from "../../../../core/texts/TranslationHelper";
import { Promo } from "../../../../model/promos";
import { SearchCard } from "../../../../model/searches";
import { heightOfPromo } from "./promoMeasures";
import { SearchPromoCard } from "./SearchPromoCard";

const promoOf = (template: string, templateData = {}) =>
  Object.assign(new Promo(), { template, templateData, promoCode: "code" });

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  // The log fails in these tests, so a card has to be drawn and take presses without it.
  jest.spyOn(PromoLogger, "logPromoAction").mockRejectedValue(new Error("No log"));
});
afterEach(() => jest.restoreAllMocks());

test("a promotion counts as seen, and waits for what its press has started", async () => {
  const card = new SearchCard();
  const promo = promoOf("chat_limit_v1", { firstName: "Ann <b>B</b> & co" });
  // Each call of onPress puts its own resolve in here, so the test decides when that press is
  // over.
  let finish = () => {};
  const onPress = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)));
  const style = { width: 374, height: heightOfPromo(promo, 374) ?? 0 };
  render(<SearchPromoCard card={card} promo={promo} onPress={onPress} style={style} />);
  expect(PromoLogger.logPromoAction).toHaveBeenCalledWith("promoview", "code");
  expect(screen.getByText(/Ann <b>B<\/b> & co/)).toBeTruthy();

  const button = screen.getByRole("button");
  // The second press comes while the first is still pending and must not call onPress again; after
  // finish() the button works once more.
  fireEvent.press(button);
  fireEvent.press(button);
  expect(onPress.mock.calls).toEqual([[card, promo]]);
  await act(async () => finish());
  fireEvent.press(button);
  expect(onPress).toHaveBeenCalledTimes(2);
  await act(async () => finish());
});

test("a promotion has room for its text on any phone", () => {
  const scale = jest.spyOn(PixelRatio, "getFontScale").mockReturnValue(1);
  const boost = promoOf("boost", { cost: 12 });
  // The layout takes 96 beside the title, which leaves 504 of 600 and 208 of 304. Two lines need
  // 64 + 2 * 19 = 102 and fit in the least height of 116; only a third line, with 121, makes the
  // narrow card higher.
  const wide = heightOfPromo(boost, 600) ?? 0;
  const narrow = heightOfPromo(boost, 304) ?? 0;
  scale.mockReturnValue(1.5);
  const large = heightOfPromo(boost, 304) ?? 0;
  expect(wide).toBe(116);
  expect(narrow).toBeGreaterThan(wide);
  expect(large).toBeGreaterThan(narrow);
  expect(heightOfPromo(promoOf("facebook_ad"), 304)).toBeNull();
});
