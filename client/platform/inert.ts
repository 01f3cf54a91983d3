import type { Ref } from "react";
import type { View } from "react-native";

/** For a view that lies out of sight: screen readers of phones are kept out by `aria-hidden` alone. */
export function useInert(_isInert: boolean): Ref<View> | undefined {
  return undefined;
}
