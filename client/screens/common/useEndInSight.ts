import { useRef, useState } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";

/**
 * Keeps the end of a form in sight while the member types: there stand the button and its price,
 * which the keyboard or a longer text would push out of view. On small phones and with large
 * letters there is no room for all of it, and what is being typed comes first.
 *
 * Returns properties for the scroll view, for the text field, and for the view directly within the
 * scroll view that holds the field.
 */
export function useEndInSight() {
  const ref = useRef<ScrollView>(null);
  const [{ scrollView, field, fieldArea }] = useState(() => {
    let isTyping = false;
    let room = 0;
    let end = 0;
    let area = { y: 0, height: 0 };
    const mark = (next: boolean) => () => {
      isTyping = next;
    };
    const keep = () => {
      if (isTyping) {
        const topOfField = area.y + Math.max(0, area.height - room);
        ref.current?.scrollTo({ y: Math.max(0, Math.min(end - room, topOfField)) });
      }
    };
    return {
      scrollView: {
        onContentSizeChange: (_width: number, height: number) => {
          end = height;
          keep();
        },
        onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
          room = nativeEvent.layout.height;
          keep();
        },
      },
      field: { onFocus: mark(true), onBlur: mark(false) },
      fieldArea: {
        onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
          area = nativeEvent.layout;
          keep();
        },
      },
    };
  });
  return { scrollView: { ref, ...scrollView }, field, fieldArea };
}
