/*
 * Shows its children by raising their opacity from 0 to 1 over 250 ms once they are mounted.
 */
import { type ReactNode, useEffect } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";

const FADE_MS = 250;
/**
 * Kept outside the component, so that `MovingView` gets the same object in every render.
 */
const LOOK: Look = { at: [0, 1], opacity: [0, 1] };

interface Props {
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

export function FadingIn({ style, children }: Props) {
  const opacity = useMovingValue(0);
  // Depends on the value alone, so new children or a new style don't start the fade again.
  useEffect(() => run(opacity, { to: 1, ms: FADE_MS }), [opacity]);
  return (
    <MovingView follows={opacity} look={LOOK} style={style}>
      {children}
    </MovingView>
  );
}
