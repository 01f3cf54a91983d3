import { BoostBuyState } from "../core/buyStates";
import {
  BoostActivityResponse,
  BoostAssignments,
  BoostBuyAttempt,
  BoostFetchResponse,
} from "../model/boosts";
import { listOf } from "../model/fieldTypes";
import { BasePurchaseModule, reconcile } from "./BasePurchaseModule";
import { BoostCache } from "./cache/BoostCache";
import { Session } from "./Session";
import { boostSlice } from "./store/slices";

const MAXIMUM_PEOPLE_CACHED = 60;

function withPoll(
  assignments: BoostAssignments,
  { isBoost, seeingMeTotalCounter }: BoostFetchResponse,
): BoostAssignments {
  const hasEnded = assignments.isBoost === true && !isBoost;
  return Object.assign(assignments.clone(), {
    isBoost,
    wasBoost: assignments.wasBoost === true || hasEnded,
    seenYouCounter: seeingMeTotalCounter,
  });
}

/** Boosts: for a while the member is shown to more people. */
export class BoostModule extends BasePurchaseModule {
  /** `trigger` names the place where it began; `confirm`: the member agrees to the price. */
  static async buy(trigger: string, confirm: boolean) {
    const answer = await this._api({
      method: "boost.add",
      returns: BoostBuyAttempt,
      types: { trigger: String, confirm: Number, checkAvatar: Number },
      params: { trigger, confirm: confirm ? 1 : 0, checkAvatar: 1 },
    });
    return this.settle(reconcile(answer ?? new BoostBuyAttempt(), BoostBuyState));
  }

  /** Also reads the new boost, so that the screens show it at once. */
  static async handleSuccessfulBuy(): Promise<void> {
    await super.handleSuccessfulBuy();
    this.get().catch((error) => console.error("Could not read how the new boost is doing", error));
  }

  static async get() {
    const assignments = await this._call({
      method: "boost.getBoostAssignments",
      returns: BoostAssignments,
      slice: boostSlice,
    });
    if (!assignments?.isBoost) {
      await BoostCache.seeingMeUsers.delete();
    }
    return assignments;
  }

  /**
   * How a running boost is doing, and who has seen the member since the last call. Null when
   * another boost was bought meanwhile: the answer would end that one.
   */
  static async poll() {
    const session = await Session.now();
    const { deletions } = BoostCache.seeingMeUsers;
    const poll = await this._api({ method: "boost.fetch", returns: BoostFetchResponse });
    if (!poll || !session.isCurrent || deletions !== BoostCache.seeingMeUsers.deletions) {
      return null;
    }
    if (boostSlice.value) {
      boostSlice.success(withPoll(boostSlice.value, poll));
    }
    await this.keepSeeingMeUsers(poll);
    return poll;
  }

  static getActivity() {
    return this._api({ method: "boost.getActivity", returns: listOf(BoostActivityResponse) });
  }

  static getSeeingMeUsersFromCache() {
    return BoostCache.seeingMeUsers.get();
  }

  private static async keepSeeingMeUsers({ isBoost, seeingMeUsers }: BoostFetchResponse) {
    const { seeingMeUsers: cache } = BoostCache;
    if (!isBoost) {
      await cache.delete();
    }
    const known = (await cache.get()) ?? [];
    if (seeingMeUsers?.length && known.length < MAXIMUM_PEOPLE_CACHED) {
      await cache.set([...known, ...seeingMeUsers].slice(0, MAXIMUM_PEOPLE_CACHED));
    }
  }
}
