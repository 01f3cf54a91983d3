import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { fakeNavigation } from "../../fakeNavigation";
import { PhotoPickerConfirmForm } from "./PhotoPickerConfirmForm";

let mockHide = () => {};
let mockBlur = () => {};

jest.mock("../../../platform/keyboard", () => ({
  onKeyboard: (_event: "hide", listener: () => void) => {
    mockHide = listener;
    return () => {};
  },
  dismissKeyboard: () => mockBlur(),
}));

beforeAll(() => TranslationHelper.start());

test("the back key, which closes only the keyboard, ends the typing: POST is free again", () => {
  const photo = { path: "photo.jpg", type: "PUBLIC", source: "CAMERA" } as const;
  render(
    <PhotoPickerConfirmForm
      navigation={fakeNavigation()}
      photo={photo}
      hasExploreInstagram={false}
    />,
  );
  const field = screen.getByLabelText("Add a caption...");
  mockBlur = () => fireEvent(field, "blur");
  const isTyping = () => screen.queryByText("OK", { includeHiddenElements: true }) !== null;
  fireEvent(field, "focus");
  expect(isTyping()).toBe(true);
  act(() => mockHide());
  expect(isTyping()).toBe(false);
});
