import { CacheKey } from "../../model/CacheKey";
import { listOf } from "../../model/fieldTypes";
import { FilterEntry, SearchCard, SearchFilter } from "../../model/searches";
import { CacheEntry } from "./CacheEntry";
import { FirstPageEntry } from "./FirstPageEntry";
import { ONE_HOUR } from "./lifetimes";

const results = (key: CacheKey) => new FirstPageEntry({ key, type: listOf(SearchCard) });

/** First pages of what was found, by the order of the search. */
const byOrder = {
  all: results(CacheKey.CACHE_SEARCH_ALL),
  online: results(CacheKey.CACHE_SEARCH_ONLINE),
  new: results(CacheKey.CACHE_SEARCH_NEW),
  hottest: results(CacheKey.CACHE_SEARCH_HOT),
};

export type SearchOrder = keyof typeof byOrder;

export const SearchCache = {
  byOrder,
  filter: new CacheEntry({
    key: CacheKey.CACHE_SEARCH_FILTER,
    type: SearchFilter,
    lifetime: ONE_HOUR,
  }),
  advancedOptions: new CacheEntry({
    key: CacheKey.CACHE_SEARCH_FILTER_ADVANCED,
    type: listOf(FilterEntry),
  }),

  /** For a change of the filter: another one finds other members. */
  async deleteResults(): Promise<void> {
    await Promise.all(Object.values(byOrder).map((entry) => entry.delete()));
  },
};
