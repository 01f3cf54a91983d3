import { useRef, useState } from "react";

/**
 * For several buttons, wrapped in `once`: while the action of one runs, presses on all are ignored.
 */
export function useOneChoice() {
  const isRunning = useRef(false);
  const [isBusy, setIsBusy] = useState(false);
  const once = (choose: () => Promise<void>) => async () => {
    if (isRunning.current) {
      return;
    }
    isRunning.current = true;
    setIsBusy(true);
    try {
      await choose();
    } finally {
      isRunning.current = false;
      setIsBusy(false);
    }
  };
  return { isBusy, once };
}
