/*
 * Reads and saves the search filter and the further choices that go with it, keeping server, cache
 * and screen in step. Reads go through `_call` with a cache and a slice. Saves go through the
 * `save` of a slice, which takes a function for the value to show and one that sends it; after
 * success the stored results found by the old filter are deleted. `SearchModule.get` awaits
 * `saved` before it loads a first page, so that search can't overtake a save.
 */
import { listOf } from "../model/fieldTypes";
import { GenericApiSuccessResponse } from "../model/results";
import { FilterEntry, SearchFilter } from "../model/searches";
import { BaseApiModule } from "./BaseApiModule";
import { ActivityCache } from "./cache/ActivityCache";
import { SearchCache } from "./cache/SearchCache";
import { UserCache } from "./cache/UserCache";
import { LiveMeApiModule } from "./LiveMeApiModule";
import { liveGenderOf } from "./liveGenderOf";
import { advancedFilterSlice, ownFilterSlice, searchFilterSlice } from "./store/slices";
import { UserModule } from "./UserModule";

/**
 * Gives a function from the current entries to those with the new selection. The entry is cloned,
 * as the old list is shown again if the server refuses. With id 3 and ["a"], entries 1 and 3
 * become the same entry 1 and a copy of 3 that has ["a"]; a list not loaded yet stays null.
 */
const withSelection =
  (id: number | null, selectedOptions: string[]) => (entries: FilterEntry[] | null) =>
    entries?.map((entry) =>
      entry.id === id ? Object.assign(entry.clone(), { selectedOptions }) : entry,
    ) ?? null;

/** Drops what the server has found and sorted by the old filter. */
async function dropFound(): Promise<void> {
  await SearchCache.deleteResults();
  await ActivityCache.likes.delete();
}

async function dropOptions(): Promise<void> {
  // The stored options still have the old selection, so the next read must ask the server.
  await SearchCache.advancedOptions.delete();
  await dropFound();
}

/** Reloads the filter in its second form, which tells whom a message bomb would reach. */
async function renewOwnFilter(): Promise<void> {
  await UserCache.filter.delete();
  // Reloads only if the form has been read before; otherwise deleting it is enough, since the next
  // read fetches it anew.
  if (ownFilterSlice.last) {
    await UserModule.getFilter();
  }
}

/** Whom the member is looking for. */
export class SearchFilterModule extends BaseApiModule {
  static get(force = false) {
    return this._call({
      method: "search.getFilter",
      returns: SearchFilter,
      cache: SearchCache.filter,
      slice: searchFilterSlice,
      force,
      isUrgent: true,
    });
  }

  static set(filter: SearchFilter) {
    return searchFilterSlice.save(
      () => filter,
      (isTaken) =>
        this._api({
          method: "search.saveFilter",
          returns: GenericApiSuccessResponse,
          types: { filter: SearchFilter },
          params: { filter },
          isTaken,
          isUrgent: true,
          onSuccess: async () => {
            await SearchCache.filter.set(filter);
            await dropFound();
            // Not awaited: a failed reload is logged and can't make the saved filter look refused.
            renewOwnFilter().catch((error) =>
              console.error("Could not read whom a message to many people goes to", error),
            );
            await LiveMeApiModule.setFilterGender(liveGenderOf(filter));
          },
        }),
    );
  }

  /** Waits for the saves under way, however they end: until then the server uses the old filter. */
  static async saved(): Promise<void> {
    await Promise.all([searchFilterSlice.saved(), advancedFilterSlice.saved()]);
  }

  /** The further choices that the server offers for the filter. */
  static getAdvancedOptions(force = false) {
    return this._call({
      method: "filter.getAdvancedOptions",
      returns: listOf(FilterEntry),
      cache: SearchCache.advancedOptions,
      slice: advancedFilterSlice,
      force,
      isUrgent: true,
    });
  }

  /** Saves what is selected in one of the further choices. */
  static addFilterOption(entry: FilterEntry): Promise<boolean> {
    return this.select(entry.id, entry.selectedOptions ?? [], (isTaken) =>
      this._api({
        method: "filter.addFilterOption",
        returns: GenericApiSuccessResponse,
        types: { entry: FilterEntry },
        params: { entry },
        isTaken,
        isUrgent: true,
        onSuccess: dropOptions,
      }),
    );
  }

  static removeFilterOption({ id, name }: FilterEntry): Promise<boolean> {
    return this.select(id, [], (isTaken) =>
      this._api({
        method: "filter.removeFilterOption",
        returns: GenericApiSuccessResponse,
        types: { id: String, name: String },
        params: { id: String(id), name },
        isTaken,
        isUrgent: true,
        onSuccess: dropOptions,
      }),
    );
  }

  private static async select(
    id: number | null,
    selectedOptions: string[],
    send: Parameters<typeof advancedFilterSlice.save>[1],
  ): Promise<boolean> {
    // A refusal rejects here; an answer without `success: true` gives false.
    const answer = await advancedFilterSlice.save(withSelection(id, selectedOptions), send);
    return answer?.success === true;
  }
}
