import type { TextInputProps, ViewProps } from "react-native";

export interface SuggestionKeys {
  readonly field: TextInputProps;
  readonly list: ViewProps;
  /** For the view that shows a suggestion. */
  readonly suggestion: (
    index: number,
  ) => Pick<ViewProps, "id" | "role" | "aria-selected" | "tabIndex">;
  /** The suggestion that the Enter key would choose. */
  readonly marked: number | null;
}

const NO_KEYS: SuggestionKeys = {
  field: {},
  list: {},
  suggestion: () => ({ role: "button" }),
  marked: null,
};

/** Lets keys choose one of the suggestions for a text field. On phones a finger does. */
export function useSuggestionKeys(
  _suggestions: readonly unknown[],
  _choose: (index: number) => void,
): SuggestionKeys {
  return NO_KEYS;
}
