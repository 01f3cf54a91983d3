/*
 * Sends the member's requests about stories, votes, live streams and photo tags to the server, and
 * keeps a few choices on the phone. Loading stories also fills the rules cache by user id, while
 * likes and dislikes are noted for that same id once they have succeeded. A refusal because a
 * limit is used up becomes an ordinary answer with a flag, so callers must look at the answer as
 * well as catch errors. The chosen camera and the onboarding flags are written to ExploreCache
 * without a request.
 */
import { listOf } from "../model/fieldTypes";
import { ExploreStartLiveStreamResponse } from "../model/liveStreams";
import { PhotoCommentAttempt } from "../model/photos";
import { GenericApiSuccessResponse } from "../model/results";
import {
  type CameraType,
  CameraTypeResponse,
  ExplorePersonVoteAttempt,
  ExploreUnlockTriggers,
  InstagramTag,
  Story,
} from "../model/stories";
import { BaseApiModule } from "./BaseApiModule";
import type { Entry } from "./cache/CacheEntry";
import { ExploreCache } from "./cache/ExploreCache";
import { RuleCache } from "./cache/RuleCache";
import { noteDecision, noteMatch } from "./members/decisions";
import { PersonModule } from "./PersonModule";
import { orWhenUsedUp } from "./refusals";
import { SearchFilterModule } from "./SearchFilterModule";
import { Session } from "./Session";

/**
 * An entry that was never set counts as false, just like a stored false, so the getters below
 * never hand out null.
 */
const isTrue = async (entry: Entry<boolean>) => (await entry.get()) === true;

/**
 * Builds a new answer for each call, so a caller that changes its copy can't affect another one.
 */
const chatLimitReached = () =>
  PhotoCommentAttempt.fromJson({ success: false, chatLimitReached: true });

/** The cards of the explore screen, their photos and live streams. */
export class ExploreModule extends BaseApiModule {
  /**
   * `virirErivaId` and `liveId`: the story that a link asks for. `discoverAlgo`: the member plays
   * the older game, in which a swipe to the left is a no.
   */
  static async getStories(
    amount: number,
    virirErivaId: string | null,
    liveId: string | null,
    discoverAlgo: boolean | null,
    isUrgent = false,
  ) {
    // Taken before the first request, because the member may change while the answers are on their
    // way. The loop below compares against this session and not against the one that holds at the
    // end.
    const session = await Session.now();
    // Awaited before the stories are requested. If it fails, the error goes to the caller and no
    // stories are asked for.
    await SearchFilterModule.saved();
    const stories = await this._api({
      method: "Explore.getStories",
      returns: listOf(Story),
      types: {
        amount: Number,
        virirErivaId: String,
        liveId: String,
        withPhotos: Boolean,
        discoverAlgo: Boolean,
      },
      params: { amount, virirErivaId, liveId, withPhotos: true, discoverAlgo },
      isUrgent,
    });
    // A missing answer is an error here, but an empty list is not: [] passes this check and is
    // returned as it is.
    if (!stories) {
      throw new Error("The server has answered no stories");
    }
    // Skips a story without a user id or without rules, and stores nothing once the session has
    // changed: the rules were answered for the member who asked.
    for (const { userId, rules } of stories) {
      if (userId && rules && session.isCurrent) {
        // Otherwise each card that is shown would ask for its rules. Nobody has to wait for this.
        RuleCache.persons.of(userId).set(rules);
      }
    }
    return stories;
  }

  /**
   * Asks without photos. Unlike getStories, it stores no rules and passes a missing answer on
   * instead of throwing.
   */
  static getLiveStories(amount: number) {
    return this._api({
      method: "Explore.getLiveStories",
      returns: listOf(Story),
      types: { amount: Number, withPhotos: Boolean },
      params: { amount, withPhotos: false },
    });
  }

  // What the member does about a story

  static likePerson(
    identifier: string,
    userId: number,
    isVirirEriva: boolean,
    discoverAlgo: boolean | null,
    isMatch = false,
  ) {
    // The request names the story by `identifier`, while the follow-up work uses `userId`. The
    // caller must take both from the same story, or the decision is noted for the wrong person.
    const attempt = this._api({
      method: "Explore.like",
      returns: ExplorePersonVoteAttempt,
      types: { identifier: String, isVirirEriva: Boolean, discoverAlgo: Boolean },
      params: { identifier, isVirirEriva, discoverAlgo },
      // Looks for a YES from this member to that person, which tells whether the like has already
      // been counted.
      isTaken: () => PersonModule.hasVoted(userId, "YES"),
      onSuccess: async () => {
        // The decision is noted before the match. If noting it fails, noteMatch isn't reached.
        await noteDecision(userId, "LIKE");
        if (isMatch) {
          noteMatch(userId);
        }
      },
    });
    // Either of the two codes leads to an answer with success false and likeLimitReached true
    // instead of an error. Other failures still have to be caught by the caller.
    return orWhenUsedUp(
      attempt,
      ["ERROR_GAME_VOTE_FAILED_NOLIKESREMAINING", "ERROR_PROFILE_VOTE_FAILED_NOLIKESREMAINING"],
      ExplorePersonVoteAttempt.fromJson({ success: false, likeLimitReached: true }),
    );
  }

  static dislikePerson(
    identifier: string,
    userId: number,
    isVirirEriva: boolean,
    discoverAlgo: boolean | null,
  ) {
    return this._api({
      method: "Explore.dislike",
      returns: GenericApiSuccessResponse,
      types: { identifier: String, isVirirEriva: Boolean, discoverAlgo: Boolean },
      params: { identifier, isVirirEriva, discoverAlgo },
      onSuccess: () => noteDecision(userId, "DISLIKE"),
    });
  }

  /** `auto`: the story's time ran out. */
  static skipPerson(identifier: string, isVirirEriva: boolean, auto: boolean) {
    // The server takes `auto` as a number, so true goes out as 1 and false as 0. No decision is
    // noted, since a skip is neither a like nor a dislike.
    return this._api({
      method: "Explore.skip",
      returns: GenericApiSuccessResponse,
      types: { identifier: String, isVirirEriva: Boolean, auto: Number },
      params: { identifier, isVirirEriva, auto: auto ? 1 : 0 },
    });
  }

  static markSeen(identifier: string, isVirirEriva: boolean) {
    return this._api({
      method: "Explore.markSeen",
      returns: GenericApiSuccessResponse,
      types: { identifier: String, isVirirEriva: Boolean },
      params: { identifier, isVirirEriva },
    });
  }

  static photoComment(identifier: string, photoId: number, message: string) {
    const attempt = this._api({
      method: "Explore.photoComment",
      returns: PhotoCommentAttempt,
      types: { identifier: String, photoId: Number, message: String },
      params: { identifier, photoId, message },
    });
    // With the daily limit used up, the caller gets a PhotoCommentAttempt with success false and
    // chatLimitReached true, the same shape that liveStreamComment gives.
    return orWhenUsedUp(attempt, "ERROR_MESSAGE_DAILYLIMIT", chatLimitReached());
  }

  /** How many likes are missing until the list of visitors opens. */
  static getUnlockTriggers() {
    return this._api({ method: "Payment.getGameUnlockTriggers", returns: ExploreUnlockTriggers });
  }

  // Live streams. Viewers name a stream by the identifier of its story. Whoever shares one names it
  // by the id of the streamer.

  static startLiveStream() {
    return this._api({
      method: "Explore.startLiveStream",
      returns: ExploreStartLiveStreamResponse,
    });
  }

  static stopLiveStream() {
    return this._api({ method: "Explore.stopLiveStream", returns: GenericApiSuccessResponse });
  }

  static startViewingLiveStream(identifier: string) {
    return this.tellStream("Explore.startViewingLiveStream", identifier);
  }

  static stopViewingLiveStream(identifier: string) {
    return this.tellStream("Explore.stopViewingLiveStream", identifier);
  }

  static likeLiveStream(identifier: string) {
    return this.tellStream("Explore.likeLiveStream", identifier);
  }

  static sharedLiveStream(identifier: string) {
    return this.tellStream("Explore.sharedLiveStream", identifier);
  }

  /**
   * Shared by the calls that differ in nothing but the method's name. A call that needs another
   * parameter has to be written out, as sendLiveStreamMessage is.
   */
  private static tellStream(method: string, identifier: string) {
    return this._api({
      method,
      returns: GenericApiSuccessResponse,
      types: { identifier: String },
      params: { identifier },
    });
  }

  /** Writes to everybody in the live room. */
  static sendLiveStreamMessage(identifier: string, message: string) {
    return this._api({
      method: "Explore.sendLiveStreamMessage",
      returns: GenericApiSuccessResponse,
      types: { identifier: String, message: String },
      params: { identifier, message },
    });
  }

  /** Writes to the streamer alone, in the conversation of the two. */
  static liveStreamComment(identifier: string, userId: number, message: string) {
    const attempt = this._api({
      method: "Explore.liveStreamComment",
      returns: PhotoCommentAttempt,
      types: { identifier: String, userId: Number, message: String },
      params: { identifier, userId, message },
    });
    return orWhenUsedUp(attempt, "ERROR_MESSAGE_DAILYLIMIT", chatLimitReached());
  }

  // Posting a photo

  /** Suggests tags for a place. Both values are -1 when the member's place isn't known. */
  static getInstagramTags(longitude: number, latitude: number) {
    return this._api({
      method: "Instagram.getTags",
      returns: listOf(InstagramTag),
      types: { longitude: Number, latitude: Number },
      params: { longitude, latitude },
    });
  }

  static searchInstagramTags(query: string, limit: number) {
    return this._api({
      method: "Instagram.searchTags",
      returns: listOf(InstagramTag),
      types: { query: String, limit: Number },
      params: { query, limit },
    });
  }

  /** The camera that the member used last on this phone, or else the server's proposal. */
  static getDefaultCameraType() {
    // Reads through the same entry that setDefaultCameraType writes. Once a choice is stored
    // there, it is answered without a request.
    return this._call({
      method: "Explore.getCameraType",
      returns: CameraTypeResponse,
      cache: ExploreCache.defaultCameraType,
    });
  }

  static setDefaultCameraType(defaultType: CameraType): Promise<boolean> {
    // Wraps the bare value in the class that the server's answer also has, so the entry holds one
    // shape whichever way it was filled.
    const choice = Object.assign(new CameraTypeResponse(), { defaultType });
    return ExploreCache.defaultCameraType.set(choice);
  }

  // What the member has been shown

  static getTutorialSeen(): Promise<boolean> {
    return isTrue(ExploreCache.tutorialSeen);
  }

  static setTutorialSeen(): Promise<boolean> {
    return ExploreCache.tutorialSeen.set(true);
  }

  static getLikeOnboardingShown(): Promise<boolean> {
    return isTrue(ExploreCache.likeOnboardingShown);
  }

  static setLikeOnboardingShown(): Promise<boolean> {
    return ExploreCache.likeOnboardingShown.set(true);
  }

  static getSuperLikeOnboardingShown(): Promise<boolean> {
    return isTrue(ExploreCache.superLikeOnboardingShown);
  }

  static setSuperLikeOnboardingShown(): Promise<boolean> {
    return ExploreCache.superLikeOnboardingShown.set(true);
  }

  static getSuperLikeFreeOnboardingShow(): Promise<boolean> {
    return isTrue(ExploreCache.superLikeFreeOnboardingShown);
  }

  static setSuperLikeFreeOnboardingShow(): Promise<boolean> {
    return ExploreCache.superLikeFreeOnboardingShown.set(true);
  }
}
