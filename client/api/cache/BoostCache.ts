import { BoostUser } from "../../model/boosts";
import { CacheKey } from "../../model/CacheKey";
import { listOf } from "../../model/fieldTypes";
import { CacheEntry } from "./CacheEntry";
import { HALF_A_DAY } from "./lifetimes";

export const BoostCache = {
  /** Who saw the member during the running boost, in the order in which they came. */
  seeingMeUsers: new CacheEntry({
    key: CacheKey.CACHE_BOOST_SEEINGMEUSERS,
    type: listOf(BoostUser),
    lifetime: HALF_A_DAY,
  }),
};
