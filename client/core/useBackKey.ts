import { useEffect, useEffectEvent } from "react";
import { EventHandler } from "./EventHandler";

/** For what the back key closes while it lies over a page; the page itself stays. */
export function useBackKey(close: () => void): void {
  const onKey = useEffectEvent(() => {
    close();
    return true;
  });
  useEffect(() => EventHandler.addBackAndroidListener(() => onKey()), []);
}
