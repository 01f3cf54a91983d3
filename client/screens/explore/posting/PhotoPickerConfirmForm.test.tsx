/*
 * Renders the form with a mocked keyboard module and checks that hiding the keyboard ends the
 * editing state.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { fakeNavigation } from "../../fakeNavigation";
import { PhotoPickerConfirmForm } from "./PhotoPickerConfirmForm";

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables if their names
 * begin with "mock". Both are looked up when called, so the test can replace them later.
 */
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

test("the button that ends the typing disappears when the back key closes the keyboard", () => {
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
  // The "OK" text is `aria-hidden`, so the query has to include hidden elements.
  const isTyping = () => screen.queryByText("OK", { includeHiddenElements: true }) !== null;
  fireEvent(field, "focus");
  expect(isTyping()).toBe(true);
  act(() => mockHide());
  expect(isTyping()).toBe(false);
});
