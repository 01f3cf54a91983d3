import { startTransition, useEffect, useState } from "react";

/**
 * Counts from 0 up to `last`, never back. A component that draws a part with each step doesn't hold
 * up a finger: between two steps the screen can move on.
 */
export function useSteps(last: number): number {
  const [step, setStep] = useState(0);
  useEffect(() => {
    if (step < last) {
      startTransition(() => setStep(step + 1));
    }
  }, [step, last]);
  return step;
}
