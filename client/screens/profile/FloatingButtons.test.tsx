/*
 * Renders the bar with fake timers and a made-up profile, and checks when its buttons take presses
 * and what screen readers are told. Relations change by rerendering, so the bar keeps its state
 * from one to the next.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { AccessibilityInfo, View } from "react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Person } from "../../model/members";
import { FloatingButtons } from "./FloatingButtons";
import type { TheirProfilePresenter } from "./TheirProfilePresenter";

const DOUBLE_TAP_MS = 400;

beforeAll(() => TranslationHelper.start());
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const like = jest.fn();
const profile = { like, decline: jest.fn() } as Partial<TheirProfilePresenter>;
const barFor = (...relation: string[]) => (
  <FloatingButtons
    user={Person.fromJson({ details: { relation } })}
    shouldVote={false}
    hasSuperLike
    isSuperLiking={false}
    profile={profile as TheirProfilePresenter}
  />
);

// The buttons rest after the first drawing and again after "No, thanks" gives way to "Like". Each
// time the first press must do nothing, and the one after 400 ms must count.
test("a double tap on a row, or on 'No, thanks', doesn't press the button that takes its place", () => {
  const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
  const { rerender } = render(barFor("othervoteyes"));
  press("No, thanks");
  expect(profile.decline).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(DOUBLE_TAP_MS));
  press("No, thanks");
  expect(profile.decline).toHaveBeenCalledTimes(1);

  rerender(barFor("othervoteyes", "ivoteno"));
  press("Like");
  expect(like).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(DOUBLE_TAP_MS));
  press("Like");
  expect(like).toHaveBeenCalledTimes(1);
});

test("screen readers tell of a match that the member makes here, and of no older one", () => {
  const announce = jest.spyOn(AccessibilityInfo, "announceForAccessibility");
  const { rerender } = render(barFor("match"));
  expect(announce).not.toHaveBeenCalled();
  // Takes the bar off the screen. The bar remembers from its first drawing whether there was a
  // match, so only a new one starts without it.
  rerender(<View />);
  rerender(barFor("othervoteyes"));
  rerender(barFor("othervoteyes", "ivoteyes", "match"));
  expect(announce).toHaveBeenCalledWith("We match");
});
