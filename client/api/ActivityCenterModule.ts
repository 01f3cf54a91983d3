import { ActivityActionResponse, type ActivityItem, ActivityUpdate } from "../model/activities";
import { GenericApiSuccessResponse } from "../model/results";
import type { ActivityCenterConstants } from "./ActivityCenterConstants";
import { BaseApiModule } from "./BaseApiModule";
import { CounterModule } from "./CounterModule";
import { ActivityCache } from "./cache/ActivityCache";
import { PersonCache } from "./cache/PersonCache";
import { decide, noteDecision } from "./members/decisions";
import { Session } from "./Session";

export type ActivityListType = (typeof ActivityCenterConstants)[
  | "ACTIVITY_VIEWS"
  | "ACTIVITY_LIKES"
  | "ACTIVITY_MORE"];

const LISTS = {
  ACTIVITY_VIEWS: ActivityCache.views,
  ACTIVITY_LIKES: ActivityCache.likes,
  ACTIVITY_MORE: ActivityCache.more,
};

/** News in the three lists of the activity center, and what the member does with their entries. */
export class ActivityCenterModule extends BaseApiModule {
  /** Whether a list has changed since the page with this timestamp; the answer brings the new one. */
  static async hasNewActivity(type: ActivityListType, limit: number, timestamp: number) {
    const session = await Session.now();
    const { deletions } = LISTS[type];
    const answer = await this._api({
      method: "Activitycenter.hasNewActivity",
      returns: ActivityUpdate,
      types: { type: String, limit: Number, timestamp: Number },
      params: { type, limit, timestamp },
    });
    // What the member has answered meanwhile would stand there again.
    const isTrue = LISTS[type].deletions === deletions;
    if (answer?.hasUpdate && answer.data && session.isCurrent && isTrue) {
      await LISTS[type].set(answer.data);
    }
    return answer;
  }

  static setAsRead(type: ActivityListType, activityId: string) {
    return this._api({
      method: "Activitycenter.setAsRead",
      returns: GenericApiSuccessResponse,
      types: { type: String, activityId: String },
      params: { type, activityId },
      onSuccess: () => LISTS[type].delete(),
    });
  }

  /** The member has seen the list: its number on the tab goes. */
  static setLastSeen(type: ActivityListType) {
    return this._api({
      method: "Activitycenter.setLastSeen",
      returns: GenericApiSuccessResponse,
      types: { type: String },
      params: { type },
      onSuccess: () => CounterModule.get(true),
    });
  }

  static handleYesAction(type: ActivityListType, item: ActivityItem) {
    // Among the rest it is no like: it may let somebody see private photos.
    const decision = type === "ACTIVITY_MORE" ? null : "LIKE";
    return this.answer("Activitycenter.handleYesAction", type, item, decision);
  }

  static handleNoAction(type: ActivityListType, item: ActivityItem) {
    // Whoever waves a visitor away has not voted on them.
    const decision = type === "ACTIVITY_LIKES" ? "DISLIKE" : null;
    return this.answer("Activitycenter.handleNoAction", type, item, decision);
  }

  private static async answer(
    method: string,
    type: ActivityListType,
    item: ActivityItem,
    decision: "LIKE" | "DISLIKE" | null,
  ) {
    const { activityId, userId } = item;
    // Who is hidden from the member has no id here.
    const decided = userId && decision ? { userId, decision } : null;
    const send = () =>
      this._api({
        method,
        returns: ActivityActionResponse,
        types: { type: String, activityId: String },
        params: { type, activityId },
        onSuccess: async () => {
          await LISTS[type].delete();
          if (decided) {
            await noteDecision(decided.userId, decided.decision);
          }
        },
      });
    const answer = await (decided ? decide(decided.userId, decided.decision, send) : send());
    if (userId) {
      await PersonCache.of(userId).delete();
    }
    await ActivityCache.whoYouLike.delete();
    return answer;
  }
}
