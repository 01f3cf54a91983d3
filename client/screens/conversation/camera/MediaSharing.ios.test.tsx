import { fireEvent, render, screen } from "@testing-library/react-native";
import { Permissions } from "../../../core/Permissions";
import { TranslationHelper } from "../../../core/TranslationHelper";
import { fakeNavigation } from "../../fakeNavigation";
import { MediaSharing } from "./MediaSharing";

jest.mock("../../../platform/CameraView", () => ({ CameraView: () => null }));
jest.mock("../../../platform/LoopedVideo", () => ({ LoopedVideo: () => null }));

beforeAll(() => TranslationHelper.start());

test("an iPhone that refuses the camera shows how to allow it, and the way back", async () => {
  jest.spyOn(Permissions, "request").mockResolvedValue("blocked");
  const navigation = fakeNavigation();
  render(<MediaSharing navigation={navigation} threadId={1002} />);
  await screen.findByText("Switch on Camera");
  expect(navigation.goBack).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole("button", { name: "Back" }));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
