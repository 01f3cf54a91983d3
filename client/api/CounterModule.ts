import { Counters } from "../model/badgeCounters";
import { setIconBadge } from "../platform/notifications";
import { isIos } from "../platform/system";
import { BaseApiModule } from "./BaseApiModule";
import { CounterCache } from "./cache/CounterCache";
import { countersSlice } from "./store/slices";

/** A second attempt, since members don't ask again for a badge that is missing. */
const ATTEMPTS = 2;

/** The numbers on the tabs. */
export class CounterModule extends BaseApiModule {
  static async get(force = false) {
    const read = () =>
      this._call({
        method: "counters.get",
        returns: Counters,
        cache: CounterCache.counters,
        slice: countersSlice,
        force,
      });
    const counters = await this._retry(ATTEMPTS, read);
    // The answer may be late, but the slice always tells what holds now.
    const count = countersSlice.value?.appBadgeCounter;
    if (isIos() && count) {
      setIconBadge(count).catch((error) => console.error("Could not set the icon's badge", error));
    }
    return counters;
  }
}
