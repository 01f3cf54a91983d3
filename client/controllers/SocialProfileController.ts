/*
 * Carries out what a member does on profiles: reading and editing their own, voting and commenting
 * on others, and buying extras from there. A like asks RuleEngine first and is then sent;
 * withinLimits joins these steps and handles an answer that the likes are used up. A like of a
 * photo passes a rule of its own and falls back on likePerson if the server doesn't take it. Some
 * requests to other members go through orWhenShown, which can look for their effect on the other
 * profile. The class keeps no state itself and leaves that to the modules it calls.
 */
import { LikesModule } from "../api/activityLists";
import { BoostModule } from "../api/BoostModule";
import { CounterModule } from "../api/CounterModule";
import { orWhenTaken } from "../api/orWhenTaken";
import { PersonModule } from "../api/PersonModule";
import { PhotoModule } from "../api/PhotoModule";
import { SearchFilterModule } from "../api/SearchFilterModule";
import { Session } from "../api/Session";
import { SettingsModule } from "../api/SettingsModule";
import { SuperLikeModule } from "../api/SuperLikeModule";
import { UserModule } from "../api/UserModule";
import { ProductId } from "../core/ProductId";
import { type Person, PersonVoteAttempt } from "../model/members";
import {
  type ImporterName,
  type Photo,
  type PhotoCommentAttempt,
  PhotoLikeAttempt,
  type PhotoType,
} from "../model/photos";
import { photosIn } from "../model/photosIn";
import type { ProfileDetailEditEntry } from "../model/profiles";
import type { SearchFilter } from "../model/searches";
import { SuperLikeData } from "../model/superLikes";
import { RuleEngine, type RuleResult } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import { AnalyticsController } from "./AnalyticsController";
import { costOf } from "./costOf";
import { PurchaseController } from "./PurchaseController";
import { sendComment } from "./sendComment";
import { succeeded } from "./succeeded";
import { withinLimits } from "./withinLimits";

/**
 * The size of the one page that getLikesUserIds asks for; older likes are left out.
 */
const NEWEST_LIKES = 30;

/** For calls whose effect shows on the profile of the other member. */
const orWhenShown = <Answer>(
  call: Promise<Answer>,
  userid: number,
  isShown: (person: Person) => boolean | null | undefined,
) =>
  orWhenTaken(
    call,
    async () => {
      // The true forces a new read. A stored copy could date from before the call and wouldn't
      // show its effect.
      const person = await PersonModule.get(userid, true);
      // Only a clear true counts. A profile that is null, or one that lacks the field, is no proof
      // that the call arrived.
      return person !== null && isShown(person) === true;
    },
    () => ({ success: true }),
  );

/** What members do on profiles, their own and those of others. */
export class SocialProfileController {
  // The member's own data

  static getSelf(force = false) {
    return UserModule.getSelf(force);
  }

  static getCounters(force?: boolean) {
    return CounterModule.get(force);
  }

  static getSettings() {
    return SettingsModule.get();
  }

  static async getHasSuperLike(): Promise<boolean> {
    // Settings that are null, or don't mention the super-like, count as not having it.
    return (await SettingsModule.get())?.hasSuperLike === true;
  }

  static setMyInformation(myInformation: string) {
    return UserModule.setMyInformation(myInformation);
  }

  static getEditProfileDetails() {
    return UserModule.getEditProfileDetails();
  }

  static setEditProfileDetail(entry: ProfileDetailEditEntry) {
    return UserModule.setEditProfileDetail(entry);
  }

  // Another member

  static getPerson(userid: number, force?: boolean) {
    return PersonModule.get(userid, force);
  }

  static getPersonCached(userid: number) {
    return PersonModule.getCached(userid);
  }

  static getPersistentCounters(userid: number) {
    return PersonModule.getPersistentCounters(userid);
  }

  /** With `enforce` the member is offered more likes when none are left. */
  static async likePerson(userid: number, enforce = true): Promise<PersonVoteAttempt> {
    const { ID_PROFILE_LIKE } = RuleId;
    return withinLimits({
      // Only enforceRule may put an offer before the member; canDoAction just asks. likePhoto
      // relies on the second way for its fallback, so that one tap doesn't lead to another offer.
      mayGoOn: () =>
        enforce
          ? RuleEngine.enforceRule(userid, ID_PROFILE_LIKE)
          : RuleEngine.canDoAction(userid, ID_PROFILE_LIKE),
      send: async () => {
        // An empty answer becomes an empty attempt, because the lines below and isUsedUp read
        // fields from it.
        const attempt = (await PersonModule.like(userid)) ?? new PersonVoteAttempt();
        // With enforce, a like that met the limit isn't counted. If the member then pays and it is
        // sent again, the event is logged once, for the like that was taken.
        if (!(enforce && attempt.likeLimitReached)) {
          AnalyticsController.logFirebaseEvent(AnalyticsController.EVENT_LIKE_SENT);
        }
        return attempt;
      },
      // A member who may not go on gets an attempt with success false, not null or an error, so
      // callers can read the same fields in either case.
      refused: () => Object.assign(new PersonVoteAttempt(), { success: false }),
      // All three conditions have to hold. An attempt with success false but no likeLimitReached
      // failed for another reason, and more likes wouldn't help it. Without enforce this is false
      // whatever the server answers.
      isUsedUp: ({ success, likeLimitReached }) => enforce && !success && likeLimitReached === true,
    });
  }

  static dislikePerson(userid: number) {
    return PersonModule.dislike(userid);
  }

  static blockPerson(userid: number): Promise<boolean> {
    return succeeded(PersonModule.block(userid));
  }

  static unblockPerson(userid: number): Promise<boolean> {
    return succeeded(PersonModule.unblock(userid));
  }

  static hidePerson(userid: number): Promise<boolean> {
    return succeeded(PersonModule.hide(userid));
  }

  static unhidePerson(userid: number): Promise<boolean> {
    return succeeded(PersonModule.unhide(userid));
  }

  /** Asks the member to tell more in their profile. */
  static requestMoreInformation(userid: number): Promise<boolean> {
    // The request is under way before orWhenShown gets it; the profile field named below is what
    // proves that it arrived.
    const request = PersonModule.requestMoreInformation(userid);
    return succeeded(
      orWhenShown(request, userid, ({ details }) => details?.hasAskedMoreInformation),
    );
  }

  /** Whether they may write to the member. Shows what has to come before. */
  static canChat(userid: number): Promise<RuleResult> {
    return RuleEngine.enforceRule(userid, RuleId.ID_PROFILE_CHAT);
  }

  /** The members who liked this one last; none if they can't be loaded. */
  static async getLikesUserIds(): Promise<(number | null)[]> {
    try {
      const likes = await LikesModule.get(0, NEWEST_LIKES, 0, true);
      // The likes come in groups, each with a list of its own, and are joined into one. Groups of
      // two, none and one like give three items; a group whose data is null adds nothing.
      const items = likes?.data?.flatMap(({ data }) => data ?? []) ?? [];
      // Ids that are null stay in the list, so its length is the number of likes and callers have
      // to expect gaps.
      return items.map(({ userId }) => userId);
    } catch (error) {
      console.error("Could not read who likes the member", error);
      return [];
    }
  }

  // Photos of others

  /** If the server doesn't take the like of a photo, the member is liked instead. */
  static async likePhoto(userid: number, photoid: number): Promise<PhotoLikeAttempt> {
    const { ID_PROFILE_LIKEPHOTO } = RuleId;
    // The rules may have to be loaded or the member may be at a paywall, and the account can
    // change meanwhile. Session.during then makes this reject, so that the like isn't sent from
    // the next member's account. If the rule says no, nothing is sent, not even the like of the
    // person.
    if (!(await Session.during(() => RuleEngine.enforceRule(userid, ID_PROFILE_LIKEPHOTO)))) {
      return Object.assign(new PhotoLikeAttempt(), { success: false });
    }
    // Number() lets an id that arrives as text match: "17" counts as 17, which a strict comparison
    // alone would miss. The photo must also be marked as liked; finding it isn't enough.
    const like = orWhenShown(PhotoModule.like(userid, photoid), userid, ({ photos }) =>
      photosIn(photos).some(({ photoId, liked }) => Number(photoId) === photoid && liked),
    );
    // orWhenShown may yield a bare { success: true }. Copying the answer into a new
    // PhotoLikeAttempt gives the caller the same class in both cases, and a null answer leaves the
    // defaults.
    const attempt = Object.assign(new PhotoLikeAttempt(), await like);
    // With likedUser set, the member has the like already, so a second one isn't sent.
    if (attempt.success || attempt.likedUser) {
      return attempt;
    }
    // Called by the class name, not by `this`, so that likePhoto also works when it is passed
    // around as a plain function.
    const { success, relation } = await SocialProfileController.likePerson(userid, false);
    // The success of the photo like stays as it was. If the photo is refused and the person is
    // liked, the result is success false with likedUser true. The relation of the photo attempt is
    // kept only when the vote brings none.
    return Object.assign(attempt, {
      likedUser: success,
      relation: relation ?? attempt.relation,
    });
  }

  static commentOnPhoto(
    userid: number,
    photoid: number,
    message: string,
  ): Promise<PhotoCommentAttempt> {
    // The upload of the comment is handed over as a function, not as a running call: sendComment
    // has to deal with the rule before anything is sent.
    return sendComment(userid, RuleId.ID_PROFILE_PHOTOCOMMENT, () =>
      PhotoModule.comment(userid, photoid, message),
    );
  }

  static requestPrivatePhotoAccess(userid: number) {
    const request = PhotoModule.requestPrivateAccess(userid);
    // Returned without succeeded, so the caller gets an answer object: the server's, or { success:
    // true } if the profile shows the request.
    return orWhenShown(request, userid, ({ photos }) => photos?.hasAskedPrivateAccess);
  }

  static askToUploadProfilePhoto(userid: number): Promise<boolean> {
    const request = PhotoModule.askToUploadProfilePhoto(userid);
    // orWhenShown has to be the inner call: it needs the request's own outcome, which succeeded
    // would already have reduced to a boolean.
    return succeeded(
      orWhenShown(request, userid, ({ photos }) => photos?.hasAskedUploadProfilePhoto),
    );
  }

  // The member's own photos

  static setAvatar(photoid: number) {
    return PhotoModule.setAvatar(photoid);
  }

  static movePhoto(photoid: number, type: PhotoType) {
    return PhotoModule.move(photoid, type);
  }

  static setPhotoDescription(photoid: number, description: string) {
    return PhotoModule.setDescription(photoid, description);
  }

  static deletePhoto(photoid: number) {
    return PhotoModule.delete(photoid);
  }

  static importPhotos(name: ImporterName, accessToken: string, type: PhotoType, photos: Photo[]) {
    return PhotoModule.import({ name, accessToken }, type, photos);
  }

  // Whom the member looks for

  static setSearchFilter(filter: SearchFilter) {
    return SearchFilterModule.set(filter);
  }

  static getSearchFilter() {
    return SearchFilterModule.get();
  }

  static getSearchFilterAdvancedOptions() {
    return SearchFilterModule.getAdvancedOptions();
  }

  // The boost

  static getBoostStatus() {
    return BoostModule.get();
  }

  /** How a running boost is doing, and who has seen the member since the last call. */
  static getBoostPoll() {
    return BoostModule.poll();
  }

  static getSeeingMeBoostingUsersFromCache() {
    return BoostModule.getSeeingMeUsersFromCache();
  }

  /** What others did since the boost began. */
  static getBoostActivity() {
    return BoostModule.getActivity();
  }

  /** `peopleCount` have seen the boost that is running. */
  static buyBoost(peopleCount?: number): Promise<boolean> {
    return succeeded(PurchaseController.buyBoost("profile", false, peopleCount));
  }

  // Super-likes

  /**
   * Whether the next super-like is free, what it costs otherwise, and which explanations the member
   * has seen. `userId`: for whom it is, if that is known.
   */
  static async getSuperLikePersonData(userId = 0) {
    // A null answer is replaced by an empty SuperLikeData, so the fields below can still be filled
    // in.
    const data = (await SuperLikeModule.getPersonData()) ?? new SuperLikeData();
    return Object.assign(data, {
      hasFree: data.hasFree || (await PurchaseController.hasSuperLiked(userId)),
      cost: costOf(ProductId.SUPERLIKE, await SettingsModule.get()),
      onboardingShown: await SuperLikeModule.getOnboardingShown(),
      freeOnboardingShown: await SuperLikeModule.getFreeOnboardingShown(),
    });
  }

  /** The same for photos. */
  static async getSuperLikePhotoData(userId: number, photoId: number) {
    // Works like getSuperLikePersonData, but an earlier super-like is looked up by member and
    // photo together, the price is that of SUPERLIKE_PHOTO, and one modal takes the place of the
    // two explanations.
    const data = (await SuperLikeModule.getPhotoData()) ?? new SuperLikeData();
    return Object.assign(data, {
      hasFree: data.hasFree || (await PurchaseController.hasSuperLikedPhoto(userId, photoId)),
      cost: costOf(ProductId.SUPERLIKE_PHOTO, await SettingsModule.get()),
      modalShown: await SuperLikeModule.getPhotoModalShown(),
    });
  }

  static setSuperLikeOnboardingShown() {
    return SuperLikeModule.setOnboardingShown();
  }

  static setSuperLikeFreeOnboardingShown() {
    return SuperLikeModule.setFreeOnboardingShown();
  }

  static setSuperLikePhotoModalShown() {
    return SuperLikeModule.setPhotoModalShown();
  }

  static superLikePerson(userid: number) {
    // The answer of the purchase is passed on whole, not as a boolean like those of the purchases
    // below.
    return PurchaseController.buyPersonSuperLike(userid, "socialprofiles");
  }

  static superlikePhoto(userid: number, photoid: number) {
    return PurchaseController.buyPhotoSuperLike(userid, photoid, "socialprofiles");
  }

  // What else the member buys from a profile

  static buyCredits(): Promise<boolean> {
    return succeeded(PurchaseController.buyCredits("profile"));
  }

  static buyPremium(): Promise<boolean> {
    // As in the settings, the rule id tells which premium is meant and where it was asked for;
    // buyPremiumVip differs only in that id.
    return succeeded(PurchaseController.buyPremium(RuleId.ID_PROFILE_UNLIMITED));
  }

  static buyPremiumVip(): Promise<boolean> {
    return succeeded(PurchaseController.buyPremium(RuleId.ID_PROFILE_UNLIMITEDVIP));
  }

  static toggleAnonymous(): Promise<boolean> {
    return succeeded(PurchaseController.toggleAnonymous());
  }
}
