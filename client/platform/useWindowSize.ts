import { useWindowDimensions } from "react-native";
import { type WindowSize, windowSize } from "./system";

/**
 * The size that the app has for itself. Draws the view anew when that changes: members turn their
 * phones, and let two apps share the screen.
 */
export function useWindowSize(): WindowSize {
  useWindowDimensions();
  return windowSize();
}
