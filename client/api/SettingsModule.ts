import { listOf } from "../model/fieldTypes";
import { LiveMeConsent } from "../model/liveStreams";
import { Settings, SettingsAlert } from "../model/memberSettings";
import { type AccountState, Person } from "../model/members";
import { GenericApiSuccessResponse, Success } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { SettingsCache } from "./cache/SettingsCache";
import type { FieldTypes, ServerCall } from "./callServer";
import { LiveMeApiModule } from "./LiveMeApiModule";
import { orWhenRefused } from "./refusals";
import { settingsSlice } from "./store/slices";

/** Whether the member wants each notification, by its id. */
interface Switches {
  readonly [notificationId: string]: "YES" | "NO";
}

/** The new values, which may follow from the old ones. */
type Change = (settings: Settings) => Partial<Settings>;

const inSettings = (change: Change) => (settings: Settings | null) =>
  settings && Object.assign(settings.clone(), change(settings));

type Send = Parameters<typeof settingsSlice.save>[1];

/**
 * Shows a change at once, and stores it when the server has it. If the stored settings have been
 * dropped as stale, they stay so: only the server knows what else has changed. The next change and
 * a sign-out wait for this one, so that `send` has to make an urgent call.
 */
const saveChange = (change: Change, send: Send) =>
  settingsSlice.save(inSettings(change), send, () =>
    SettingsCache.settings.update((settings) => void Object.assign(settings, change(settings))),
  );

const saveFields = (fields: Partial<Settings>, send: Send) => saveChange(() => fields, send);

/** Shows what the server has taken, without losing a change that still waits for its answer. */
const show = (fields: Partial<Settings>) => (answer: GenericApiSuccessResponse) =>
  saveFields(fields, async () => answer);

/**
 * The same for something that is paid for. Other settings depend on it, so that all are dropped and
 * read again. But the change shows at once, even if that fails.
 */
const showPaid = (change: Change) => async (answer: GenericApiSuccessResponse) => {
  await SettingsCache.settings.delete();
  await saveChange(change, async () => answer);
};

/** Where the settings hold the notifications of one kind, and how the server names each of them. */
const MAILS = { field: "emailnotifications", id: "mailid" } as const;
const PUSHES = { field: "pushnotifications", id: "notificationid" } as const;

const withSwitches =
  ({ field, id }: typeof MAILS | typeof PUSHES, switches: Switches): Change =>
  (settings) => {
    const known = settings[field];
    if (!known) {
      return {};
    }
    const notifications = known.notifications?.map((each) => {
      const choice = switches[String(each[id])];
      return choice ? Object.assign(each.clone(), { selected: choice === "YES" }) : each;
    });
    return { [field]: Object.assign(known.clone(), { notifications }) };
  };

/** The server's settings for the account: the member's choices, limits, prices and features. */
export class SettingsModule extends BaseApiModule {
  static async get(force = false) {
    const settings = await this._call({
      method: "settings.get",
      returns: Settings,
      cache: SettingsCache.settings,
      slice: settingsSlice,
      force,
      isUrgent: true,
    });
    // The answer may be late, but the slice always tells what holds now.
    LiveMeApiModule.setConsentPermission(
      settingsSlice.value?.hasLiveStreamingConsent
        ? LiveMeConsent.LIVEME_CONSENT_GRANTED
        : LiveMeConsent.LIVEME_CONSENT_DENIED,
    );
    return settings;
  }

  static update() {
    return this.get(true);
  }

  /** Shows a consent that the server has taken, even if the settings can't be reloaded. */
  static showLiveConsent(hasLiveStreamingConsent: boolean) {
    const taken = Object.assign(new GenericApiSuccessResponse(), { success: true });
    return saveFields({ hasLiveStreamingConsent }, async () => taken);
  }

  /** Something that the member should hear of now; null when there is nothing. */
  static getAlerts() {
    const alert = this._api({ method: "settings.getAlerts", returns: SettingsAlert });
    return orWhenRefused(alert, "ERROR_SETTINGS_NOCHANGE", () => null);
  }

  static markPromoAsRead(promoCode: string) {
    return this._api({
      method: "settings.markPromoAsRead",
      returns: Success,
      types: { promoCode: String },
      params: { promoCode },
    });
  }

  // The account

  static changePassword(currentPassword: string, newPassword: string, confirmPassword: string) {
    return this._api({
      method: "Auth.changePasswordWithConfirmation",
      returns: GenericApiSuccessResponse,
      types: { currentPassword: String, newPassword: String, confirmPassword: String },
      params: { currentPassword, newPassword, confirmPassword },
      isUrgent: true,
    });
  }

  /** Sends an e-mail with a code. */
  static forgotPassword(email: string) {
    return this._api({
      method: "Auth.recoverpassword",
      returns: GenericApiSuccessResponse,
      types: { email: String },
      params: { email },
    });
  }

  /** Takes the code from the e-mail of `forgotPassword`. */
  static changePasswordWithCode(
    email: string,
    code: string,
    newPassword: string,
    confirmPassword: string,
  ) {
    return this._api({
      method: "Auth.changePasswordWithCodeWithConfirmation",
      returns: GenericApiSuccessResponse,
      types: {
        code: String,
        email: String,
        newPassword: String,
        confirmPassword: String,
        noEncrypt: Boolean,
      },
      params: { code, email, newPassword, confirmPassword, noEncrypt: true },
      isUrgent: true,
    });
  }

  static changeAccountState(state: AccountState) {
    return saveFields({ accountstate: state }, (isTaken) =>
      this._api({
        method: "Settings.changeAccountState",
        returns: GenericApiSuccessResponse,
        types: { state: String },
        params: { state },
        isUrgent: true,
        isTaken,
      }),
    );
  }

  static sendFeedback(selected: string, message: string) {
    return this._api({
      method: "user.saveAppFeedback",
      returns: GenericApiSuccessResponse,
      types: { selected: String, message: String },
      params: { selected, message },
      isRepeatable: true,
    });
  }

  static setRatedTheApp(hasRated: boolean): Promise<boolean> {
    return SettingsCache.hasRated.set(hasRated);
  }

  /** In milliseconds since 1970. */
  static setLastShownRateTheAppDialogTime(time: number): Promise<boolean> {
    return SettingsCache.rateDialogTime.set(time);
  }

  // Who may see and write what

  static getBlockedPeopleList() {
    return this._api({ method: "User.getBlockedList", returns: listOf(Person), isUrgent: true });
  }

  /** Who may see the member's private photos. */
  static getPrivateAccessPeopleList() {
    return this._api({
      method: "User.getPrivateAccessList",
      returns: listOf(Person),
      isUrgent: true,
    });
  }

  static removeUsersFromPrivateAccess(userids: number[]) {
    return this._api({
      method: "Photo.removePrivateAccess",
      returns: GenericApiSuccessResponse,
      types: { userids: listOf(Number) },
      params: { userids },
      isTaken: async () => {
        const people = (await this.getPrivateAccessPeopleList()) ?? [];
        return !people.some(({ userid }) => userid !== null && userids.includes(userid));
      },
    });
  }

  static setAnonymous(browseanonymously: boolean) {
    return this._api({
      method: "Settings.browseAnonymously",
      returns: GenericApiSuccessResponse,
      types: { state: Number },
      params: { state: browseanonymously ? 1 : 0 },
      isTaken: () => settingsSlice.holds(inSettings(() => ({ browseanonymously }))),
      onSuccess: show({ browseanonymously }),
    });
  }

  static saveVerifiedProfilesOnly(enabled: boolean) {
    const fields = { canContactByVerifiedOnly: enabled };
    return this.save("Settings.saveVerifiedProfilesOnly", fields, enabled);
  }

  static saveFirstContactWall(enabled: boolean) {
    return this.save("Settings.saveFirstContactWall", { firstContactWall: enabled }, enabled);
  }

  // Automatic replies

  static saveNotInterestedReply(enabled: boolean, message: string) {
    const fields = { notInterestedEnabled: enabled, notInterestedMessage: message };
    return this.save("Settings.saveNotInterestedReply", fields, enabled, message);
  }

  static saveHiReply(enabled: boolean, message: string) {
    const fields = { hasHiReplyEnabled: enabled, hiReplyMessage: message };
    return this.save("Settings.saveHiReply", fields, enabled, message);
  }

  static saveThanksReply(enabled: boolean, message: string) {
    const fields = { hasThanksReplyEnabled: enabled, thanksReplyMessage: message };
    return this.save("Settings.saveThanksReply", fields, enabled, message);
  }

  private static save(
    method: string,
    fields: Partial<Settings>,
    enabled: boolean,
    message?: string,
  ) {
    return saveFields(fields, (isTaken) =>
      this._api({
        method,
        returns: GenericApiSuccessResponse,
        types: { enabled: Boolean, message: String },
        params: { enabled, message },
        isUrgent: true,
        isTaken,
      }),
    );
  }

  // Notifications

  static updateEmailSettings(mapping: Switches) {
    return this.saveSwitches("Settings.updateEmailSettings", MAILS, mapping);
  }

  static async updatePushNotificationSettings(mapping: Switches): Promise<boolean> {
    const method = "Settings.updatePushNotificationSettings";
    const answer = await this.saveSwitches(method, PUSHES, mapping);
    return answer?.success === true;
  }

  /** The screens send all switches of a kind at once: one shown wrongly would be saved wrongly. */
  private static saveSwitches(
    method: string,
    kind: typeof MAILS | typeof PUSHES,
    mapping: Switches,
  ) {
    return saveChange(withSwitches(kind, mapping), (isTaken) =>
      this._api({
        method,
        returns: GenericApiSuccessResponse,
        types: { mapping: Object },
        params: { mapping },
        isUrgent: true,
        isTaken,
        onSuccess: () => SettingsCache.settings.delete(),
      }),
    );
  }

  // What the member pays for

  static stopCreditsTopup() {
    return this.savePaid(() => ({ hasCreditsTopup: false }), {
      method: "Payment.stopCreditsTopup",
    });
  }

  static enableCreditsTopup() {
    return this.savePaid(() => ({ hasCreditsTopup: true }), {
      method: "Payment.enableCreditsTopup",
    });
  }

  /** Stops premium or VIP from being renewed. */
  static stopUnlimitedRecurring() {
    return this.savePaid(() => ({ isdiamondRecurring: false, isVipRecurring: false }), {
      method: "Payment.stopUnlimitedRecurring",
    });
  }

  static stopProductRecurring(productId: number) {
    const change: Change = ({ recurringProducts }) => ({
      recurringProducts:
        recurringProducts?.map((product) =>
          product.productId === productId
            ? Object.assign(product.clone(), { isRecurring: false })
            : product,
        ) ?? null,
    });
    return this.savePaid(change, {
      method: "Payment.stopProductRecurring",
      types: { productId: Number },
      params: { productId },
    });
  }

  /** Deletes a stored way to pay, by its `type`. */
  static deleteAlias(aliasType: string) {
    const change: Change = ({ activeAliases }) => ({
      activeAliases: activeAliases?.filter(({ type }) => type !== aliasType) ?? null,
    });
    return this.savePaid(change, {
      method: "Payment.deleteAlias",
      types: { aliasType: String },
      params: { aliasType },
    });
  }

  private static savePaid<Types extends FieldTypes>(
    change: Change,
    call: Omit<ServerCall<typeof GenericApiSuccessResponse, Types>, "returns">,
  ) {
    return this._api({
      ...call,
      returns: GenericApiSuccessResponse,
      isTaken: () => settingsSlice.holds(inSettings(change)),
      onSuccess: showPaid(change),
    });
  }
}
