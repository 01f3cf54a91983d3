/*
 * Renders the real terms screen while the first read of the service's configuration fails, then
 * presses the button for another try and the one for the way back. The web frame is replaced by
 * its bare address, which is what the test looks for.
 */
import "../reachService";
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import type { WebFrameProps } from "../../platform/webFrameProps";
import { fakeNavigation } from "../fakeNavigation";
import { TermsConditionsScreen } from "./aboutScreens";

/**
 * Jest moves `jest.mock` to the top of the file and lets its factory use outer variables only if
 * their names begin with `mock`.
 */
const mockFrame = ({ uri }: WebFrameProps) => <Text>{uri}</Text>;
jest.mock("../../platform/WebFrame", () => ({ WebFrame: mockFrame }));

const service = serviceForTests(null);
beforeAll(() => TranslationHelper.start());

test("the terms can be read before the log-in, with another try after a failure", async () => {
  jest.spyOn(console, "error").mockImplementation();
  await service.fail("auth.getConfig", { kind: "drop" });
  const navigation = fakeNavigation();
  render(<TermsConditionsScreen navigation={navigation} />);
  fireEvent.press(await screen.findByRole("button", { name: "RETRY" }));
  expect(await screen.findByText(/\/pages\/terms$/)).toBeTruthy();
  fireEvent.press(screen.getByRole("button", { name: "Back" }));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
