import type { RefObject } from "react";
import type { View } from "react-native";

/** What the keys do on the page around a view, while no text field has the focus. */
export interface PageKeys {
  /** An arrow key was pressed: -1 is left, 1 is right. */
  readonly onStep: (step: -1 | 1) => void;
  readonly onEscape: () => void;
}

/** Phones have swipes and the back key instead. */
export function usePageKeys(_view: RefObject<View | null>, _keys: PageKeys): void {}
