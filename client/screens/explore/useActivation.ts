import { useEffect, useEffectEvent } from "react";

/** Runs each time a card becomes the one that the member looks at, or is that from the start. */
export function useActivation(isActive: boolean, run: () => void): void {
  const activate = useEffectEvent(run);
  useEffect(() => {
    if (isActive) {
      activate();
    }
  }, [isActive]);
}
