/*
 * Renders whole offer cards and checks them by the words on the screen and the calls to their
 * callbacks. `storyOf` and `card` build the least that a card needs, and each test changes
 * `active` or the partner by drawing again. The countdown is tested on a fake clock, set relative
 * to CLOSING_AT.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { XSell } from "../../../model/crossSells";
import { User } from "../../../model/members";
import { Story } from "../../../model/stories";
import { OrnuCountdownCard } from "./OrnuCountdownCard";
import { WomConsentCard } from "./WomConsentCard";

/**
 * Has to be the moment that the countdown itself counts towards, as the expected texts are worked
 * out from it.
 */
const CLOSING_AT = Date.UTC(2022, 5, 30, 8);

// The tests look for finished texts, so these have to be there before the first card is drawn.
beforeAll(() => TranslationHelper.start());
// Runs after a failed test as well, so a fake clock never reaches the next one.
afterEach(() => jest.useRealTimers());

const ann = Object.assign(new User(), { firstName: "Ann", gender: "FEMALE" });

const storyOf = (xSellPartner: number) =>
  Object.assign(new Story(), { xSell: Object.assign(new XSell(), { xSellPartner }) });

/**
 * Each call makes new mocks, so the calls of one card aren't counted for another.
 */
const card = (story: Story) => ({
  story,
  user: ann,
  containerSize: { width: 390, height: 737 },
  onActivated: jest.fn(),
  onPressContinue: jest.fn(),
  onPressSkip: jest.fn(),
});

test("an advert reports each time that it comes to the top, and which button was pressed", () => {
  const story = storyOf(1);
  const props = card(story);
  const draw = (active: boolean) => <WomConsentCard {...props} active={active} />;
  render(draw(true));
  // Drawing again hands a new function to useActivation, which must not count as another arrival
  // on top.
  screen.rerender(draw(true));
  expect(props.onActivated.mock.calls).toEqual([[story]]);
  screen.rerender(draw(false));
  screen.rerender(draw(true));
  expect(props.onActivated.mock.calls).toEqual([[story], [story]]);

  fireEvent.press(screen.getByText("YES, I WANT IT"));
  fireEvent.press(screen.getByText("NOT INTERESTED"));
  expect(props.onPressContinue.mock.calls).toEqual([[0, story]]);
  expect(props.onPressSkip.mock.calls).toEqual([[story]]);
});

test("only the questions for Qel and Ornu say that the member's matches will be informed", () => {
  // 1 and 2 are the partners with words of their own, 3 is one without.
  const found = [1, 2, 3].map((partner) => {
    render(<WomConsentCard {...card(storyOf(partner))} active />);
    const texts = screen.queryAllByText(/inform your matches/).length;
    // Otherwise the next card would be drawn while this one is still mounted.
    screen.unmount();
    return texts;
  });
  expect(found).toEqual([1, 1, 0]);
});

test("the countdown of a card runs only while it is on top, and is right as soon as it is there again", () => {
  // 90,061,500 ms are 1 day, 1 hour, 1 minute, 1 second and a half. The half keeps the checks away
  // from the moment at which the seconds change.
  jest.useFakeTimers({ now: CLOSING_AT - 90_061_500 });
  const props = card(storyOf(2));
  const draw = (active: boolean) => <OrnuCountdownCard {...props} countdown active={active} />;
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  render(draw(true));
  screen.getByText("1 day, 1 hour, 1 minute and 1 second");
  pass(1000);
  screen.getByText("1 day, 1 hour, 1 minute and 0 seconds");
  screen.rerender(draw(false));
  // An hour passes while the card isn't on top, and the text stands still. Back on top, it has to
  // show the hour gone at once, without waiting for a tick.
  pass(3_600_000);
  screen.getByText("1 day, 1 hour, 1 minute and 0 seconds");
  screen.rerender(draw(true));
  screen.getByText("1 day, 0 hours, 1 minute and 0 seconds");
  // Without `countdown`, the same card turns into the advert.
  screen.rerender(<OrnuCountdownCard {...props} active />);
  screen.getByText("TRY ORNU");
});
