import { ConversationModule } from "../api/ConversationModule";
import { ExploreModule } from "../api/ExploreModule";
import { PhotoModule } from "../api/PhotoModule";
import { orWhenUsedUp } from "../api/refusals";
import { GoneOnError, notePress } from "../core/notePress";
import { Permissions } from "../core/Permissions";
import { DialogFactory } from "../dialogs/DialogFactory";
import type { ErrorCode } from "../model/ErrorCode";
import type { ChosenPhoto, PhotoType } from "../model/photos";
import { type CameraType, ExplorePersonVoteAttempt } from "../model/stories";
import { currentPosition } from "../platform/position";
import { RuleEngine, type RuleResult } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import { AnalyticsController } from "./AnalyticsController";
import { PurchaseController } from "./PurchaseController";
import { SocialProfileController } from "./SocialProfileController";
import { StatsLogger } from "./StatsLogger";
import { sendComment } from "./sendComment";
import { succeeded } from "./succeeded";
import { UploadController } from "./UploadController";
import { withinLimits } from "./withinLimits";

const TRIGGER = "explore";
/** Tells the server that the member's place isn't known. */
const NOWHERE = { longitude: -1, latitude: -1 };

const MAY_NOT_WRITE: ErrorCode[] = [
  "ERROR_MESSAGE_NOTALLOWEDTOSEND",
  "ERROR_MESSAGE_DAILYLIMIT",
  "ERROR_PROFILE_PHOTOREQUIRED",
];

const isGranted = async (status: Promise<string>) =>
  (await status) === Permissions.STATUS_AUTHORIZED;

/** Asks the member for the permission unless they have given it. */
async function mayUsePosition(): Promise<boolean> {
  if (await isGranted(Permissions.check(Permissions.PERMISSION_LOCATION))) {
    return true;
  }
  const { action } = await DialogFactory.createLocationPermissionRequestDialog().show();
  return action !== null && (await isGranted(Permissions.request(Permissions.PERMISSION_LOCATION)));
}

/** Whether the member wants more likes, while they are asked. */
let moreLikes: Promise<RuleResult> | null = null;

/** A member without likes who swipes several cards to the right is asked once for all of them. */
async function mayLike(userid: number): Promise<RuleResult> {
  const { ID_PROFILE_LIKE } = RuleId;
  const hasGoneOn = notePress();
  if (await RuleEngine.canDoAction(userid, ID_PROFILE_LIKE)) {
    return true;
  }
  if (hasGoneOn()) {
    throw new GoneOnError();
  }
  moreLikes ??= RuleEngine.enforceRule(userid, ID_PROFILE_LIKE).finally(() => {
    moreLikes = null;
  });
  return moreLikes;
}

/** What members do in the explore game, and how they post a photo to it. */
export class ExploreController {
  // The stories

  /** `virirErivaId` and `liveId`: the story that a link asks for. */
  static getStories(
    amount: number,
    virirErivaId: string | null,
    liveId: string | null,
    discoverAlgo: boolean | null,
    isUrgent = false,
  ) {
    return ExploreModule.getStories(amount, virirErivaId, liveId, discoverAlgo, isUrgent);
  }

  static markSeen(identifier: string, isVirirEriva: boolean) {
    return ExploreModule.markSeen(identifier, isVirirEriva);
  }

  /** How many likes are missing until the list of visitors opens. */
  static getUnlockTriggers() {
    return ExploreModule.getUnlockTriggers();
  }

  // Votes and messages

  /**
   * `isMatch`: the other likes the member, too. Also false when the member had no like left, and
   * has been offered more.
   */
  static async likePerson(
    identifier: string,
    userid: number,
    isVirirEriva: boolean,
    discoverAlgo: boolean | null,
    isMatch = false,
  ): Promise<boolean> {
    const isUsedUp = ({ success, likeLimitReached }: ExplorePersonVoteAttempt) =>
      !success && likeLimitReached === true;
    const { success } = await withinLimits({
      mayGoOn: () => mayLike(userid),
      send: async () => {
        const attempt =
          (await ExploreModule.likePerson(
            identifier,
            userid,
            isVirirEriva,
            discoverAlgo,
            isMatch,
          )) ?? new ExplorePersonVoteAttempt();
        if (!isUsedUp(attempt)) {
          AnalyticsController.logFirebaseEvent(AnalyticsController.EVENT_LIKE_SENT);
        }
        return attempt;
      },
      refused: () => new ExplorePersonVoteAttempt(),
      isUsedUp,
    });
    return success === true;
  }

  static dislikePerson(
    identifier: string,
    userid: number,
    isVirirEriva: boolean,
    discoverAlgo: boolean | null,
  ) {
    return ExploreModule.dislikePerson(identifier, userid, isVirirEriva, discoverAlgo);
  }

  /** `auto`: the story's time ran out. */
  static skipPerson(identifier: string, isVirirEriva: boolean, auto: boolean) {
    return ExploreModule.skipPerson(identifier, isVirirEriva, auto);
  }

  static superLikePerson(userid: number) {
    return PurchaseController.buyPersonSuperLike(userid, TRIGGER);
  }

  /**
   * Whether the next super-like is free, what it costs otherwise, and what the member knows of it.
   */
  static getSuperLikeGetData() {
    return SocialProfileController.getSuperLikePersonData();
  }

  /**
   * Whether a super-like has arrived although the member was told that it failed. Asks the server
   * only if they were told so.
   */
  static hasSuperLiked(userId: number): Promise<boolean> {
    return PurchaseController.hasSuperLiked(userId);
  }

  /** False when the member may not. */
  static photoComment(
    identifier: string,
    userid: number,
    photoId: number,
    message: string,
  ): Promise<boolean> {
    const send = () => ExploreModule.photoComment(identifier, photoId, message);
    return succeeded(sendComment(userid, RuleId.ID_EXPLORE_PHOTOCOMMENT, send));
  }

  /**
   * Writes to a match; `source` names where the member did so. Null when they may not, and have
   * been shown what has to come first. The server is asked before the rules, since those stored
   * here are older than the match.
   */
  static async sendMessage(userid: number, message: string, source: string | null) {
    const send = () => ConversationModule.send(userid, message, { source });
    const answer = await orWhenUsedUp(send(), MAY_NOT_WRITE, null);
    if (answer) {
      return answer;
    }
    return (await RuleEngine.enforceRule(userid, RuleId.ID_PROFILE_CHAT)) ? send() : null;
  }

  // Live streams. Viewers name a stream by the identifier of its story. Whoever shares one names it
  // by the id of the streamer.

  /** `success` is false once the stream is over. */
  static startViewingLiveStream(identifier: string) {
    return ExploreModule.startViewingLiveStream(identifier);
  }

  static stopViewingLiveStream(identifier: string) {
    return ExploreModule.stopViewingLiveStream(identifier);
  }

  static likeLiveStream(identifier: string) {
    return ExploreModule.likeLiveStream(identifier);
  }

  /** To be called each time that somebody shares the address of a stream. */
  static sharedLiveStream(identifier: string) {
    return ExploreModule.sharedLiveStream(identifier);
  }

  static startLiveStream() {
    return ExploreModule.startLiveStream();
  }

  static stopLiveStream() {
    return ExploreModule.stopLiveStream();
  }

  /** Writes to everybody in the live room. */
  static sendLiveStreamMessage(identifier: string, message: string) {
    return ExploreModule.sendLiveStreamMessage(identifier, message);
  }

  /** Writes to the streamer alone, in the conversation of the two. False if the member may not. */
  static liveStreamComment(identifier: string, userid: number, message: string): Promise<boolean> {
    const send = () => ExploreModule.liveStreamComment(identifier, userid, message);
    return succeeded(sendComment(userid, RuleId.ID_EXPLORE_LIVESTREAMCOMMENT, send));
  }

  /** Whether the member may look at somebody's profile. Shows what has to come before. */
  static canVisitPerson(userid: number): Promise<RuleResult> {
    return RuleEngine.enforceRule(userid, RuleId.ID_GAME_VISIT);
  }

  // What the member buys to be seen

  static buyPickMe() {
    return PurchaseController.buyPickMe(true, TRIGGER);
  }

  /** The same for a member who has agreed to the price already. */
  static addFirstInExplore() {
    return PurchaseController.buyPickMe(true, TRIGGER, true);
  }

  static buyBoost() {
    return PurchaseController.buyBoost(TRIGGER);
  }

  // Offers of the sibling services

  static trackEvent(...event: Parameters<typeof StatsLogger.logGenericEvent>): Promise<boolean> {
    return StatsLogger.logGenericEvent(...event);
  }

  // What the member has been shown

  static getTutorialSeen() {
    return ExploreModule.getTutorialSeen();
  }

  static setTutorialSeen() {
    return ExploreModule.setTutorialSeen();
  }

  static getLikeOnboardingShown() {
    return ExploreModule.getLikeOnboardingShown();
  }

  static setLikeOnboardingShown() {
    return ExploreModule.setLikeOnboardingShown();
  }

  static getSuperLikeOnboardingShown() {
    return ExploreModule.getSuperLikeOnboardingShown();
  }

  static setSuperLikeOnboardingShown() {
    return ExploreModule.setSuperLikeOnboardingShown();
  }

  static getSuperLikeFreeOnboardingShow() {
    return ExploreModule.getSuperLikeFreeOnboardingShow();
  }

  static setSuperLikeFreeOnboardingShow() {
    return ExploreModule.setSuperLikeFreeOnboardingShow();
  }

  // Posting a photo

  /** The camera that the member used last on this phone, or else the server's proposal. */
  static async getDefaultCameraType(): Promise<CameraType | null> {
    return (await ExploreModule.getDefaultCameraType())?.defaultType ?? null;
  }

  static setDefaultCameraType(type: CameraType) {
    return ExploreModule.setDefaultCameraType(type);
  }

  static uploadPhoto(path: string, type: PhotoType, source: ChosenPhoto["source"]) {
    return UploadController.uploadPhoto({ path, type, source });
  }

  static updatePhotoDescription(photoId: number, description: string) {
    return PhotoModule.setDescription(photoId, description);
  }

  /** Hashtags for where the member is, if they let the app know. */
  static async getInstagramTags() {
    const { longitude, latitude } = (await mayUsePosition()) ? await currentPosition() : NOWHERE;
    return ExploreModule.getInstagramTags(longitude, latitude);
  }

  static searchInstagramTags(query: string, limit: number) {
    return ExploreModule.searchInstagramTags(query, limit);
  }
}
