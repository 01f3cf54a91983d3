import type { ViewProps } from "react-native";

export interface SliderThumb {
  readonly name?: string;
  /** The value in words. */
  readonly text: string;
  /** Which of the allowed values it is, from 0 on. */
  readonly index: number;
  readonly lastIndex: number;
  /** To move it without a finger: by one value, or by several. */
  readonly onMove: (steps: number) => void;
  /** The value has been found. */
  readonly onRest: () => void;
}

/** What makes a view a thumb for the screen reader and, in a browser, for the keyboard. */
export function sliderThumb({ onMove, onRest, ...thumb }: SliderThumb): ViewProps {
  return {
    accessible: true,
    accessibilityRole: "adjustable",
    accessibilityLabel: thumb.name,
    accessibilityValue: { text: thumb.text },
    accessibilityActions: [{ name: "increment" }, { name: "decrement" }],
    onAccessibilityAction: ({ nativeEvent }) => {
      onMove(nativeEvent.actionName === "increment" ? 1 : -1);
      onRest();
    },
  };
}
