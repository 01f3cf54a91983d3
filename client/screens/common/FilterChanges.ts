import { advancedFilterSlice, searchFilterSlice } from "../../api/store/slices";
import { isSame } from "../../core/isSame";

const SLICES = [searchFilterSlice, advancedFilterSlice];
const known = () => SLICES.map(({ last }) => last);

/**
 * Notices when the member has changed the search filter, by which the
 * server finds and sorts people.
 */
export class FilterChanges {
  private filters = known();

  /** Has to run for `take` to work. Calls `onChange` at each change, and returns what ends that. */
  follow(onChange?: () => void): () => void {
    const ends = SLICES.map((slice) =>
      slice.watch(() => {
        const now = known();
        // The first value that is loaded is no change: the server has it already.
        this.filters = this.filters.map((filter, place) => filter ?? now[place] ?? null);
        onChange?.();
      }),
    );
    return () => {
      for (const end of ends) {
        end();
      }
    };
  }

  /** True once after a change. A filter that was changed and changed back counts as unchanged. */
  take(): boolean {
    const now = known();
    const hasChanged = this.filters.some(
      (filter, place) => now[place] && !isSame(filter, now[place]),
    );
    if (hasChanged) {
      this.filters = now;
    }
    return hasChanged;
  }
}
