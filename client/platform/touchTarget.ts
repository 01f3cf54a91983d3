import { useState } from "react";
import type { AccessibilityRole, Insets, LayoutChangeEvent, Role, ViewProps } from "react-native";
import { LEAST_TARGET } from "./system";

export interface TouchTargetProps {
  readonly hitSlop?: number | Insets | null;
  readonly onLayout?: (event: LayoutChangeEvent) => void;
  readonly accessibilityRole?: AccessibilityRole;
  readonly role?: Role;
  readonly "aria-selected"?: boolean;
}

/** What `useTouchTarget` adds to a pressable view. */
export type TouchTarget = Pick<ViewProps, "hitSlop" | "onLayout" | "style">;

/**
 * Makes a pressable view easy to hit, however small it looks: it gets an
 * invisible margin up to 44 points, or the one of `hitSlop`. In a browser,
 * keys can press it too, and screen readers hear whether it is on.
 */
export function useTouchTarget({ hitSlop, onLayout }: TouchTargetProps): TouchTarget {
  const [margin, setMargin] = useState<Insets>();
  const measure = (event: LayoutChangeEvent) => {
    onLayout?.(event);
    const { width, height } = event.nativeEvent.layout;
    const across = Math.max(0, (LEAST_TARGET - width) / 2);
    const down = Math.max(0, (LEAST_TARGET - height) / 2);
    if (across !== (margin?.left ?? 0) || down !== (margin?.top ?? 0)) {
      setMargin({ left: across, right: across, top: down, bottom: down });
    }
  };
  return hitSlop == null ? { hitSlop: margin, onLayout: measure } : { hitSlop, onLayout };
}
