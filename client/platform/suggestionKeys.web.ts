import { type KeyboardEvent, useEffect, useId, useState } from "react";
import type { TextInputProps, ViewProps } from "react-native";
import { hasMouse } from "./mouse";
import type { SuggestionKeys } from "./suggestionKeys";

const STEPS = new Map([
  ["ArrowDown", 1],
  ["ArrowUp", -1],
]);

/**
 * The focus stays in the field, so that the member can type on at any time; the arrows mark a
 * suggestion, and Enter chooses it. Others than those that were looked at are never chosen.
 */
export function useSuggestionKeys(
  suggestions: readonly unknown[],
  choose: (index: number) => void,
): SuggestionKeys {
  const id = useId();
  const [mark, setMark] = useState({ suggestions, index: -1 });
  const marked = mark.suggestions === suggestions && mark.index >= 0 ? mark.index : null;
  const idOf = (index: number) => `${id}${index}`;
  const markedId = marked === null ? undefined : idOf(marked);

  useEffect(() => {
    if (markedId) {
      document.getElementById(markedId)?.scrollIntoView({ block: "nearest" });
    }
  }, [markedId]);

  const press = (event: KeyboardEvent) => {
    // Whoever writes Japanese chooses words with the same keys.
    if (event.nativeEvent.isComposing) {
      return;
    }
    const step = STEPS.get(event.key);
    const count = suggestions.length;
    if (step !== undefined && count > 0) {
      event.preventDefault();
      const from = marked ?? (step > 0 ? -1 : 0);
      setMark({ suggestions, index: (from + step + count) % count });
    } else if (event.key === "Enter" && marked !== null) {
      event.preventDefault();
      choose(marked);
    } else {
      setMark({ suggestions, index: -1 });
    }
  };

  const field = {
    role: "combobox",
    "aria-autocomplete": "list",
    "aria-expanded": suggestions.length > 0,
    "aria-controls": id,
    "aria-activedescendant": markedId,
    // The key of a keyboard on the screen closes it, so that there is room for the list.
    blurOnSubmit: !hasMouse(),
    onKeyPress: press,
  };
  return {
    field: field as unknown as TextInputProps,
    list: { id, role: "listbox" } as unknown as ViewProps,
    suggestion: (index) => ({
      id: idOf(index),
      role: "option",
      "aria-selected": index === marked,
      tabIndex: -1,
    }),
    marked,
  };
}
