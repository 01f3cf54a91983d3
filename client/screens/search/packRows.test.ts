/*
 * Checks how cards are packed into rows, how the grid fits a window, and when fresh results count
 * as new. Cards are written as short texts, which `cardsOf` turns into cards and `letterOf` turns
 * back, so that rows can be compared as text.
 */
import { PixelRatio } from "react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Promo } from "../../model/promos";
import { FoundMember, SearchCard, type SearchCardType } from "../../model/searches";
import { heightOfPromo } from "./cards/promos/promoMeasures";
import { hasNewResults } from "./hasNewResults";
import { fitGrid, packRows } from "./packRows";

beforeAll(() => TranslationHelper.start());

const TYPES: { readonly [letter: string]: SearchCardType } = {
  U: "USER",
  B: "USERBLUR",
  P: "PROMO_BIG",
  X: "PROMO",
  E: "ENDOFRESULTS",
};

/** "U1 P2" are a member and a promotion; X is one that can't be shown. */
const cardsOf = (text: string) =>
  text.split(" ").map((name) => {
    // Takes the first two characters, so a place has to be a single digit.
    const [letter = "", id] = name;
    return Object.assign(new SearchCard(), {
      type: TYPES[letter],
      place: Number(id),
      data: "UB".includes(letter) ? Object.assign(new FoundMember(), { userid: Number(id) }) : null,
      promos: [{ template: letter === "P" ? "new_users" : "facebook_ad" }],
    });
  });

const letterOf = ({ type }: SearchCard) =>
  Object.keys(TYPES).find((letter) => TYPES[letter] === type);

// In the first case P2 gets its row at once while U1 still waits for a neighbour. U3 then fills
// that row, which therefore stands below the promotion.
test.each([
  [2, "U1 P2 U3 U4 E5", "P2 | U1 U3 | U4 E5"],
  [2, "U1 U2 U3", "U1 U2 | U3"],
  [2, "U1 X2 U3", "U1 U3"],
  [1, "U1 P2 U3", "U1 | P2 | U3"],
])("leaves no hole in %i columns: %s", (columns, cards, expected) => {
  const rows = packRows(cardsOf(cards), { columns, side: 100, width: 200 });
  const promoHeight =
    heightOfPromo(Object.assign(new Promo(), { template: "new_users" }), 200) ?? 0;
  // Makes sure that the promotion has a height, and one that can't be mistaken for the 100 of a
  // square card.
  expect(promoHeight).toBeGreaterThan(100);
  const names = rows.map((row) =>
    row.rows.map((card) => `${letterOf(card)}${card.place}`).join(" "),
  );
  expect(names.join(" | ")).toBe(expected);
  expect(rows.map(({ height }) => height)).toEqual(
    names.map((name) => (name.startsWith("P") ? promoHeight + 8 : 108)),
  );
});

// The change comes at half a column: (271 - 8) / 176 is just below 1.5 and rounds to 1, (272 - 8)
// / 176 is 1.5 and rounds to 2. The result is kept between 1 and 2, for 80 and 1280. Larger
// letters need wider columns.
test.each([
  [80, 1, 1],
  [271, 1, 1],
  [272, 1, 2],
  [390, 1, 2],
  [1280, 1, 2],
  [360, 1.3, 2],
  [360, 1.5, 1],
])("fills a window that is %i wide, with letters of size %d", (window, letters, expected) => {
  jest.spyOn(PixelRatio, "getFontScale").mockReturnValue(letters);
  const { columns, side } = fitGrid(window);
  expect(columns).toBe(expected);
  // Nothing of the window is left over: for 272 the side is (272 - 24) / 2 = 124, and 2 * 132 + 8
  // = 272.
  expect(columns * (side + 8) + 8).toBe(window);
});

// A changed order of members can count as new, while other blurred cards or a promotion that moved
// do not.
test.each([
  ["U1 U2 U3 U4 U5 U6 U7 U8 U9", "U1 U2 U3 U4 U5 U6 U7 U9 U8", true],
  ["U1 U2 U3 U4 U5 U6 U7 U8 U9 E0", "U1 U2 U3 U4 U5 U6 U7 U9 U8 E0", false],
  ["B1 B2 B3", "B4 B5 B6", false],
  ["U1 U2 U3 U4 U5", "U1 U3 U2 U4 U5", true],
  ["U1 U2 U3", "E4", false],
  ["P1 U2 U3 U4 U5", "U2 U3 P4 U4 U5", false],
])("tells whether members who see %s should know of %s", (shown, fresh, expected) => {
  expect(hasNewResults(cardsOf(shown), cardsOf(fresh))).toBe(expected);
});

test("hidden members don't make the others look new", () => {
  // The fresh results lack the hidden member, so the others have each moved up by one place.
  const [first, ...others] = cardsOf("U1 U2 U3 U4");
  const hidden = Object.assign(first as SearchCard, { isHidden: true });
  expect(hasNewResults([hidden, ...others], others)).toBe(false);
});
