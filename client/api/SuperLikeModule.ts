import {
  SuperLikeData,
  SuperLikePersonBuyAttempt,
  SuperLikePhotoBuyAttempt,
} from "../model/superLikes";
import { BasePurchaseModule } from "./BasePurchaseModule";
import { PersonCache } from "./cache/PersonCache";
import { SettingsCache } from "./cache/SettingsCache";
import { SuperLikeCache } from "./cache/SuperLikeCache";
import { noteDecision } from "./members/decisions";

/** The settings hold the credits. */
const dropCredits = () => SettingsCache.settings.delete();

/** A like that the other member notices at once. */
export class SuperLikeModule extends BasePurchaseModule {
  /** Whether the next super-like of a member is free. */
  static getPersonData() {
    return this._api({ method: "superLike.getData", returns: SuperLikeData, isUrgent: true });
  }

  static getPhotoData() {
    return this._api({ method: "superLike.getPhotoData", returns: SuperLikeData });
  }

  /** `referrer` names the page where the member did it. */
  static superLikePerson(userid: number, referrer: string) {
    return this._api({
      method: "superLike.superLike",
      returns: SuperLikePersonBuyAttempt,
      types: { userid: Number, referrer: String },
      params: { userid, referrer },
      // The heart lies over explore until the answer is there.
      isUrgent: true,
      onSuccess: async ({ relation }) => {
        await dropCredits();
        await noteDecision(userid, "SUPERLIKE", relation);
      },
    });
  }

  static superLikePhoto(userid: number, photoid: number, referrer: string) {
    return this._api({
      method: "photo.superlike",
      returns: SuperLikePhotoBuyAttempt,
      types: { photoid: Number, referrer: String },
      params: { photoid, referrer },
      onSuccess: async ({ hasProfileLiked }) => {
        await dropCredits();
        await (hasProfileLiked ? noteDecision(userid, "LIKE") : PersonCache.of(userid).delete());
      },
    });
  }

  /** To be called when the paywall has sold a super-like: it is sent by then. */
  static async handleSuperLike(userid: number): Promise<void> {
    await this.handleSuccessfulBuy();
    await noteDecision(userid, "SUPERLIKE");
  }

  /** The same for a photo. */
  static async handlePhotoSuperLike(userid: number): Promise<void> {
    await this.handleSuccessfulBuy();
    // The like may be an old one, but only an answer of the server could tell.
    await noteDecision(userid, "LIKE");
  }

  // What the member has been shown

  static async getOnboardingShown(): Promise<boolean> {
    return (await SuperLikeCache.onboardingShown.get()) === true;
  }

  static setOnboardingShown(): Promise<boolean> {
    return SuperLikeCache.onboardingShown.set(true);
  }

  static async getFreeOnboardingShown(): Promise<boolean> {
    return (await SuperLikeCache.freeOnboardingShown.get()) === true;
  }

  static setFreeOnboardingShown(): Promise<boolean> {
    return SuperLikeCache.freeOnboardingShown.set(true);
  }

  static async getPhotoModalShown(): Promise<boolean> {
    return (await SuperLikeCache.photoModalShown.get()) === true;
  }

  static setPhotoModalShown(): Promise<boolean> {
    return SuperLikeCache.photoModalShown.set(true);
  }
}
