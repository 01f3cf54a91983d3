/*
 * Draws the card of a found member with mocked events and checks what it shows and which event
 * each press sends. The mocks change nothing, so a test plays the owner's part itself: it presses,
 * expects the event, then draws again with a marked copy of the card. Fading runs on fake timers,
 * which `wait` moves on before a test expects a text to be gone. The first test leaves the screen
 * out and asks `badgesOf` directly.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { FoundMember, SearchCard, SearchCardType } from "../../../model/searches";
import { badgesOf } from "./memberBadges";
import { SearchUserCard } from "./SearchUserCard";

/**
 * At least as long as a cover needs to fade out; with less, its texts would still be found.
 */
const FADED_MS = 400;

const events = {
  onCardPress: jest.fn(),
  onDoYouMatchPress: jest.fn(),
  onHideUserPress: jest.fn(),
  onUndoHidePress: jest.fn(),
  onBlockUserPress: jest.fn(),
  onUnblockUserPress: jest.fn(),
  onReportUserPress: jest.fn(),
};

const memberOf = (fields: Partial<FoundMember>) =>
  Object.assign(new FoundMember(), { userid: 7, firstName: "Ann", age: 29, ...fields });
const cardOf = (fields: Partial<FoundMember> = {}, marks: Partial<SearchCard> = {}) =>
  Object.assign(new SearchCard(), { type: SearchCardType.USER, data: memberOf(fields), ...marks });
/**
 * A clone, because the card is memoized: the same record changed in place would not be drawn anew.
 */
const marked = (card: SearchCard, marks: Partial<SearchCard>) => Object.assign(card.clone(), marks);

const draw = (card: SearchCard) => (
  <SearchUserCard {...events} card={card} style={{ width: 180, height: 180 }} />
);
/** A finger reaches it also beside the buttons of a notice. */
const member = () => screen.getByLabelText(/^Ann/, { includeHiddenElements: true });
const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
/**
 * Inside `act`, so that state set by the timers is drawn before the next line looks.
 */
const wait = () => act(() => jest.advanceTimersByTime(FADED_MS));

beforeAll(() => TranslationHelper.start());
// The mocks are shared by the tests, so calls from one would otherwise count in the next.
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test("a card shows as many badges as there is room for", () => {
  const all = { ismatch: true, islike: true, firstinsearch: true, isboost: true, isnew: true };
  const keys = (fields: Partial<FoundMember>) => badgesOf(memberOf(fields)).map((b) => b.textKey);
  // Match takes the place of like, and VIP that of premium. That leaves five: match, first, boost,
  // VIP and new; the limit of four cuts off new.
  expect(keys({ ...all, ispremium: true, ispremiumvip: true })).toEqual([
    "socialprofile.floatingbutton_match",
    "search.fis_title",
    "shared.boost",
    "socialprofile.product_title_premium_vip",
  ]);
  expect(keys({})).toEqual([]);
});

// The question needs a score of at most 0 and a member who is not first in search. Null counts as
// 0 and asks, even beside a match; 1 does not ask, nor does 0 with `firstinsearch`.
test.each([
  ["without a score", { matchscore: null, ismatch: true }, true],
  ["with a score", { matchscore: 1 }, false],
  ["first in search", { matchscore: 0, firstinsearch: true }, false],
])("asks whether they match: %s", (_name, fields, asks) => {
  const card = cardOf(fields);
  render(draw(card));
  expect(screen.queryAllByText("Do you match?")).toHaveLength(asks ? 1 : 0);
  if (asks) {
    press("Do you match?");
    expect(events.onDoYouMatchPress).toHaveBeenCalledWith(card);
    // The question lies beside the card's own touch target, not in it, so one press must not open
    // the member too.
    expect(events.onCardPress).not.toHaveBeenCalled();
  }
});

test("a member who was hidden can be brought back, and comes back when the server refuses", () => {
  const card = cardOf();
  render(draw(card));
  fireEvent(member(), "longPress");
  press("Hide");
  expect(events.onHideUserPress).toHaveBeenCalledWith(card);

  const hidden = marked(card, { isHidden: true });
  screen.rerender(draw(hidden));
  wait();
  expect(screen.getByText("Ann is now hidden")).toBeTruthy();
  press("Undo hide");
  expect(events.onUndoHidePress).toHaveBeenCalledWith(hidden);

  // False rather than null: the card has had a cover, which therefore stays mounted and can fade
  // out.
  screen.rerender(draw(marked(hidden, { isHidden: false })));
  wait();
  expect(screen.queryByText("Ann is now hidden")).toBeNull();
  // Were the menu still open in the card's state, it would come back as soon as the hidden mark is
  // gone.
  expect(screen.queryByText("Cancel")).toBeNull();
});

test("a member who was blocked before is shown as blocked until they are unblocked", () => {
  // The card itself has no mark, so the member's own field decides. A long press then opens no
  // menu.
  const card = cardOf({ fromUserBlockedToUser: true });
  render(draw(card));
  fireEvent(member(), "longPress");
  expect(screen.queryByText("Cancel")).toBeNull();
  press("Unblock user");
  expect(events.onUnblockUserPress).toHaveBeenCalledWith(card);
  // The member's field is still true here; the card's false wins because `??` passes over only
  // null and undefined.
  screen.rerender(draw(marked(card, { isBlocked: false })));
  wait();
  expect(screen.queryByText("Ann is now blocked")).toBeNull();
});

test("a screen reader finds the menu without a long press", () => {
  const card = cardOf();
  render(draw(card));
  // The action opens the same menu as a long press does, without the touch.
  fireEvent(member(), "accessibilityAction", { nativeEvent: { actionName: "longpress" } });
  press("Report");
  expect(events.onReportUserPress).toHaveBeenCalledWith(card);
  wait();
  expect(screen.queryByText("Report")).toBeNull();
});

test.each([
  ["hidden", { isHidden: true }, "Undo hide"],
  ["blocked", { isBlocked: true }, "Unblock user"],
])("VoiceOver offers no card that a notice covers: the member is %s", (_, marks, button) => {
  // A score of 0 adds the question, so there are two buttons under the notice that must go
  // unheard. Only the button of the notice may be left.
  render(draw(cardOf({ matchscore: 0 }, marks)));
  const heard = screen.getAllByRole("button", { includeHiddenElements: false });
  expect(heard).toEqual([screen.getByRole("button", { name: button })]);
});
