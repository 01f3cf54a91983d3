import { useEffect, useState } from "react";
import { AccessibilityInfo } from "react-native";

/** Whether the member has asked their phone for less movement. */
export function useReducedMotion(): boolean {
  const [isReduced, setIsReduced] = useState(false);
  useEffect(() => {
    AccessibilityInfo.isReduceMotionEnabled().then(setIsReduced, () => {});
    const change = AccessibilityInfo.addEventListener("reduceMotionChanged", setIsReduced);
    return () => change.remove();
  }, []);
  return isReduced;
}
