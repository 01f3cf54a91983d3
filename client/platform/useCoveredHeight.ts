import { useState, useSyncExternalStore } from "react";
import { Keyboard, type KeyboardEventName, type LayoutChangeEvent } from "react-native";
import { usePageTop } from "./FurtherDown";
import { Listeners } from "./Listeners";
import { isIos } from "./system";

const CLOSED = Number.POSITIVE_INFINITY;

/**
 * Where the keyboard begins. Noted for all pages together: it may stay open from one to the next,
 * or begin to close just before one opens, and nothing tells that page of it.
 */
let keyboardTop = Keyboard.metrics()?.screenY ?? CLOSED;
const watchers = new Listeners<() => void>();
const watch = (onMove: () => void) => watchers.add(onMove);

function follow(name: KeyboardEventName, isOpen: boolean): void {
  Keyboard.addListener(name, (event) => {
    if (watchers.size > 0) {
      Keyboard.scheduleLayoutAnimation(event);
    }
    const { height, screenY } = event.endCoordinates;
    // Some iPhones let the keyboard fade, and give no place for it then.
    keyboardTop = isOpen && height > 0 ? screenY : CLOSED;
    watchers.forEach((onMove) => {
      onMove();
    });
  });
}
follow(isIos() ? "keyboardWillShow" : "keyboardDidShow", true);
follow(isIos() ? "keyboardWillHide" : "keyboardDidHide", false);

/**
 * How much of a view lies below the keyboard. The parent of the view must begin at the top of the
 * page.
 */
export function useCoveredHeight() {
  const pageTop = usePageTop();
  const [bottom, setBottom] = useState(0);
  return {
    height: Math.max(0, pageTop + bottom - useSyncExternalStore(watch, () => keyboardTop)),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) =>
      setBottom(nativeEvent.layout.y + nativeEvent.layout.height),
  };
}
