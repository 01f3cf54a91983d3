import { type ReactNode, useContext, useEffect, useInsertionEffect, useRef } from "react";
import { AccessibilityInfo, Keyboard, type StyleProp, View, type ViewStyle } from "react-native";
import { ViewsAround } from "./CoveredView";
import { openLayer } from "./openLayers";

const DOUBLE_TAP_MS = 400;

export interface ModalLayerProps {
  /** What screen readers read out, again after each change. */
  readonly name: string;
  /**
   * Has to change when other contents take the place of the first: then the focus moves to them.
   */
  readonly contentsId: number;
  /**
   * Called for the Escape key, and for the gesture that screen
   * readers have for it. The back key is handled elsewhere.
   */
  readonly onEscape: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** A layer above everything else. It keeps the focus and screen readers within it. */
export function ModalLayer({ name, contentsId, onEscape, style, children }: ModalLayerProps) {
  // A text field below would go on receiving what is typed. Its
  // keyboard has to close before a field in here takes the focus.
  useInsertionEffect(() => Keyboard.dismiss(), []);

  const within = useContext(ViewsAround);
  useEffect(() => openLayer(within), [within]);
  // With a lower priority, an iPhone would break off to read out the
  // button that gets the focus, and nobody would hear the question.
  useEffect(
    () => AccessibilityInfo.announceForAccessibilityWithOptions(name, { priority: "high" }),
    [name, contentsId],
  );

  // Presses are ignored at first: the second half of a double tap on the button
  // that opened the layer would answer it, and might buy or delete something.
  const takesPresses = useRef(false);
  useEffect(() => {
    takesPresses.current = false;
    const timer = setTimeout(() => {
      takesPresses.current = true;
    }, DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [contentsId]);

  return (
    <View
      accessibilityViewIsModal
      onAccessibilityEscape={onEscape}
      onStartShouldSetResponderCapture={() => !takesPresses.current}
      style={style}
    >
      {children}
    </View>
  );
}
