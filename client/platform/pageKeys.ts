import type { RefObject } from "react";
import type { View } from "react-native";

/** What the keyboard asks of the page around a view, while no field has the focus. */
export interface PageKeys {
  /** By one to the left or to the right. */
  readonly onStep: (step: -1 | 1) => void;
  readonly onEscape: () => void;
}

/** Phones have the finger, and the back key. */
export function usePageKeys(_view: RefObject<View | null>, _keys: PageKeys): void {}
