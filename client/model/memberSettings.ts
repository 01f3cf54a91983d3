import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { listOf, mapOf, untyped, type ValueOf } from "./fieldTypes";
import { AccountState } from "./members";
import { Product, RecurringProduct } from "./products";
import { QaSettingsFilters, QaSettingsValueText } from "./questions";

export const SettingsAlertType = enumeration("SettingsAlertType", [
  "USER_SEGMENTATION",
  "SEGMENT_BASED_VIRALITY",
  "ASK_LOCATION_PERMISSIONS",
]);
export type SettingsAlertType = ValueOf<typeof SettingsAlertType>;

/** A stored way to pay. */
export class SettingsActiveAlias extends record("SettingsActiveAlias", () => ({
  type: String,
  brand: String,
  cardNumber: String,
})) {}

export class SettingsNotification extends record("SettingsNotification", () => ({
  id: Number,
  /** Names the switch to the server among those for e-mail. */
  mailid: Number,
  /** Names the switch to the server among those for push messages. */
  notificationid: Number,
  /** The label, as the server words it. */
  translation: String,
  selected: Boolean,
  value: String,
})) {}

export class SettingsNotifications extends record("SettingsNotifications", () => ({
  notifications: listOf(SettingsNotification),
})) {}

export class SettingsAlertData extends record("SettingsAlertData", () => ({
  /** Reported as read once the alert was handled. */
  promoCode: String,
  fbAdId: String,
  /** Depends on the name of the alert. */
  templateData: mapOf(untyped()),
})) {}

export class SettingsAlert extends record("SettingsAlert", () => ({
  name: String,
  enabled: Boolean,
  data: SettingsAlertData,
  rules: mapOf(untyped()),
})) {}

export class SplitTest extends record("SplitTest", () => ({
  name: String,
  variation: String,
  testId: Number,
  variationId: Number,
})) {}

export class SettingsFeedbackModal extends record("SettingsFeedbackModal", () => ({
  /** Whether to show the dialog. */
  result: Boolean,
  /** Number of the partner. */
  id: Number,
  name: String,
  /** Its `assets` are those of `XSellFrame`. */
  avatarRing: untyped<Record<string, unknown>>(),
})) {}

export class SettingsQelLive extends record("SettingsQelLive", () => ({
  enabled: Boolean,
  url: String,
})) {}

export class SettingsOrnuLive extends record("SettingsOrnuLive", () => ({
  enabled: Boolean,
  url: String,
})) {}

export class SettingsQelAnnouncement extends record("SettingsQelAnnouncement", () => ({
  enabled: Boolean,
  hasUnspentTokens: Boolean,
})) {}

export class SegmentedViralitySettings extends record("SegmentedViralitySettings", () => ({
  show: Boolean,
  version: String,
  packageType: String,
  credits: Number,
})) {}

export class SegmentViralityInfo extends record("SegmentViralityInfo", () => ({
  title: String,
  body: String,
})) {}

export class Settings extends record("Settings", () => ({
  accountstate: AccountState,
  /** Another address means another rule file. */
  rulesUrl: String,
  /** Another digest means other rules for the member. */
  ruleStateHash: String,
  isGenderless: Boolean,
  canchangebirthday: Boolean,
  canchangegender: Boolean,
  canchangeorientation: Boolean,
  browseanonymously: Boolean,
  hascontactstoinvite: Boolean,
  credits: Number,
  /** Premium, which the server calls diamond. */
  isdiamond: Boolean,
  activeAliases: listOf(SettingsActiveAlias),
  showDiamondPurchaseProblemInfoScreen: Boolean,
  isdiamondVip: Boolean,
  emailnotifications: SettingsNotifications,
  pushnotifications: SettingsNotifications,
  isAutoReplyFeatureEnabled: Boolean,
  hasHiReplyEnabled: Boolean,
  isAlphaTester: Boolean,
  hasInvite: Boolean,
  hasPaid: Boolean,
  isSensitiveCountry: Boolean,
  hasThanksReplyEnabled: Boolean,
  hiReplyMessage: String,
  genderSettingsFilter: mapOf(String),
  thanksReplyMessage: String,
  isdiamondRecurring: Boolean,
  isVipRecurring: Boolean,
  hasDailySpotlight: Boolean,
  hasDailyMiab: Boolean,
  hasDailyFirstInSearch: Boolean,
  diamondDaysLeft: Number,
  hasCreditsTopup: Boolean,
  email: String,
  /** Credits are topped up once there are fewer. */
  creditsTopupCap: Number,
  maxAllowedPhotos: Number,
  /** Unix seconds; the end of VIP. */
  diamondEndDate: String,
  canDisableTopup: Boolean,
  canModifyTopup: Boolean,
  canDisableUnlimited: Boolean,
  isEnoughBeforeRecurringDueToStop: Boolean,
  helpdeskUserId: Number,
  recurringProducts: listOf(RecurringProduct),
  products: listOf(Product),
  isFreeVanduEnabled: Boolean,
  notInterestedEnabled: Boolean,
  notInterestedMessage: String,
  canContactByVerifiedOnly: Boolean,
  firstContactWall: Boolean,
  /** Web addresses by name; `xsell` and `delete` are used. */
  sitelinks: mapOf(String),
  /** Choices by `genderOrientation` of `SearchFilter`: "13" men, "14" women, "15" everyone. */
  genderSettings: mapOf(String),
  qaQuestionMinimumRequiredLimit: Number,
  qaQuestionsAnsweredCount: Number,
  qaQuestionsMinimumToAsk: Number,
  qaQuestionsMinimumToDiscover: Number,
  qaQuestionsLimitToAskPerUser: Number,
  qaFilters: QaSettingsFilters,
  qaCategories: listOf(QaSettingsValueText),
  hasOtherInbox: Boolean,
  alerts: listOf(SettingsAlert),
  hasSegmentBasedVirality: Boolean,
  segmentBasedVirality: SegmentedViralitySettings,
  /** "cm" for kilometres. The server spells it so. */
  lenghtUnit: String,
  featureMatchDialog: Boolean,
  splitTests: listOf(SplitTest),
  hasExplore: Boolean,
  hasExploreV2: Boolean,
  hasPaywallUrl: Boolean,
  paywallPremiumBaseUrl: String,
  paywallCreditsBaseUrl: String,
  paywallProductBaseUrl: String,
  /** Carries a query already. */
  paywallPerksBaseUrl: String,
  /** Carries a query already. */
  paywallBaseUrl: String,
  hasSuperLike: Boolean,
  hasFreeSuperLike: Boolean,
  hasExploreInstagram: Boolean,
  inviteBackground: String,
  profileInterstitial: String,
  adOnProfile: String,
  adNotifications: String,
  diamondSubscriptionDetails: mapOf(String),
  canSeeLikes: Boolean,
  freePremium: mapOf(untyped()),
  featureVideoBio: Boolean,
  videoBioMinLength: Number,
  videoBioMaxLength: Number,
  daysUnlimitedExpired: Number,
  featureClips: Boolean,
  hasDelayedMessagePlus: Boolean,
  featurePremiumOffer: Boolean,
  featureStickerStore: Boolean,
  hasExploreLive: Boolean,
  hasFriendsAlgoOnboarding: Boolean,
  hasLiveStreaming: Boolean,
  hasLiveStreamingConsent: Boolean,
  changeSearchOrder: Boolean,
  klarna: Boolean,
  /** Number of the partner. */
  xsell: Number,
  feedbackModal: SettingsFeedbackModal,
  womConsentModal: SettingsFeedbackModal,
  qelLive: SettingsQelLive,
  ornuLive: SettingsOrnuLive,
  showQelLiveAnnouncement: SettingsQelAnnouncement,
  /** Version of the banners of the partner. */
  adDay: Number,
  showSunsetAnnouncement: Boolean,
  showSunsetCountdownModal: Boolean,
})) {}
