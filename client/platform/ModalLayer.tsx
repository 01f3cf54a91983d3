import { type ReactNode, useContext, useEffect, useInsertionEffect, useRef } from "react";
import { AccessibilityInfo, Keyboard, type StyleProp, View, type ViewStyle } from "react-native";
import { ViewsAround } from "./CoveredView";
import { openLayer } from "./openLayers";

const DOUBLE_TAP_MS = 400;

export interface ModalLayerProps {
  /** What is asked or told, for those who hear the screen. A change tells it anew. */
  readonly name: string;
  /** Changes with the contents, so that the focus follows when others take their place. */
  readonly contentsId: number;
  /** Escape, or what takes its place; the back key comes by its own way. */
  readonly onEscape: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** Lies over everything else, and keeps the focus and the screen reader within it while it does. */
export function ModalLayer({ name, contentsId, onEscape, style, children }: ModalLayerProps) {
  // Before an input in here takes the focus: one below would go on taking what is typed.
  useInsertionEffect(() => Keyboard.dismiss(), []);

  const within = useContext(ViewsAround);
  useEffect(() => openLayer(within), [within]);
  // Else an iPhone would break off to read out the button to which its focus falls, and nobody hear the question.
  useEffect(
    () => AccessibilityInfo.announceForAccessibilityWithOptions(name, { priority: "high" }),
    [name, contentsId],
  );

  // The second half of a double tap on what has brought the contents would answer them, and may buy or delete.
  const isMeant = useRef(false);
  useEffect(() => {
    isMeant.current = false;
    const timer = setTimeout(() => {
      isMeant.current = true;
    }, DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [contentsId]);

  return (
    <View
      accessibilityViewIsModal
      onAccessibilityEscape={onEscape}
      onStartShouldSetResponderCapture={() => !isMeant.current}
      style={style}
    >
      {children}
    </View>
  );
}
