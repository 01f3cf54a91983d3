/*
 * Reads one page of the liked members, with a cache entry that is chosen by where the page starts.
 */
import { listOf } from "../model/fieldTypes";
import { Person } from "../model/members";
import { BaseApiModule } from "./BaseApiModule";
import { ActivityCache } from "./cache/ActivityCache";

/** The members whom the member has liked. */
export class WhoYouLikeModule extends BaseApiModule {
  /**
   * `limit` plays no part in choosing the entry, so callers should keep it the same for a given
   * `start`.
   */
  static get(start: number, limit: number, force = false) {
    return this._call({
      method: "Matches.ilike",
      returns: listOf(Person),
      types: { start: Number, limit: Number },
      params: { start, limit },
      cache: ActivityCache.whoYouLike.forPage(start),
      force,
    });
  }
}
