import { useCallback, useState } from "react";
import { isSame } from "../../core/isSame";
import { useEachShowing } from "../../core/PageContext";

/**
 * Everything that there is of a kind, such as all gifts; empty until it is there. Each showing of the
 * page asks again. `read` must stay the same operation.
 */
export function useCatalogue<Entry>(read: () => Promise<Entry[] | null>): readonly Entry[] {
  const [entries, setEntries] = useState<readonly Entry[]>([]);
  const load = useCallback(async () => {
    try {
      const all = (await read()) ?? [];
      setEntries((known) => (isSame(known, all) ? known : all));
    } catch (error) {
      console.error("Could not load what a conversation shows", error);
    }
  }, [read]);
  useEachShowing(load);
  return entries;
}
