/*
 * Goes through each guide of IOSPermissions, and the one without a permission type, checking the
 * numbered steps and the button.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Permissions } from "../../core/Permissions";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { IOSPermissions } from "./IOSPermissions";

beforeAll(() => TranslationHelper.start());

test.each([
  ["camera", ["Go to Settings", "Tap Privacy", "Switch on Camera", "Switch on Microphone"]],
  ["photo", ["Go to Settings", "Tap Privacy", "Switch on Photos"]],
  ["notifications", ["Go to Settings", "Tap Notifications", "Switch on Allow Notifications"]],
  [undefined, ["Go to Settings", "Tap Notifications", "Select Vandu"]],
] as const)("the guide for %s lists all its steps", async (permissionType, steps) => {
  // The mock has to return a promise, since the component calls catch on the result.
  const settings = jest.spyOn(Permissions, "openSettings").mockResolvedValue();
  render(<IOSPermissions permissionType={permissionType} />);
  for (const [index, step] of steps.entries()) {
    screen.getByText(`${index + 1}. `);
    screen.getByText(step);
  }
  // One number past the end must be missing, which proves that the guide has no further steps.
  expect(screen.queryByText(`${steps.length + 1}. `)).toBeNull();
  const button = screen.queryByRole("button");
  expect(button !== null).toBe(permissionType !== undefined);
  if (button) {
    fireEvent.press(button);
    expect(settings).toHaveBeenCalled();
  }
  // Each case sets up its own spy, so calls don't carry over.
  settings.mockRestore();
});
