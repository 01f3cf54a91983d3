import type { FilterEntry } from "../../../model/searches";

/** What is chosen in a filter, in the words and the order of the server. */
export function chosenOptions({ possibleOptions, selectedOptions }: FilterEntry): string[] {
  const chosen = (possibleOptions ?? []).filter(
    ({ key }) => key !== null && selectedOptions?.includes(key),
  );
  return chosen.flatMap(({ value }) => value ?? []);
}
