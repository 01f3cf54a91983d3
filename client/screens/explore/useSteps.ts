import { startTransition, useEffect, useState } from "react";

/**
 * Counts from 0 up to `last`, never back. With it, a component draws itself in parts, between which
 * the screen can follow a finger.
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
