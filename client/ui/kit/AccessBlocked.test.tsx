/*
 * Shows the page above an older back listener and presses the key twice: the page must swallow the
 * first press and, once unmounted, let the second through.
 */
import { render, screen } from "@testing-library/react-native";
import { EventHandler } from "../../core/EventHandler";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { AccessBlocked } from "./AccessBlocked";

/**
 * Newest first, as unshift puts them. Jest lets a mock factory use outer variables only if their
 * names begin with "mock".
 */
const mockListeners: (() => boolean)[] = [];
jest.mock("../../platform/backKey", () => ({
  onBackKey: (listener: () => boolean) => {
    mockListeners.unshift(listener);
    return () => mockListeners.splice(mockListeners.indexOf(listener), 1);
  },
}));

/**
 * Stops at the first listener that returns true.
 */
const pressBackKey = () => mockListeners.some((listener) => listener());

beforeAll(() => TranslationHelper.start());

test("the back key leads nowhere while the page is there", () => {
  const goBack = jest.fn(() => true);
  EventHandler.addBackAndroidListener(goBack);
  render(<AccessBlocked />);
  screen.getByText(/no longer available in your country/);
  pressBackKey();
  expect(goBack).not.toHaveBeenCalled();
  screen.unmount();
  pressBackKey();
  expect(goBack).toHaveBeenCalledTimes(1);
});
