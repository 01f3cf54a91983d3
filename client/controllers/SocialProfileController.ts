import { BoostModule } from "../api/BoostModule";
import { SettingsModule } from "../api/SettingsModule";
import { SuperLikeModule } from "../api/SuperLikeModule";
import { ProductId } from "../core/ProductId";
import { SuperLikeData } from "../model/superLikes";
import { RuleId } from "../rules/RuleId";
import { costOf } from "./costOf";
import { PurchaseController } from "./PurchaseController";
import { succeeded } from "./succeeded";

/** What members do on profiles, their own and those of others. */
export class SocialProfileController {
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

  /** Whether the next one of a member is free, what it costs otherwise, and what they know of it. */
  static async getSuperLikePersonData() {
    const data = (await SuperLikeModule.getPersonData()) ?? new SuperLikeData();
    return Object.assign(data, {
      cost: costOf(ProductId.SUPERLIKE, await SettingsModule.get()),
      onboardingShown: await SuperLikeModule.getOnboardingShown(),
      freeOnboardingShown: await SuperLikeModule.getFreeOnboardingShown(),
    });
  }

  /** The same for photos. */
  static async getSuperLikePhotoData() {
    const data = (await SuperLikeModule.getPhotoData()) ?? new SuperLikeData();
    return Object.assign(data, {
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
    return succeeded(PurchaseController.buyPremium(RuleId.ID_PROFILE_UNLIMITED));
  }

  static buyPremiumVip(): Promise<boolean> {
    return succeeded(PurchaseController.buyPremium(RuleId.ID_PROFILE_UNLIMITEDVIP));
  }

  static toggleAnonymous(): Promise<boolean> {
    return succeeded(PurchaseController.toggleAnonymous());
  }
}
