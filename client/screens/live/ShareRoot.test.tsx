/*
 * Checks that the share sheet takes Android's back key for itself while it is rendered.
 */
import { render } from "@testing-library/react-native";
import { DeviceEventEmitter } from "react-native";
import { EventHandler } from "../../core/EventHandler";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { InviteModule } from "../../platform/host";
import { ShareRoot } from "./ShareRoot";

beforeAll(() => TranslationHelper.start());

test("Android's back key closes the sheet, not the page of the app below it", () => {
  const goBack = jest.fn(() => true);
  // Stands for a page below: it listens before the sheet does and claims the press by returning
  // true, so the sheet has to be asked first.
  EventHandler.addBackAndroidListener(goBack);
  const dismiss = jest.spyOn(InviteModule, "dismiss").mockResolvedValue(null);
  render(<ShareRoot />);
  DeviceEventEmitter.emit("hardwareBackPress");
  expect(dismiss).toHaveBeenCalledTimes(1);
  expect(goBack).not.toHaveBeenCalled();
});
