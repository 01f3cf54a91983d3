import { useEffect, useEffectEvent } from "react";
import { EventHandler } from "./EventHandler";

/** For something that lies over a page, such as a menu: the back key closes it, not the page. */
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
