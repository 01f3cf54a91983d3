import { useRef, useState } from "react";
import type { ScrollView } from "react-native";

/**
 * For a form that ends with its button and what that costs. While the member types, the keyboard and a
 * longer text would hide them. Takes the properties of the view that scrolls, and of the field.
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
