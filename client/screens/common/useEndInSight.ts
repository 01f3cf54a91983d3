import { useRef, useState } from "react";
import type { ScrollView } from "react-native";

/**
 * Keeps the end of a form in sight while the member types. There stand the button and its price,
 * which the keyboard or a longer text would push out of view. Returns properties for the scroll
 * view and for the text field.
 */
export function useEndInSight() {
  const ref = useRef<ScrollView>(null);
  const [{ keep, field }] = useState(() => {
    let isTyping = false;
    const mark = (next: boolean) => () => {
      isTyping = next;
    };
    return {
      keep: () => {
        if (isTyping) {
          ref.current?.scrollToEnd();
        }
      },
      field: { onFocus: mark(true), onBlur: mark(false) },
    };
  });
  return { scrollView: { ref, onContentSizeChange: keep, onLayout: keep }, field };
}
