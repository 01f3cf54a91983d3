import { useState } from "react";
import { settingsSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import type { Settings } from "../../model/memberSettings";

/**
 * The settings as they were told first. For what stands above a list: with later ones it would change
 * its height and move the rows under the member's finger.
 */
export function useFirstSettings(): Settings | null {
  const { value } = useStored(settingsSlice);
  const [first, setFirst] = useState(value);
  if (first === null && value !== null) {
    setFirst(value);
  }
  return first;
}
