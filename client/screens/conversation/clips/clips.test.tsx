/*
 * Renders the two clip notices by themselves and checks that presses reach the callbacks they were
 * given. Both look their words up by text or label, so `TranslationHelper` is started before the
 * first test.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { OnboardingClips } from "./OnboardingClips";
import { TooltipClips } from "./TooltipClips";

beforeAll(() => TranslationHelper.start());

test("the introduction of clips shows while it is wanted, and both its buttons close it", () => {
  const onSeenOnboarding = jest.fn();
  render(<OnboardingClips visible={false} onSeenOnboarding={onSeenOnboarding} />);
  expect(screen.toJSON()).toBeNull();
  screen.rerender(<OnboardingClips visible onSeenOnboarding={onSeenOnboarding} />);
  screen.getByText(/^Meet Clips/);
  // The notice doesn't hide itself: `visible` stays true after the first press, so the second one
  // still finds its button and the count reaches 2.
  fireEvent.press(screen.getByLabelText("GOT IT"));
  fireEvent.press(screen.getByText("GOT IT"));
  expect(onSeenOnboarding).toHaveBeenCalledTimes(2);
});

test("the hint about clips closes with a press anywhere", () => {
  const onPress = jest.fn();
  render(<TooltipClips onPress={onPress} />);
  fireEvent.press(screen.getByText("Send a Clip!"));
  expect(onPress).toHaveBeenCalledTimes(1);
});
