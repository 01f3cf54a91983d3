import { SpotlightBuyState } from "../core/buyStates";
import { listOf } from "../model/fieldTypes";
import { SpotlightBuyAttempt, SpotlightItem, SpotlightRecord } from "../model/spotlights";
import { BasePurchaseModule, succeedWith } from "./BasePurchaseModule";
import { SpotlightCache } from "./cache/SpotlightCache";
import { Session } from "./Session";

/** The row of members who have bought a place above the others. */
export class SpotlightModule extends BasePurchaseModule {
  /** Those who have come since the last call, and the others. */
  static async get() {
    const session = await Session.now();
    const answer = await this._api({ method: "Spotlight.get", returns: listOf(SpotlightItem) });
    const items = answer ?? [];
    const latestId = (await SpotlightCache.latestId.get()) ?? 0;
    const idOf = ({ spotlightId }: SpotlightItem) => spotlightId ?? 0;
    if (session.isCurrent) {
      await SpotlightCache.latestId.set(Math.max(0, ...items.map(idOf)));
    }
    return Object.assign(new SpotlightRecord(), {
      usersNew: items.filter((item) => idOf(item) > latestId),
      users: items.filter((item) => idOf(item) <= latestId),
    });
  }

  /**
   * `trigger` names the place where it began; `confirm`: the member agrees to the price;
   * `announcement`: the server has offered the place by itself.
   */
  static async buy(trigger: string, confirm: boolean, announcement = false) {
    const answer = await this._api({
      method: "spotlight.add",
      returns: SpotlightBuyAttempt,
      types: { trigger: String, confirm: Number, announcement: Number },
      params: { trigger, confirm: confirm ? 1 : 0, announcement: announcement ? 1 : 0 },
    });
    const attempt = answer ?? new SpotlightBuyAttempt();
    return this.settle(succeedWith(attempt, SpotlightBuyState.SUCCESS));
  }
}
