/*
 * Presses Allow, holds back the phone's answer, and then presses Skip as well. Whatever the
 * answer, the member must reach the start page exactly once.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { PushNotificationController } from "../../controllers/PushNotificationController";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { fakeNavigation } from "../fakeNavigation";
import { PushNotificationAsk } from "./PushNotificationAsk";

/**
 * The async `act` lets promises and state changes that follow the press settle before the test
 * goes on.
 */
const press = (name: string) =>
  act(async () => fireEvent.press(screen.getByRole("button", { name })));

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  jest.spyOn(console, "log").mockImplementation();
  jest.spyOn(PushNotificationController, "setHasSeenRequestScreen").mockResolvedValue(true);
  jest.spyOn(PushNotificationController, "registerPushNotificationToken").mockResolvedValue();
});
afterEach(() => jest.restoreAllMocks());

test.each([
  ["allowed", true, 1],
  ["refused by the phone", false, 0],
])("the member goes on to the start page once, %s", async (_what, isAllowed, registrations) => {
  // Registering fails on purpose, to show that the member goes on all the same. So one number
  // serves for both counts: 1 call and 1 logged error when allowed, 0 and 0 when refused.
  const register = jest
    .spyOn(PushNotificationController, "register")
    .mockRejectedValue(new Error());
  const error = jest.spyOn(console, "error").mockImplementation();
  const navigation = fakeNavigation();
  // Going back takes the focus away, which is what keeps the later Skip from navigating again.
  navigation.goBack.mockImplementation(() => navigation.isFocused.mockReturnValue(false));
  let answer = (_isAllowed: boolean) => {};
  jest.spyOn(PushNotificationController, "requestPermissions").mockReturnValue(
    new Promise((resolve) => {
      // Kept so that the test can answer after it has seen that nothing navigates yet.
      answer = resolve;
    }),
  );
  render(<PushNotificationAsk navigation={navigation} startPage="vandu://inbox" />);
  await press("Allow");
  expect(navigation.navigate).not.toHaveBeenCalled();
  await act(async () => answer(isAllowed));
  await press("Skip");
  expect(navigation.navigate.mock.calls).toEqual([["vandu://inbox"]]);
  expect(register).toHaveBeenCalledTimes(registrations);
  expect(error).toHaveBeenCalledTimes(registrations);
});
