import type { KeyboardEvent } from "react";
import type { ViewProps } from "react-native";
import type { SliderThumb } from "./sliders";

/** The share of all values that the page keys skip at once. */
const PAGE_SHARE = 0.1;

function findSteps(key: string, lastIndex: number): number {
  const page = Math.max(1, Math.round(PAGE_SHARE * lastIndex));
  switch (key) {
    case "ArrowRight":
    case "ArrowUp":
      return 1;
    case "ArrowLeft":
    case "ArrowDown":
      return -1;
    case "PageUp":
      return page;
    case "PageDown":
      return -page;
    case "End":
      return lastIndex;
    case "Home":
      return -lastIndex;
    default:
      return 0;
  }
}

export function sliderThumb({ onMove, onRest, ...thumb }: SliderThumb): ViewProps {
  const { name, text, index, lastIndex } = thumb;
  const props = {
    role: "slider",
    tabIndex: 0,
    "aria-label": name,
    "aria-valuetext": text,
    "aria-valuenow": index,
    "aria-valuemin": 0,
    "aria-valuemax": lastIndex,
    onKeyDown: (event: KeyboardEvent) => {
      const steps = findSteps(event.key, lastIndex);
      if (steps === 0) {
        return;
      }
      event.preventDefault();
      onMove(steps);
    },
    // A key that is held down passes many values, of which only the last one is meant.
    onKeyUp: (event: KeyboardEvent) => {
      if (findSteps(event.key, lastIndex) !== 0) {
        onRest();
      }
    },
    onBlur: onRest,
  };
  return props as ViewProps;
}
