import { startTransition, useEffect, useState } from "react";

/**
 * Counts from 0 up to `last`, never back. What a component draws step by step doesn't keep the finger
 * waiting: between two steps the screen moves on.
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
