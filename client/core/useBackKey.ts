import { useEffect, useEffectEvent } from "react";
import { EventHandler } from "./EventHandler";

/** For what the back key closes while it lies over a page; the page itself stays. */
export function useBackKey(close: () => void, isActive = true): void {
  const onKey = useEffectEvent(() => {
    close();
    return true;
  });
  useEffect(() => {
    if (isActive) {
      return EventHandler.addBackAndroidListener(() => onKey());
    }
  }, [isActive]);
}
