import { SpotlightBuyState } from "../core/buyStates";
import { listOf } from "../model/fieldTypes";
import { SpotlightBuyAttempt, SpotlightItem, SpotlightRecord } from "../model/spotlights";
import { BasePurchaseModule, succeedWith } from "./BasePurchaseModule";
import { SpotlightCache } from "./cache/SpotlightCache";
import { orWhenRefused } from "./refusals";
import { Session } from "./Session";

const idOf = ({ spotlightId }: SpotlightItem) => spotlightId ?? 0;

/** The row of members who have bought a place above the others. */
export class SpotlightModule extends BasePurchaseModule {
  private static read() {
    return this._api({ method: "Spotlight.get", returns: listOf(SpotlightItem) });
  }

  /** The members who are new since the last call, and the others. */
  static async get() {
    const session = await Session.now();
    const items = (await this.read()) ?? [];
    const latestId = (await SpotlightCache.latestId.get()) ?? 0;
    if (session.isCurrent) {
      await SpotlightCache.latestId.set(Math.max(0, ...items.map(idOf)));
    }
    return Object.assign(new SpotlightRecord(), {
      usersNew: items.filter((item) => idOf(item) > latestId),
      users: items.filter((item) => idOf(item) <= latestId),
    });
  }

  /**
   * The id of a member's newest place; 0 when they have none. Unlike `get`, it changes nothing
   * about who counts as new.
   */
  static async getNewestPlace(userid: number): Promise<number> {
    const items = await orWhenRefused(this.read(), "ERROR_SPOTLIGHT_EMPTY", () => []);
    const own = (items ?? []).filter(({ user }) => user?.userid === userid);
    return Math.max(0, ...own.map(idOf));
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
