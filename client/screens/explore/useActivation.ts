import { useEffect, useEffectEvent } from "react";

/** Runs each time a card becomes active, and at the start if it is active then. */
export function useActivation(isActive: boolean, run: () => void): void {
  const activate = useEffectEvent(run);
  useEffect(() => {
    if (isActive) {
      activate();
    }
  }, [isActive]);
}
