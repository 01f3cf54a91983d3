import { useContext, useEffect, useState } from "react";
import { Keyboard, type KeyboardEventName, type LayoutChangeEvent } from "react-native";
import { PageTop } from "./PageTop";
import { isIos } from "./system";

const CLOSED = Number.POSITIVE_INFINITY;

/**
 * How much of a view lies below the keyboard. The parent of the view must begin at the top of the
 * page.
 */
export function useCoveredHeight() {
  const pageTop = useContext(PageTop);
  const [bottom, setBottom] = useState(0);
  // The keyboard may have stayed open since the last page: nothing tells of it then, and React
  // Native's own `KeyboardAvoidingView` leaves the end of the page below it.
  const [keyboardTop, setKeyboardTop] = useState(() => Keyboard.metrics()?.screenY ?? CLOSED);

  useEffect(() => {
    const follow = (name: KeyboardEventName, isOpen: boolean) =>
      Keyboard.addListener(name, (event) => {
        Keyboard.scheduleLayoutAnimation(event);
        const { height, screenY } = event.endCoordinates;
        // Some iPhones let the keyboard fade, and give no place for it then.
        setKeyboardTop(isOpen && height > 0 ? screenY : CLOSED);
      });
    const [show, hide] = isIos()
      ? (["keyboardWillShow", "keyboardWillHide"] as const)
      : (["keyboardDidShow", "keyboardDidHide"] as const);
    const subscriptions = [follow(show, true), follow(hide, false)];
    return () => {
      for (const subscription of subscriptions) {
        subscription.remove();
      }
    };
  }, []);

  return {
    height: Math.max(0, pageTop + bottom - keyboardTop),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) =>
      setBottom(nativeEvent.layout.y + nativeEvent.layout.height),
  };
}
