import { ActivityActionResponse, type ActivityItem, ActivityUpdate } from "../model/activities";
import { GenericApiSuccessResponse } from "../model/results";
import type { ActivityCenterConstants } from "./ActivityCenterConstants";
import { BaseApiModule } from "./BaseApiModule";
import { CounterModule } from "./CounterModule";
import { ActivityCache } from "./cache/ActivityCache";
import { PersonCache } from "./cache/PersonCache";
import { decide, noteDecision, noteMatch } from "./members/decisions";
import { PersonModule } from "./PersonModule";
import { Session } from "./Session";
import { SettingsModule } from "./SettingsModule";

export type ActivityListType = (typeof ActivityCenterConstants)[
  | "ACTIVITY_VIEWS"
  | "ACTIVITY_LIKES"
  | "ACTIVITY_MORE"];

const LISTS = {
  ACTIVITY_VIEWS: ActivityCache.views,
  ACTIVITY_LIKES: ActivityCache.likes,
  ACTIVITY_MORE: ActivityCache.more,
};

/** Drops what is stored from before the answer: it would still ask for one. */
function dropAnswered(userId: number | null, decision: "LIKE" | "DISLIKE" | null) {
  if (!userId) {
    // The entry hides who it is about. After a yes they may be among those whom the member likes.
    return ActivityCache.whoYouLike.delete();
  }
  return decision ? noteDecision(userId, decision) : PersonCache.of(userId).delete();
}

/** The server's names for the member's decisions. */
const VOTES = { LIKE: "YES", DISLIKE: "NO" } as const;

async function maySeePrivatePhotos(userId: number | null): Promise<boolean> {
  const people = (await SettingsModule.getPrivateAccessPeopleList()) ?? [];
  return people.some(({ userid }) => userid === userId);
}

/** News in the three lists of the activity center, and what the member does with their entries. */
export class ActivityCenterModule extends BaseApiModule {
  /** Whether a list has changed since the page with this timestamp. If so, the answer brings it. */
  static async hasNewActivity(type: ActivityListType, limit: number, timestamp: number) {
    const session = await Session.now();
    const { deletions } = LISTS[type];
    const answer = await this._api({
      method: "Activitycenter.hasNewActivity",
      returns: ActivityUpdate,
      types: { type: String, limit: Number, timestamp: Number },
      params: { type, limit, timestamp },
    });
    // The new list may still hold an entry that the member has answered meanwhile.
    const isUpToDate = LISTS[type].deletions === deletions;
    if (answer?.hasUpdate && answer.data && session.isCurrent && isUpToDate) {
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
    const method = "Activitycenter.handleYesAction";
    // In the list of other activity a yes is no like: it may let somebody see private photos.
    return type === "ACTIVITY_MORE"
      ? this.answer(method, type, item, null, () => maySeePrivatePhotos(item.userId))
      : this.answer(method, type, item, "LIKE");
  }

  static handleNoAction(type: ActivityListType, item: ActivityItem) {
    // A no to a visitor only removes the entry; it is no vote.
    const decision = type === "ACTIVITY_LIKES" ? "DISLIKE" : null;
    return this.answer("Activitycenter.handleNoAction", type, item, decision);
  }

  private static answer(
    method: string,
    type: ActivityListType,
    { activityId, userId }: ActivityItem,
    decision: "LIKE" | "DISLIKE" | null,
    isTaken = decision ? () => PersonModule.hasVoted(userId ?? 0, VOTES[decision]) : undefined,
  ) {
    const send = () =>
      this._api({
        method,
        returns: ActivityActionResponse,
        types: { type: String, activityId: String },
        params: { type, activityId },
        isTaken,
        // All that is left is a "no" that only removes the entry.
        isRepeatable: !isTaken,
        onSuccess: async () => {
          await LISTS[type].delete();
          await dropAnswered(userId, decision);
          if (userId && type === "ACTIVITY_LIKES" && decision === "LIKE") {
            noteMatch(userId);
          }
        },
      });
    return userId && decision ? decide(userId, decision, send) : send();
  }
}
