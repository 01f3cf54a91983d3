import { type KeyboardEvent, useEffect, useId, useState } from "react";
import type { TextInputProps, ViewProps } from "react-native";
import { hasMouse } from "./mouse";
import type { SuggestionKeys } from "./suggestionKeys";

const STEPS = new Map([
  ["ArrowDown", 1],
  ["ArrowUp", -1],
]);

/**
 * The focus stays in the field, so that the member can type on at any time.
 * The arrow keys mark a suggestion, and Enter chooses it. New suggestions
 * take the mark away: Enter must not choose one that nobody has looked at.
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
    // In Japanese, the same keys choose among words while they are written.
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
    // On a screen keyboard, Enter closes the keyboard, so that there is room for the list.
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
