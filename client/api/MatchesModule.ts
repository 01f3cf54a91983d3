import { MatchesCollection } from "../model/matchLists";
import { BaseApiModule } from "./BaseApiModule";
import { ActivityCache } from "./cache/ActivityCache";

/** The members who like this one, and whom this one likes. */
export class MatchesModule extends BaseApiModule {
  static async get(start: number, limit: number, force = false) {
    if (start > 0) {
      // Matches run out: an old first page would miss some that have moved up from the next.
      await ActivityCache.matches.delete();
    }
    return this._call({
      method: "Matches.mymatches",
      returns: MatchesCollection,
      types: { start: Number, limit: Number },
      params: { start, limit },
      cache: ActivityCache.matches.forPage(start),
      force,
    });
  }
}
