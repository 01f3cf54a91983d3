/*
 * Passes what the settings screens ask for on to the API modules and PurchaseController, and keeps
 * no state of its own. Many of the writes go through succeeded, so that a screen gets a plain true
 * or false. The changes to how the member pays also go through andReload, which waits for the
 * answer, loads the settings again and then hands back that same answer. Purchases aren't followed
 * by a reload here; they tell PurchaseController where they were started, by TRIGGER or by a rule
 * id.
 */
import { ConfigModule } from "../api/ConfigModule";
import { PersonModule } from "../api/PersonModule";
import { SettingsModule } from "../api/SettingsModule";
import type { AccountState } from "../model/members";
import { RuleId } from "../rules/RuleId";
import { PurchaseController } from "./PurchaseController";
import { signOut } from "./signOut";
import { succeeded } from "./succeeded";

/**
 * Tells PurchaseController that a purchase began in the settings. SocialProfileController passes a
 * word of its own for the same purpose.
 */
const TRIGGER = "settings";

/**
 * The values are the words YES and NO, so a boolean from a switch on the screen has to be turned
 * into one of them before it is passed in.
 */
interface Switches {
  readonly [notificationId: string]: "YES" | "NO";
}

/** Reloads the settings after a change of something paid: only the server knows all its effects. */
async function andReload<Result>(write: Promise<Result>): Promise<Result> {
  // A write that rejects ends here: its error goes to the caller and nothing is reloaded. One that
  // resolves is followed by a reload whatever it says, so a false from succeeded reloads the
  // settings too.
  const answer = await write;
  try {
    // Awaited before the answer is returned, so a screen that waits for the change can read the
    // settings afterwards without racing the reload.
    await SettingsModule.update();
  } catch (error) {
    // The write has been answered by now. Passing this error on would make a change that went
    // through look like one that failed.
    console.error("Could not reload the settings after a change", error);
  }
  return answer;
}

/** What the settings screens read and change, and signing out. */
export class SettingsController {
  /** The page of the store on which the member rates the app. */
  static async getRateUrl(): Promise<string | null> {
    // Null stands both for a missing configuration and for one without a rateUrl, so the caller
    // has a single case to handle.
    return (await ConfigModule.get())?.rateUrl ?? null;
  }

  static getBlockedPeopleList() {
    return SettingsModule.getBlockedPeopleList();
  }

  static getPrivateAccessPeopleList() {
    return SettingsModule.getPrivateAccessPeopleList();
  }

  // What the member buys

  static buyCredits(): Promise<boolean> {
    return succeeded(PurchaseController.buyCredits(TRIGGER));
  }

  static buyPremium(): Promise<boolean> {
    // Takes a rule id where the other purchases take TRIGGER. This id is all that sets the method
    // apart from buyPremiumVip.
    return succeeded(PurchaseController.buyPremium(RuleId.ID_SETTINGS_UNLIMITED));
  }

  static buyPremiumVip(): Promise<boolean> {
    return succeeded(PurchaseController.buyPremium(RuleId.ID_SETTINGS_UNLIMITEDVIP));
  }

  static buyDailyBoost(): Promise<boolean> {
    return succeeded(PurchaseController.buyDailyBoost(TRIGGER));
  }

  static buyDailySpotlight(): Promise<boolean> {
    return succeeded(PurchaseController.buyDailySpotlight(TRIGGER));
  }

  static buyDailyPickme(): Promise<boolean> {
    return succeeded(PurchaseController.buyDailyPickMe(TRIGGER));
  }

  static buyDailyFis(): Promise<boolean> {
    return succeeded(PurchaseController.buyDailyFirstInSearch(TRIGGER));
  }

  // How they pay

  static stopCreditsTopup(): Promise<boolean> {
    // The order of the wrappers matters little to the caller: andReload returns the boolean from
    // succeeded unchanged, only later.
    return andReload(succeeded(SettingsModule.stopCreditsTopup()));
  }

  static enableCreditsTopup(): Promise<boolean> {
    return andReload(succeeded(SettingsModule.enableCreditsTopup()));
  }

  static stopUnlimitedRecurring() {
    // Not wrapped in succeeded, so the caller gets the module's own answer, whose type andReload
    // keeps through Result.
    return andReload(SettingsModule.stopUnlimitedRecurring());
  }

  static stopProductRecurring(productId: number) {
    return andReload(SettingsModule.stopProductRecurring(productId));
  }

  static deleteAlias(aliasType: string) {
    return andReload(SettingsModule.deleteAlias(aliasType));
  }

  // The account

  static changePassword(
    currentPassword: string,
    newPassword: string,
    confirmPassword: string,
  ): Promise<boolean> {
    // The three entries go on as they were typed: nothing is trimmed or compared here.
    return succeeded(SettingsModule.changePassword(currentPassword, newPassword, confirmPassword));
  }

  static changePasswordWithCode(
    email: string,
    code: string,
    newPassword: string,
    confirmPassword: string,
  ): Promise<boolean> {
    return succeeded(
      SettingsModule.changePasswordWithCode(email, code, newPassword, confirmPassword),
    );
  }

  static forgotPassword(email: string): Promise<boolean> {
    return succeeded(SettingsModule.forgotPassword(email));
  }

  static changeAccountState(state: AccountState): Promise<boolean> {
    return succeeded(SettingsModule.changeAccountState(state));
  }

  static logout(): Promise<boolean> {
    return signOut();
  }

  // Who may see and write what

  static removeUsersFromPrivateAccess(userids: number[]): Promise<boolean> {
    return succeeded(SettingsModule.removeUsersFromPrivateAccess(userids));
  }

  static blockPerson(userid: number): Promise<boolean> {
    return succeeded(PersonModule.block(userid));
  }

  static unblockPerson(userid: number): Promise<boolean> {
    return succeeded(PersonModule.unblock(userid));
  }

  static saveVerifiedProfilesOnly(enabled: boolean): Promise<boolean> {
    return succeeded(SettingsModule.saveVerifiedProfilesOnly(enabled));
  }

  // Notifications and automatic replies

  static updateEmailSettings(mapping: Switches): Promise<boolean> {
    return succeeded(SettingsModule.updateEmailSettings(mapping));
  }

  static updatePushNotificationSettings(mapping: Switches): Promise<boolean> {
    // This call yields a boolean by itself, so it needs no succeeded, unlike the one for emails.
    return SettingsModule.updatePushNotificationSettings(mapping);
  }

  static saveFirstContactWall(enabled: boolean): Promise<boolean> {
    return succeeded(SettingsModule.saveFirstContactWall(enabled));
  }

  static saveNotInterestedReply(enabled: boolean, message: string): Promise<boolean> {
    // The message is sent along even when enabled is false.
    return succeeded(SettingsModule.saveNotInterestedReply(enabled, message));
  }

  static saveHiReply(enabled: boolean, message: string): Promise<boolean> {
    return succeeded(SettingsModule.saveHiReply(enabled, message));
  }

  static saveThanksReply(enabled: boolean, message: string): Promise<boolean> {
    return succeeded(SettingsModule.saveThanksReply(enabled, message));
  }

  // What the member thinks of the app

  static sendFeedback(selected: string, message: string): Promise<boolean> {
    return succeeded(SettingsModule.sendFeedback(selected, message));
  }

  static setRatedTheApp(rated: boolean) {
    return SettingsModule.setRatedTheApp(rated);
  }

  /** In milliseconds since 1970. */
  static setLastShownRateTheAppDialogTime(time: number) {
    return SettingsModule.setLastShownRateTheAppDialogTime(time);
  }
}
