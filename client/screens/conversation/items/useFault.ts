import { useEffect } from "react";

/** Logs what a message lacks once, not with each drawing. Null when it lacks nothing. */
export function useFault(fault: string | null): void {
  useEffect(() => {
    if (fault) {
      console.error(fault);
    }
  }, [fault]);
}
