import { listOf } from "../model/fieldTypes";
import { GenericApiSuccessResponse } from "../model/results";
import { FilterEntry, SearchFilter } from "../model/searches";
import { BaseApiModule } from "./BaseApiModule";
import { SearchCache } from "./cache/SearchCache";
import { LiveMeApiModule } from "./LiveMeApiModule";
import { liveGenderOf } from "./liveGenderOf";
import { advancedFilterSlice, searchFilterSlice } from "./store/slices";

const withSelection =
  (id: number | null, selectedOptions: string[]) => (entries: FilterEntry[] | null) =>
    entries?.map((entry) =>
      entry.id === id ? Object.assign(entry.clone(), { selectedOptions }) : entry,
    ) ?? null;

async function dropOptions(): Promise<void> {
  await SearchCache.advancedOptions.delete();
  await SearchCache.deleteResults();
}

/** Whom the member is looking for. */
export class SearchFilterModule extends BaseApiModule {
  static get() {
    return this._call({
      method: "search.getFilter",
      returns: SearchFilter,
      cache: SearchCache.filter,
      slice: searchFilterSlice,
    });
  }

  static set(filter: SearchFilter) {
    return searchFilterSlice.save(
      () => filter,
      () =>
        this._api({
          method: "search.saveFilter",
          returns: GenericApiSuccessResponse,
          types: { filter: SearchFilter },
          params: { filter },
          onSuccess: async () => {
            await SearchCache.filter.set(filter);
            await SearchCache.deleteResults();
            await LiveMeApiModule.setFilterGender(liveGenderOf(filter));
          },
        }),
    );
  }

  /** Waits for the saves under way, however they end: until then the server finds by the old filter. */
  static async saved(): Promise<void> {
    await Promise.all([searchFilterSlice.saved(), advancedFilterSlice.saved()]);
  }

  /** The further choices that the server offers. */
  static getAdvancedOptions() {
    return this._call({
      method: "filter.getAdvancedOptions",
      returns: listOf(FilterEntry),
      cache: SearchCache.advancedOptions,
      slice: advancedFilterSlice,
    });
  }

  /** Saves what is selected in one of them. */
  static async addFilterOption(entry: FilterEntry): Promise<boolean> {
    const answer = await advancedFilterSlice.save(
      withSelection(entry.id, entry.selectedOptions ?? []),
      () =>
        this._api({
          method: "filter.addFilterOption",
          returns: GenericApiSuccessResponse,
          types: { entry: FilterEntry },
          params: { entry },
          onSuccess: dropOptions,
        }),
    );
    return answer?.success === true;
  }

  static async removeFilterOption({ id, name }: FilterEntry): Promise<boolean> {
    const answer = await advancedFilterSlice.save(withSelection(id, []), () =>
      this._api({
        method: "filter.removeFilterOption",
        returns: GenericApiSuccessResponse,
        types: { id: String, name: String },
        params: { id: String(id), name },
        onSuccess: dropOptions,
      }),
    );
    return answer?.success === true;
  }
}
