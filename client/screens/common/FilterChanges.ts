import { advancedFilterSlice, searchFilterSlice } from "../../api/store/slices";
import { isSame } from "../../core/isSame";

const SLICES = [searchFilterSlice, advancedFilterSlice];
const known = () => SLICES.map(({ last }) => last);

/** Whether the member looks for others than before: by that the server finds and sorts people. */
export class FilterChanges {
  private filters = known();

  /** Tells of each change, and returns what ends that. */
  follow(onChange?: () => void): () => void {
    const ends = SLICES.map((slice) =>
      slice.watch(() => {
        const now = known();
        // What is first heard of a filter is how the server has it already.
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

  /** True once after a change. A filter that the member has changed and changed back finds the same. */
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
