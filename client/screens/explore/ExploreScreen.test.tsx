/*
 * Renders the explore screen against a test service and follows two paths: a hint that has to be
 * closed before a like reaches the service, and the announcement of the next person to a screen
 * reader. Both tests need measure(), since the screen draws its cards only once a layout has told
 * it their size. Hints that a test doesn't want are stored as seen before the render, because the
 * presenter reads them while it loads.
 */
import "../reachService";
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { Image } from "expo-image";
import { AccessibilityInfo } from "react-native";
import { ExploreModule } from "../../api/ExploreModule";
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { fakeNavigation } from "../fakeNavigation";
import { ExploreScreen } from "./ExploreScreen";

const service = serviceForTests();

beforeAll(() => TranslationHelper.start());

/** Tells each view its size, as a phone would. */
function measure(): void {
  const nativeEvent = { layout: { x: 0, y: 51, width: 360, height: 600 } };
  act(() => {
    for (const view of screen.root.findAll(({ props }) => props.onLayout)) {
      view.props.onLayout({ nativeEvent });
    }
  });
}

test("a phone shows a hint on the first card, and then takes a like", async () => {
  await ExploreModule.setTutorialSeen();
  // Here a card's time is over at once, unless its member goes at their own pace.
  jest.spyOn(AccessibilityInfo, "isScreenReaderEnabled").mockResolvedValue(true);
  // These hints would come next, and keep the buttons from presses once more.
  await ExploreModule.setSuperLikeOnboardingShown();
  await ExploreModule.setSuperLikeFreeOnboardingShow();
  render(<ExploreScreen navigation={fakeNavigation()} />);
  // Without a layout there are no cards yet, and so no button to like one.
  expect(screen.queryByRole("button", { name: "Like" })).toBeNull();
  measure();
  await screen.findByText(/thumbs up/);
  // Views that were drawn since the first call have had no layout so far.
  measure();
  fireEvent.press(screen.getByRole("button", { name: /thumbs up/ }));
  // No photo arrives by itself in a test, so the images are told that they have loaded.
  for (const image of screen.UNSAFE_getAllByType(Image)) {
    act(() => image.props.onLoad?.());
  }
  const [like] = await screen.findAllByRole("button", { name: "Like" });
  fireEvent.press(like as NonNullable<typeof like>);
  await waitFor(async () => expect(await service.calls()).toContain("Explore.like"));
});

test.each([
  ["member", "Skip"],
  ["discover", "No"],
])("a screen reader tells who comes next (%s)", async (scenario, button) => {
  jest.spyOn(AccessibilityInfo, "isScreenReaderEnabled").mockResolvedValue(true);
  const announce = jest.mocked(AccessibilityInfo.announceForAccessibility).mockClear();
  await service.signIn(scenario);
  await ExploreModule.setTutorialSeen();
  await ExploreModule.setLikeOnboardingShown();
  await ExploreModule.setSuperLikeOnboardingShown();
  await ExploreModule.setSuperLikeFreeOnboardingShow();
  render(<ExploreScreen navigation={fakeNavigation()} />);
  measure();
  fireEvent.press(await screen.findByRole("button", { name: button }));
  await waitFor(() => expect(announce).toHaveBeenCalledTimes(2));
  // The set drops repeats: if the same text were spoken twice, its size would be 1.
  expect(new Set(announce.mock.calls.flat()).size).toBe(2);
});
