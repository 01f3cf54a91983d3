/*
 * Checks that the button of the failure view calls the reload function which the web frame hands
 * out.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import type { WebFrameProps } from "../../platform/webFrameProps";
import { Webpage } from "./Webpage";

const mockReload = jest.fn();
// This frame fails at once: it draws nothing but the failure view.
jest.mock("../../platform/WebFrame", () => ({
  WebFrame: ({ renderFailure }: WebFrameProps) => renderFailure(mockReload),
}));

test("a page that can't be loaded can be tried again", async () => {
  await TranslationHelper.start();
  render(<Webpage uri="https://localhost/help" />);
  // The frame arrives through a dynamic import, so the button has to be waited for.
  fireEvent.press(await screen.findByRole("button", { name: "RETRY" }));
  expect(mockReload).toHaveBeenCalledTimes(1);
});
