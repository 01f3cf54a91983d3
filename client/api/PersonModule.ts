/*
 * Reads another member's profile and sends votes, blocks, hides and requests about them. Reading
 * goes through the member's entry in `PersonCache`; the writes go past it, and their `onSuccess`
 * then notes the decision or drops that entry. Votes and blocks bring an `isTaken` check, which
 * asks whether the server has the change when the answer can't tell, while hiding is marked as
 * repeatable instead.
 */
import { EventHandler } from "../core/EventHandler";
import { PersistentCounters } from "../model/badgeCounters";
import { BlockAttempt, Person, PersonVoteAttempt } from "../model/members";
import { PersonRelation } from "../model/PersonRelation";
import { isLiked } from "../model/relationChanges";
import { GenericApiSuccessResponse } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { ConversationModule } from "./ConversationModule";
import { PersonCache } from "./cache/PersonCache";
import { noteDecision } from "./members/decisions";
import { orWhenUsedUp } from "./refusals";
import { SettingsModule } from "./SettingsModule";

/** Tells of the call already before its answer: the server may count one person fewer by then. */
function sendAway<Answer>(call: Promise<Answer>): Promise<Answer> {
  // Listeners get the same promise as the caller, so they can wait for the outcome and have to
  // expect a rejection too.
  EventHandler.emit("MEMBER_SENT_AWAY", call);
  return call;
}

/**
 * Serves as proof when an answer is unreadable: `block` takes a hit in the list as success,
 * `unblock` a miss.
 */
async function isBlocked(userid: number): Promise<boolean> {
  const blocked = (await SettingsModule.getBlockedPeopleList()) ?? [];
  return blocked.some((person) => person.userid === userid);
}

/** Another member, and what the signed-in one does about them. */
export class PersonModule extends BaseApiModule {
  static async get(userid: number, force = false) {
    const person = await this._call({
      method: "user.getprofile",
      returns: Person,
      types: { userid: Number },
      params: { userid },
      cache: PersonCache.of(userid),
      force,
    });
    // Rules also change without the profile. `RuleModule` has those that hold.
    return person && Object.assign(person, { rules: null });
  }

  /** The member as stored on the phone. */
  static getCached(userid: number) {
    return PersonCache.of(userid).get();
  }

  static getPersistentCounters(userid: number) {
    return this._api({
      method: "user.getPersistentCounters",
      returns: PersistentCounters,
      types: { userid: Number },
      params: { userid },
    });
  }

  static like(userid: number) {
    return this.vote(userid, "YES");
  }

  static dislike(userid: number) {
    return this.vote(userid, "NO");
  }

  /** Asks the server for the conversation with the member: reading the profile would be a visit. */
  static async hasVoted(userid: number, vote: "YES" | "NO"): Promise<boolean> {
    const conversation = await ConversationModule.getConversation(userid, undefined, true);
    // A gap anywhere on the way ends in an empty list, so both checks below get an array.
    const relation = conversation?.otherUser?.details?.relation ?? [];
    return vote === "YES" ? isLiked(relation) : PersonRelation.isDislikedUser(relation);
  }

  /**
   * Both votes differ in three places: the `vote` sent, the check for a lost answer and the
   * decision noted. The relation in the answer is handed on to `noteDecision`, which the other
   * decisions call without one.
   */
  private static vote(userid: number, vote: "YES" | "NO") {
    const attempt = this._api({
      method: "user.vote",
      returns: PersonVoteAttempt,
      types: { userid: Number, vote: String },
      params: { userid, vote },
      isTaken: () => this.hasVoted(userid, vote),
      onSuccess: ({ relation }) =>
        noteDecision(userid, vote === "YES" ? "LIKE" : "DISLIKE", relation),
    });
    // Having no likes left is an expected outcome, so it becomes an answer with `likeLimitReached`
    // and callers needn't catch an error for it.
    return orWhenUsedUp(
      attempt,
      "ERROR_PROFILE_VOTE_FAILED_NOLIKESREMAINING",
      PersonVoteAttempt.fromJson({ success: false, likeLimitReached: true }),
    );
  }

  static block(userid: number) {
    return sendAway(
      this._api({
        method: "user.block",
        returns: BlockAttempt,
        types: { userid: Number },
        params: { userid },
        isTaken: () => isBlocked(userid),
        onSuccess: () => noteDecision(userid, "BLOCK"),
      }),
    );
  }

  static unblock(userid: number) {
    return this._api({
      method: "user.unblock",
      returns: BlockAttempt,
      types: { userid: Number },
      params: { userid },
      isTaken: async () => !(await isBlocked(userid)),
      onSuccess: () => noteDecision(userid, "UNBLOCK"),
    });
  }

  static hide(userid: number) {
    // There is no `isTaken` as in `block`; `isRepeatable` tells `_api` that the call may be sent a
    // second time.
    return sendAway(
      this.write("user.hideUser", userid, {
        isRepeatable: true,
        onSuccess: () => noteDecision(userid, "HIDE"),
      }),
    );
  }

  static unhide(userid: number) {
    // Not announced through `sendAway`, since nobody leaves the lists here.
    return this.write("user.unhideUser", userid, {
      isRepeatable: true,
      onSuccess: () => noteDecision(userid, "UNHIDE"),
    });
  }

  /** Asks the member to tell more in their profile. */
  static requestMoreInformation(userid: number) {
    return this.write("user.requestMoreInformation", userid, {
      // The stored profile predates the request, so it is dropped and the next `get` asks the
      // server.
      onSuccess: () => PersonCache.of(userid).delete(),
    });
  }

  /**
   * `onSuccess` is required, so a new write can't forget what has to follow it. `isRepeatable` has
   * to be chosen: `requestMoreInformation` goes without, so a repeated request isn't declared
   * harmless.
   */
  private static write(
    method: string,
    userid: number,
    options: { readonly onSuccess: () => Promise<unknown>; readonly isRepeatable?: boolean },
  ) {
    return this._api({
      method,
      returns: GenericApiSuccessResponse,
      types: { userid: Number },
      params: { userid },
      ...options,
    });
  }
}
