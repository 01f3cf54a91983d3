import { useState } from "react";
import { settingsSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import type { Settings } from "../../model/memberSettings";

/**
 * The settings as they were first loaded. For what stands above a list: later settings could change
 * its height, and move the rows away under the member's finger.
 */
export function useFirstSettings(): Settings | null {
  const { value } = useStored(settingsSlice);
  const [first, setFirst] = useState(value);
  if (first === null && value !== null) {
    setFirst(value);
  }
  return first;
}
