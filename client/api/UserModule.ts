/*
 * Reads and changes the signed-in member's account on the server. Reads pass through `_call` with
 * an entry of UserCache; the member and the filter also have a store slice. Changes pass through
 * `_api`, and those that make cached data out of date bring it in line in `onSuccess`: they patch
 * the entry, delete it or load the member again. Where a change has an `isTaken`, that reads from
 * the server whether the value sent is already there.
 */
import { Billing } from "../core/Billing";
import { isSameText } from "../core/texts/isSameText";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { textOfDetail } from "../core/texts/textOfDetail";
import { listOf } from "../model/fieldTypes";
import { User } from "../model/members";
import { Filter, Gender, ProfileDetailEditEntry, ProfileDetailsEdit } from "../model/profiles";
import { GenericApiSuccessResponse } from "../model/results";
import { SuccessStartPage } from "../model/signIns";
import { BaseApiModule } from "./BaseApiModule";
import { SettingsCache } from "./cache/SettingsCache";
import { UserCache } from "./cache/UserCache";
import { Session } from "./Session";
import { ownFilterSlice, ownUserSlice } from "./store/slices";

/** The signed-in member's own account. */
export class UserModule extends BaseApiModule {
  /**
   * Can give null, so callers here fall back with `??`. With an empty slice, the texts are set to
   * the form for members who aren't female.
   */
  static async getSelf(force = false) {
    const user = await this._call({
      method: "user.self",
      returns: User,
      cache: UserCache.self,
      slice: ownUserSlice,
      force,
      isUrgent: true,
    });
    // The answer may be late, but the slice always tells what holds now.
    TranslationHelper.setIsFemale(ownUserSlice.value?.gender === Gender.FEMALE);
    return user;
  }

  static getFilter() {
    return this._call({
      method: "user.getFilter",
      returns: Filter,
      cache: UserCache.filter,
      slice: ownFilterSlice,
    });
  }

  /** Tells the server in which country's store the member buys. */
  static async getAppStoreCountry() {
    // Billing is asked before the request is made, so when it rejects, nothing is sent.
    return this._api({
      method: "payment.setIosStoreCountry",
      returns: GenericApiSuccessResponse,
      types: { storecountry: String },
      params: { storecountry: await Billing.getAppStoreCountry() },
    });
  }

  static setMyInformation(myInformation: string) {
    return this._api({
      method: "User.saveMyInformation",
      returns: GenericApiSuccessResponse,
      types: { myInformation: String },
      params: { myInformation },
      isTaken: async () => {
        // Forced, because the cached member may still have the old text.
        const { profileDetails } = (await UserModule.getSelf(true)) ?? {};
        return isSameText(profileDetails?.myInformation, myInformation);
      },
      onSuccess: async () => {
        const user = await UserCache.self.update(({ profileDetails }) => {
          if (profileDetails) {
            profileDetails.myInformation = myInformation;
          }
        });
        // Without a member or details there was nothing to patch, so the member is loaded afresh
        // instead of handing the slice one that lacks the new text.
        if (user?.profileDetails) {
          ownUserSlice.change(user);
        } else {
          await UserModule.getSelf(true);
        }
      },
    });
  }

  static getEditProfileDetails(force = false) {
    return this._call({
      method: "User.getEditProfile",
      returns: listOf(ProfileDetailsEdit),
      cache: UserCache.editProfileDetails,
      force,
      isUrgent: true,
    });
  }

  static async setEditProfileDetail(entry: ProfileDetailEditEntry) {
    // Deleted before the call, too: if the app ends now, the next start must not show the old
    // value.
    await Session.during(() => UserCache.editProfileDetails.delete());
    return this._api({
      method: "User.saveProfileDetailEntry",
      returns: GenericApiSuccessResponse,
      types: { entry: ProfileDetailEditEntry },
      params: { entry },
      isTaken: async () => {
        const sections = (await UserModule.getEditProfileDetails(true)) ?? [];
        // Flattens the sections into one list, as the entry is found by its `id` alone; an `id`
        // that isn't there counts as not saved.
        const told = sections.flatMap(({ details }) => Object.values(details ?? {}));
        const saved = told.find(({ id }) => id === entry.id);
        return saved !== undefined && isSameText(textOfDetail(saved), textOfDetail(entry));
      },
      onSuccess: async () => {
        // Deleted once more: a read during the call, such as the one in `isTaken`, may have stored
        // the list again.
        await UserCache.editProfileDetails.delete();
        // The settings tell which details can't be changed again.
        await SettingsCache.settings.delete();
        await UserModule.getSelf(true);
      },
    });
  }

  static saveSegmentation(segmentation: string, promoCode?: string) {
    return this._api({
      method: "User.saveSegmentation",
      returns: GenericApiSuccessResponse,
      types: { segmentation: String, promoCode: String },
      params: { segmentation, promoCode },
      onSuccess: () => SettingsCache.settings.delete(),
    });
  }

  static giveOrnuConsent(allow: boolean, canOpen: boolean, mood: string) {
    return this._api({
      method: "User.giveOrnuConsent",
      returns: SuccessStartPage,
      types: { allow: Boolean, canOpen: Boolean, mood: String },
      params: { allow, canOpen, mood },
    });
  }
}
