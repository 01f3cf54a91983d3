/*
 * Renders the first step of the registration and counts what is announced to a screen reader as
 * "Next" is pressed, a question answered, and "Next" pressed again.
 */
import "../../reachService";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { AccessibilityInfo } from "react-native";
import { serviceForTests } from "../../../api/TestService";
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { fakeNavigation } from "../../fakeNavigation";
import { SignupProfileStepOne } from "./SignupProfileStepOne";

serviceForTests(null);
beforeAll(() => TranslationHelper.start());

test("a phone says what is missing after each press of Next, not after each answer", async () => {
  const end = EventHandler.addListener("LAUNCH_PICKER", (launch) =>
    launch?.resolve({ action: "POSITIVE", value: 0 }),
  );
  const say = jest.spyOn(AccessibilityInfo, "announceForAccessibility");
  render(<SignupProfileStepOne navigation={fakeNavigation()} />);
  fireEvent.press(await screen.findByRole("button", { name: "Next" }));
  expect(say).toHaveBeenCalledTimes(3);
  await act(async () => fireEvent.press(screen.getByRole("button", { name: /here to/ })));
  // The answer shortens the list of missing questions but leaves the presenter's blank array as it
  // is, so the two fields still empty stay silent.
  expect(say).toHaveBeenCalledTimes(3);
  fireEvent.press(screen.getByRole("button", { name: "Next" }));
  // The second press makes a new array for the two questions left: 3 + 2 = 5.
  expect(say).toHaveBeenCalledTimes(5);
  end();
});
