import { useRef, useState } from "react";

/** For choices of which the first one counts: while it is carried out, none can be made. */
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
