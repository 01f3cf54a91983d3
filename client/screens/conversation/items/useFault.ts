import { useEffect } from "react";

/** Tells once, not with each drawing, what a message lacks; null for nothing. */
export function useFault(fault: string | null): void {
  useEffect(() => {
    if (fault) {
      console.error(fault);
    }
  }, [fault]);
}
