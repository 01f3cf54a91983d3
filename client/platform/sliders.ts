import type { ViewProps } from "react-native";

export interface SliderThumb {
  readonly name?: string;
  /** The value in words. */
  readonly text: string;
  /** The place of the value among the allowed ones, from 0 on. */
  readonly index: number;
  readonly lastIndex: number;
  /** Moves the thumb for a key or a screen reader, by one value or by several. */
  readonly onMove: (steps: number) => void;
  /** The member has finished moving the thumb. */
  readonly onRest: () => void;
}

/** Makes a view the thumb of a slider: for screen readers and, in a browser, for the keyboard. */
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
