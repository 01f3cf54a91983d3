import { Activity } from "../model/activities";
import { BaseApiModule } from "./BaseApiModule";
import { ActivityCache } from "./cache/ActivityCache";
import type { FirstPageEntry } from "./cache/FirstPageEntry";
import { SearchFilterModule } from "./SearchFilterModule";

/** The three lists of the activity center differ in what they hold, not in how they are read. */
const activityList = (method: string, cache: FirstPageEntry<typeof Activity>) =>
  class extends BaseApiModule {
    /** `timestamp` is that of the page before; 0 for the first page. */
    static get(start: number, limit: number, timestamp: number, force = false) {
      return this._call({
        method,
        returns: Activity,
        types: { start: Number, limit: Number, timestamp: Number },
        params: { start, limit, timestamp },
        cache: cache.forPage(start),
        force,
      });
    }

    static deleteCache(): Promise<boolean> {
      return cache.delete();
    }
  };

const LikesList = activityList("Activitycenter.getlikes", ActivityCache.likes);

/** Who liked the member, sorted by the search filter. */
export class LikesModule extends LikesList {
  static override async get(...[start, ...rest]: Parameters<typeof LikesList.get>) {
    if (start === 0) {
      await SearchFilterModule.saved();
    }
    return super.get(start, ...rest);
  }
}

/** Who looked at the member. */
export class ViewsModule extends activityList("Activitycenter.getviews", ActivityCache.views) {}

/** All other activity: neither likes nor visits. */
export class ActivityMoreModule extends activityList(
  "Activitycenter.getmore",
  ActivityCache.more,
) {}
