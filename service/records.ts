// The answers of the service, as the client reads them. Every field may be left out; a flag is
// always true or false, since one number in a flag's place makes the client drop the whole answer.

export type MessageType = "MESSAGE" | "NOTIFICATION" | "TICKET" | "GIFT";
/**
 * Only LookingToMeetOption uses this union. Person, User and FbUser declare gender as plain text,
 * so the compiler doesn't check their values against it.
 */
export type Gender = "MALE" | "FEMALE" | "UNKNOWN" | "BOTH";
export type AccountState = "ACTIVE" | "FROZEN" | "SOFTBLOCKED" | "SOFTREGISTERED";
/**
 * The kind of a card doesn't narrow its content: SearchCard.data is unknown, so the compiler
 * accepts any data beside any of these.
 */
export type SearchCardType =
  | "FIRSTINSEARCH"
  | "USER"
  | "USERBLUR"
  | "PROMO"
  | "REVIEW"
  | "ENDOFRESULTS"
  | "PROMO_BIG"
  | "UPLOADPHOTO";
export type CameraType = "CAMERATYPE_BACK" | "CAMERATYPE_FRONT";

/**
 * Three levels nest under the same name: data holds categories, and the data of a category holds
 * the items.
 */
export interface Activity {
  timestamp?: number;
  start?: number;
  limit?: number;
  resultCount?: number;
  data?: ActivityCategory[];
}

export interface ActivityActionContent {
  type?: string;
  value?: string;
  overlayValue?: string;
  action?: string;
}

export interface ActivityActionResponse {
  success?: boolean;
  feedback?: string;
}

export interface ActivityCategory {
  category?: string;
  translation?: string;
  data?: ActivityItem[];
}

/**
 * Ids differ in type here: activityId is text, userId is a number.
 */
export interface ActivityItem {
  avatarUrl?: string;
  userId?: number;
  read?: boolean;
  isSuperLike?: boolean;
  displayTime?: boolean;
  action?: string;
  title?: string;
  body?: string;
  activityId?: string;
  countryIso?: string;
  dateadd?: number;
  actionContent?: ActivityActionContent;
  metadata?: ActivityMetadata;
  type?: string;
  allowYesAction?: boolean;
  allowNoAction?: boolean;
}

/**
 * photoID is a number with a capital D, whereas Photo.photoId is text. Passing an id from one to
 * the other takes both a conversion and a new name.
 */
export interface ActivityMetadata {
  photoID?: number;
  questionId?: number;
  isLikeFlow?: boolean;
}

/**
 * Wraps a whole Activity, so the first item is found at data.data[0].data[0].
 */
export interface ActivityUpdate {
  hasUpdate?: boolean;
  data?: Activity;
}

/**
 * relation is a list of texts, as in the answers to votes, likes and reports. Code that handles
 * one of these lists can handle the others.
 */
export interface BlockAttempt {
  success?: boolean;
  relation?: string[];
  userid?: number;
}

/**
 * Not interchangeable with ActivityItem: activityid is all lower case here, and dateadd is text
 * instead of a number.
 */
export interface BoostActivityResponse {
  type?: string;
  activityid?: string;
  dateadd?: string;
  user?: Person;
}

/**
 * endTime is text here but a number in Timeout, so the two can't share code that reads the time.
 */
export interface BoostAssignments {
  isEnabled?: boolean;
  isBoost?: boolean;
  wasBoost?: boolean;
  seenYouCounter?: number;
  endTime?: string;
  users?: BoostUser[];
}

/**
 * PickMeBuyAttempt and SpotlightBuyAttempt have the same fields. TypeScript compares shapes, so it
 * won't notice if one is returned in place of another.
 */
export interface BoostBuyAttempt {
  upsell?: ProductUpsell;
  state?: number;
  success?: boolean;
}

export interface BoostFetchResponse {
  isBoost?: boolean;
  seeingMeTotalCounter?: number;
  seeingMeStartCounter?: number;
  seeingMeUsersStartCounter?: number;
  seeingMeUsers?: BoostUser[];
}

/**
 * avatar is a plain address, not a Photo as in Person. A Person therefore doesn't fit here and has
 * to be converted.
 */
export interface BoostUser {
  avatar?: string;
  userId?: number;
}

/**
 * fromId is text, whereas ConversationMessage.fromId is a number; comparing them with === is never
 * true without a conversion.
 */
export interface Clip {
  type?: string;
  attachmentId?: string;
  fromId?: string;
  expiring?: boolean;
  playCount?: number;
  reachedPlayLimit?: boolean;
  thumbUrl?: string;
  message?: string;
  attachmentUrl?: string;
}

export interface ClipAttachmentResponse {
  success?: boolean;
  clip?: Clip;
}

/**
 * configRecord fills the ordinary values, and auth.getConfig lays the entries of a device over
 * them. A field that configRecord doesn't set, such as forceupdate, reaches the client only
 * through such an entry.
 */
export interface Config {
  translationsfilereact?: string;
  /**
   * Text and not a flag: the forced-update situation sends "1".
   */
  forceupdate?: string;
  latestbuild?: number;
  rateUrl?: string;
  appStoreUrl?: string;
  appStoreBrowserUrl?: string;
  aboutpages?: Record<string, string>;
  ornu?: Record<string, string>;
  adRefreshRate?: number;
  supportedPhoneCountries?: Country[];
  defaultPhoneCountry?: Country;
  helpdeskUrl?: string;
  isSanctionedCountry?: boolean;
  qelCountriesAnonymous?: string[];
  vanduWasSunsetted?: boolean;
  vanduSunsetUrl?: string;
}

export interface Contact {
  identifier?: string;
  contactId?: string;
  firstName?: string;
  lastName?: string;
  name?: string;
  email?: string;
  phoneNumbers?: string[];
  avatar?: string;
  isAlreadyInvited?: boolean;
}

/**
 * SendMessageResponse repeats messageLimitReached, delayedMessageData and both clips flags under
 * the same names. A change to one of these fields belongs in both types.
 */
export interface Conversation {
  messages?: ConversationMessage[];
  myUnread?: number;
  otherUnread?: number;
  messageLimitReached?: boolean;
  otherUser?: Person;
  clipsOnboarding?: boolean;
  clipsEnabled?: boolean;
  isFavorite?: boolean;
  delayedMessageData?: ConversationDelayedMessage;
  contactWall?: ConversationContactWall;
  icebreakerData?: ConversationIcebreaker;
  isArchived?: boolean;
}

/**
 * notification is a complete ConversationMessage, while messagesCombined is a single text.
 */
export interface ConversationContactWall {
  type?: string;
  messagesCombined?: string;
  notification?: ConversationMessage;
  lastMessageTime?: string;
}

export interface ConversationDelayedMessage {
  locked?: boolean;
  time?: string;
  isReply?: boolean;
  unlockWithLike?: boolean;
}

export interface ConversationIcebreaker {
  pushToChat?: boolean;
  header?: string;
  subheader?: string;
}

/**
 * messageId is text, although ZorrinServer gives the last message's id as a number. Code that
 * compares the two has to convert one of them.
 */
export interface ConversationMessage {
  date?: string;
  message?: string;
  messageId?: string;
  fromId?: number;
  toId?: number;
  threadId?: number;
  type?: MessageType;
  notificationType?: number;
  /**
   * Unknown on purpose of the type system: a reader has to test the value before using it, while a
   * writer may put anything here.
   */
  options?: unknown;
  isPremium?: boolean;
  isPending?: boolean;
}

export interface ConversationToggleFavouriteResponse {
  success?: boolean;
  isFavorite?: boolean;
}

export interface Counters {
  appBadgeCounter?: number;
  discoverBadge?: number;
  likesMeTotal?: number;
  inboxBadge?: number;
  notificationCenterBadge?: number;
  profileBadge?: number;
  visitorTotal?: number;
  likesTab?: number;
  viewsTab?: number;
  moreTab?: number;
}

/**
 * callingCode is a number and so has no plus sign or leading zeros: the Netherlands has 31.
 */
export interface Country {
  code?: string;
  name?: string;
  callingCode?: number;
}

export interface ExplorePersonVoteAttempt {
  success?: boolean;
  likeLimitReached?: boolean;
}

/**
 * ws and the three share fields appear in LiveStream as well, with the same types.
 */
export interface ExploreStartLiveStreamResponse {
  success?: boolean;
  ws?: string;
  shareEnabled?: boolean;
  shareUrl?: string;
  shareDescription?: string;
}

/**
 * isLocked is a flag, but locked and justUnlocked are texts. A truth test on locked only tells
 * whether it has content.
 */
export interface ExploreUnlockTriggers {
  applyLogic?: boolean;
  isLocked?: boolean;
  locked?: string;
  justUnlocked?: string;
  lockActive?: boolean;
  votesDone?: number;
  votesNeeded?: number;
  votesNecessaryToUnlock?: number;
}

/**
 * These names with underscores make a round trip: the client gets them from
 * auth.logInOrRegisterByFacebook and can return them as userData. registerWithFacebook reads
 * first_name, birthday, gender and avatar, so a new name here needs the same change there.
 */
export interface FbUser {
  id?: string;
  email?: string;
  first_name?: string;
  birthday?: string;
  access_token?: string;
  avatar?: string;
  gender?: string;
}

/**
 * SearchFilter has these same fields and more, so it can be passed wherever a Filter is expected.
 */
export interface Filter {
  minAge?: number;
  maxAge?: number;
  genderMale?: boolean;
  genderFemale?: boolean;
}

/**
 * Options are a list of texts and a list of pairs here. ProfileDetailEditEntry uses maps for
 * fields of the same names, so the two need different code.
 */
export interface FilterEntry {
  id?: number;
  label?: string;
  type?: string;
  name?: string;
  selectedOptions?: string[];
  possibleOptions?: FilterPair[];
  maxSelectedOptions?: number;
  extraData?: string;
}

export interface FilterPair {
  key?: string;
  value?: string;
}

export interface FirstInSearchBuyAttempt {
  upsell?: ProductUpsell;
  state?: number;
  success?: boolean;
  card?: FirstInSearchCard;
}

/**
 * type is open text, unlike SearchCard.type, and data has a known shape, unlike SearchCard.data.
 */
export interface FirstInSearchCard {
  type?: string;
  data?: FirstInSearchCardData;
}

export interface FirstInSearchCardData {
  productId?: number;
  credits?: number;
  isFirstInSearch?: boolean;
  isDailyFirstInSearchEnabled?: boolean;
  countPeople?: number;
  timeEnd?: number;
}

export interface GenericApiSuccessResponse {
  success?: boolean;
  reason?: string;
}

export interface Gift {
  giftid?: number;
  imageURL?: string;
}

/**
 * The spelling is part of the answer: threadid and otheruser here, threadId and otherUser in the
 * conversation types. The compiler reports a wrong name written directly in an object literal, but
 * not one that comes in through a spread.
 */
export interface InboxThread {
  threadid?: number;
  date?: string;
  unread?: boolean;
  premium?: boolean;
  replied?: boolean;
  isPending?: boolean;
  otheruser?: Person;
  message?: string;
  isFavorite?: boolean;
  type?: MessageType;
  notificationType?: number;
}

export interface InstagramTag {
  id?: string;
  tag?: string;
  popularity?: number;
}

/**
 * UserClustering.getJobSuggestions renames the id and title of the catalogue to jobId and job.
 */
export interface Job {
  jobId?: string;
  job?: string;
}

export interface LiveMeConsentData {
  videoUrl?: string;
}

export interface LiveMeIsBlocked {
  show?: boolean;
  blockType?: number;
  reason?: string;
  openId?: string;
}

export interface LiveMeShareData {
  message?: string;
  subject?: string;
  link?: string;
}

export interface LiveMeStartPage {
  startPage?: string;
}

/**
 * userId is text here, while BoostUser, ActivityItem and Story have a number under the same name.
 */
export interface LiveMeToken {
  token?: string;
  openId?: string;
  userId?: string;
  success?: boolean;
}

export interface LiveStream {
  viewers?: number;
  shares?: number;
  ws?: string;
  shareEnabled?: boolean;
  shareUrl?: string;
  shareDescription?: string;
  isBroadCasting?: boolean;
}

/**
 * An empty record is a valid value, and location.getNearestKnown sends one if no place is near.
 * countryiso holds a code such as "NL"; location.suggest adds showCountryFlag to what
 * locationRecord returns.
 */
export interface Location {
  locationId?: number;
  name?: string;
  country?: string;
  countryiso?: string;
  showCountryFlag?: boolean;
}

/**
 * Comes in two forms: exists true alone, or exists false together with startPage and fbUser for
 * the registration.
 */
export interface LoginOrRegisterByFacebookResponse {
  exists?: boolean;
  startPage?: string;
  fbUser?: FbUser;
}

/**
 * success false doesn't mean that the call failed. A member with the phone step open gets it with
 * a token and startPage, and an unknown Apple identity gets it with extraData. Only a full sign-in
 * brings user and rememberToken.
 */
export interface LoginSuccess {
  success?: boolean;
  token?: string;
  startPage?: string;
  user?: User;
  rememberToken?: string;
  extraData?: unknown;
}

export interface LookingToMeetOption {
  gender?: Gender;
  id?: number;
  string?: string;
}

export interface MarketingConsentResponse {
  version?: string;
  hasConsent?: boolean;
  visible?: boolean;
}

export interface MatchQuestions {
  stats?: Record<string, number>;
  answeredCount?: number;
  answeredMutualCount?: number;
}

export interface MatchesCollection {
  active?: Person[];
  expiring?: Person[];
}

/**
 * The status and the remaining time have other names in MessageBombStatus, so one record can't
 * stand in for the other.
 */
export interface MessageBombBuyAttempt {
  success?: boolean;
  state?: number;
  status?: string;
  messageBombTimeLeft?: number;
}

export interface MessageBombStatus {
  messagebombStatus?: string;
  messagebombWaitingTimeLeft?: number;
}

/**
 * Same shape as QaSettingsValueText. FilterPair differs: there value is paired with key, not with
 * text.
 */
export interface MessageBombSuggestion {
  value?: string;
  text?: string;
}

export interface OrnuXSell {
  hasGivenConsent?: boolean;
  gameIndex?: number;
  withCards?: boolean;
}

export interface PaymentCreateOrderResponse {
  success?: boolean;
  orderid?: string;
}

export interface PaymentPricepoint {
  hasAlias?: boolean;
  topupCap?: number;
  pricepoints?: Pricepoint[];
}

export interface PaywallCarousel {
  type?: string;
  title?: string;
  body?: string;
  color?: string;
  icon?: string;
}

/**
 * These counts are texts that are already formatted. Counters holds plain numbers, and arithmetic
 * belongs there.
 */
export interface PersistentCounters {
  formattedLikesCount?: string;
  formattedVisitorCount?: string;
  formattedMatchesCount?: string;
}

/**
 * Close to User but not the same: ispremium is lower case here and isPremium there. Copying a
 * record from one type to the other by spread would leave the flag under the wrong name.
 */
export interface Person {
  userid?: number;
  age?: number;
  firstName?: string;
  gender?: string;
  isOnline?: boolean;
  isHelpdesk?: boolean;
  firstinsearch?: boolean;
  hasConversation?: boolean;
  islike?: boolean;
  isSuperLike?: boolean;
  hasSuperLikedMe?: boolean;
  ismatch?: boolean;
  isnew?: boolean;
  isboost?: boolean;
  avatar?: Photo;
  location?: Location;
  matchscore?: number;
  expiresdate?: number;
  photos?: PhotoCollection;
  details?: PersonDetail;
  verified?: Verified;
  profileDetails?: ProfileDetails;
  rules?: Rule[];
  hereTo?: number;
  ispremium?: boolean;
  ispremiumvip?: boolean;
  xSellFrame?: XSellFrame;
}

export interface PersonDetail {
  canContact?: boolean;
  relation?: string[];
  hasAskedMoreInformation?: boolean;
  matchQuestions?: MatchQuestions;
}

export interface PersonVoteAttempt {
  success?: boolean;
  relation?: string[];
  likeLimitReached?: boolean;
}

/**
 * Each of the three sizes, small, thumbnail and full, has its own address, width and height, and a
 * second address for the blurred picture. The blurred ones have no measures of their own.
 */
export interface Photo {
  photoId?: string;
  type?: string;
  smallUrl?: string;
  smallWidth?: number;
  smallHeight?: number;
  thumbnailUrl?: string;
  thumbnailWidth?: number;
  thumbnailHeight?: number;
  fullUrl?: string;
  fullWidth?: number;
  fullHeight?: number;
  fullBlurUrl?: string;
  smallBlurUrl?: string;
  thumbnailBlurUrl?: string;
  isAvatar?: boolean;
  photoDescription?: string;
  liked?: boolean;
  superLiked?: boolean;
  isAllowedProfile?: boolean;
  isAllowedPublic?: boolean;
  dateAdded?: string;
  isVideo?: boolean;
}

/**
 * Each album has a count beside its list. They are separate fields, so whoever fills the record
 * has to keep them in step; the type doesn't tie the count to the length of the list.
 */
export interface PhotoCollection {
  hasPrivateAccess?: boolean;
  hasAskedPrivateAccess?: boolean;
  hasAskedUploadProfilePhoto?: boolean;
  photoCountProfile?: number;
  photoCountPublic?: number;
  photoCountPrivate?: number;
  photosProfile?: Photo[];
  photosPublic?: Photo[];
  photosPrivate?: Photo[];
}

export interface PhotoCommentAttempt {
  success?: boolean;
  rule?: string;
  isPending?: boolean;
  chatLimitReached?: boolean;
}

export interface PhotoLikeAttempt {
  success?: boolean;
  likedUser?: boolean;
  relation?: string[];
}

export interface PhotoUploadAttempt {
  success?: boolean;
  photo?: Photo;
}

export interface PickMeBuyAttempt {
  upsell?: ProductUpsell;
  state?: number;
  success?: boolean;
}

/**
 * credits, freeCredits and price are texts. Adding "100" and "20" with + gives "10020", so convert
 * them before any sum. saving is a number.
 */
export interface Pricepoint {
  pricepointId?: string;
  packageid?: string;
  credits?: string;
  freeCredits?: string;
  packageDescription?: string;
  packagePeriodname?: string;
  price?: string;
  currencyCode?: string;
  identifier?: string;
  serviceid?: string;
  priceString?: string;
  priceStringTotal?: string;
  saving?: number;
  promoId?: number;
  internalPromoId?: number;
  popular?: boolean;
  supportsTopup?: boolean;
}

export interface Product {
  productId?: number;
  name?: string;
  credits?: number;
}

/**
 * Both fields exist in Pricepoint with the same types, so a Pricepoint can be used here directly.
 */
export interface ProductPricepoint {
  priceString?: string;
  saving?: number;
}

export interface ProductUpsell {
  nativePricepoint?: ProductPricepoint;
}

export interface ProfileDetailCategory {
  details?: Record<string, ProfileDetailEntry>;
}

/**
 * The keys of selectedOptions carry the choice. User.saveProfileDetailEntry reads only these keys
 * and counts them from 1, so the texts beside them may change without effect. value is unknown
 * because its form depends on the detail: text for a first name, a map with locationId for a city.
 */
export interface ProfileDetailEditEntry {
  id?: string;
  label?: string;
  value?: unknown;
  selectedOptions?: Record<string, string>;
  type?: string;
  possibleOptions?: Record<string, string>;
}

export interface ProfileDetailEntry {
  label?: string;
  value?: string;
}

/**
 * details is a list of categories with a map in each, whereas ProfileDetailsEdit has one flat map.
 */
export interface ProfileDetails {
  lastOnline?: string;
  myInformation?: string;
  details?: ProfileDetailCategory[];
  totalQuestions?: number;
}

export interface ProfileDetailsEdit {
  id?: string;
  details?: Record<string, ProfileDetailEditEntry>;
}

export interface Promo {
  template?: string;
  priority?: number;
  rule?: string;
  templateData?: Record<string, unknown>;
  promoCode?: string;
}

/**
 * answers is keyed by text while answer is a number; a lookup such as answers[2] still works
 * because JavaScript turns the key into "2".
 */
export interface QaQuestion {
  questionId?: number;
  question?: string;
  category?: string;
  isYesNo?: boolean;
  answers?: Record<string, string>;
  answer?: number;
  accepted?: number[];
  importance?: number;
  explanation?: string;
  /**
   * A number, as is myPrivate, although isYesNo above is a real flag. Assigning true to it doesn't
   * compile.
   */
  isPrivate?: number;
  myAnswer?: number;
  myAccepted?: number[];
  myImportance?: number;
  myExplanation?: string;
  myPrivate?: number;
  requestUsers?: Person[];
}

export interface QaSettingsFilters {
  forMe?: QaSettingsValueText[];
  forTheir?: QaSettingsValueText[];
}

export interface QaSettingsValueText {
  value?: string;
  text?: string;
}

export interface RecurringProduct {
  daysRemaining?: number;
  productId?: number;
  isRecurring?: boolean;
  title?: string;
}

/**
 * avatar is a plain address and dateOfBirth a number, unlike FbUser, which has its birthday as
 * text.
 */
export interface RegistrationCompleteProfile {
  gender?: string;
  firstName?: string;
  dateOfBirth?: number;
  location?: Location;
  hereFor?: string;
  lookingFor?: number;
  avatar?: string;
}

/**
 * LoginSuccess has all these fields, so an answer built by signedIn fits this type too.
 */
export interface RegistrationSignupResponse {
  success?: boolean;
  token?: string;
  user?: User;
  startPage?: string;
  rememberToken?: string;
}

export interface RegistrationStepDetails {
  genderOptions?: Record<string, string>;
  hereToOptions?: Record<string, string>;
  lookingToMeetOptions?: LookingToMeetOption[];
}

export interface ReportAbuseResponse {
  userid?: number;
  success?: boolean;
  relation?: string[];
}

export interface Rule {
  ruleId?: string;
  action?: string;
  translationParams?: Record<string, unknown>;
}

export interface RuleButton {
  title?: string;
  type?: string;
  action?: string;
  data?: RuleButtonData;
}

/**
 * params may hold any values here, but RuleOptions.params holds texts only, so the values must be
 * checked when moving from here to there.
 */
export interface RuleButtonData {
  productid?: number;
  trigger?: string;
  url?: string;
  params?: Record<string, unknown>;
}

export interface RuleDefinition {
  name?: string;
  type?: string;
  options?: RuleOptions;
}

export interface RuleOptions {
  title?: string;
  body?: string;
  trigger?: string;
  productid?: number;
  itemid?: string;
  icon?: string;
  url?: string;
  params?: Record<string, string>;
  buttons?: RuleButton[];
}

/**
 * Switching on type doesn't tell the compiler what data is; each case has to check or cast it.
 */
export interface SearchCard {
  type?: SearchCardType;
  data?: unknown;
  promos?: Promo[];
}

/**
 * Two ways of filtering sit side by side: plain numbers and flags, and FilterEntry records that
 * bring their own possible options.
 */
export interface SearchFilter {
  minAge?: number;
  maxAge?: number;
  radius?: number;
  genderMale?: boolean;
  genderFemale?: boolean;
  onlyonline?: boolean;
  onlyverified?: boolean;
  onlynewpeople?: boolean;
  onlyrecommended?: boolean;
  onlyInLocation?: number;
  excludeLocation?: number;
  education?: FilterEntry;
  sexualorientation?: FilterEntry;
  location?: Location;
  genderOrientation?: number;
  singlesOnly?: boolean;
  onlineInterval?: FilterEntry;
  orderBy?: FilterEntry;
  hereTo?: number;
  language?: FilterEntry;
}

export interface SendMessageResponse {
  success?: boolean;
  message?: ConversationMessage;
  messageLimitReached?: boolean;
  delayedMessageData?: ConversationDelayedMessage;
  clipsEnabled?: boolean;
  clipsOnboarding?: boolean;
}

/**
 * Spelling varies from field to field, as in isdiamond and isdiamondVip. The names are what the
 * client reads, so making them uniform would hide the values from it.
 */
export interface Settings {
  accountstate?: AccountState;
  rulesUrl?: string;
  ruleStateHash?: string;
  canchangebirthday?: boolean;
  canchangegender?: boolean;
  canchangeorientation?: boolean;
  browseanonymously?: boolean;
  credits?: number;
  isdiamond?: boolean;
  activeAliases?: SettingsActiveAlias[];
  isdiamondVip?: boolean;
  emailnotifications?: SettingsNotifications;
  pushnotifications?: SettingsNotifications;
  hasHiReplyEnabled?: boolean;
  hasInvite?: boolean;
  isSensitiveCountry?: boolean;
  hasThanksReplyEnabled?: boolean;
  hiReplyMessage?: string;
  thanksReplyMessage?: string;
  isdiamondRecurring?: boolean;
  isVipRecurring?: boolean;
  diamondDaysLeft?: number;
  hasCreditsTopup?: boolean;
  email?: string;
  creditsTopupCap?: number;
  diamondEndDate?: string;
  canDisableTopup?: boolean;
  canModifyTopup?: boolean;
  canDisableUnlimited?: boolean;
  isEnoughBeforeRecurringDueToStop?: boolean;
  helpdeskUserId?: number;
  recurringProducts?: RecurringProduct[];
  products?: Product[];
  notInterestedEnabled?: boolean;
  notInterestedMessage?: string;
  canContactByVerifiedOnly?: boolean;
  firstContactWall?: boolean;
  sitelinks?: Record<string, string>;
  genderSettings?: Record<string, string>;
  qaFilters?: QaSettingsFilters;
  qaCategories?: QaSettingsValueText[];
  hasOtherInbox?: boolean;
  /**
   * The name has to stay exactly as it is spelled here, or the client doesn't find the value.
   */
  lenghtUnit?: string;
  hasExplore?: boolean;
  hasExploreV2?: boolean;
  paywallPerksBaseUrl?: string;
  paywallBaseUrl?: string;
  hasSuperLike?: boolean;
  hasExploreInstagram?: boolean;
  inviteBackground?: string;
  diamondSubscriptionDetails?: Record<string, string>;
  hasFriendsAlgoOnboarding?: boolean;
  hasLiveStreaming?: boolean;
  hasLiveStreamingConsent?: boolean;
  changeSearchOrder?: boolean;
  xsell?: number;
  /**
   * Shares its type with womConsentModal, so a new field for one of them becomes available to
   * both.
   */
  feedbackModal?: SettingsFeedbackModal;
  womConsentModal?: SettingsFeedbackModal;
  qelLive?: SettingsQelLive;
  ornuLive?: SettingsOrnuLive;
  showQelLiveAnnouncement?: SettingsQelAnnouncement;
  adDay?: number;
  showSunsetAnnouncement?: boolean;
  showSunsetCountdownModal?: boolean;
}

export interface SettingsActiveAlias {
  type?: string;
  brand?: string;
  cardNumber?: string;
}

export interface SettingsAlert {
  name?: string;
  data?: SettingsAlertData;
}

export interface SettingsAlertData {
  promoCode?: string;
  templateData?: Record<string, unknown>;
}

export interface SettingsFeedbackModal {
  result?: boolean;
  id?: number;
  avatarRing?: unknown;
}

/**
 * Has three ids of the same type, so the compiler can't catch it if they are mixed up.
 */
export interface SettingsNotification {
  id?: number;
  mailid?: number;
  notificationid?: number;
  translation?: string;
  selected?: boolean;
}

/**
 * The list is wrapped in a record, so the e-mail choices are at emailnotifications.notifications
 * and not at emailnotifications itself.
 */
export interface SettingsNotifications {
  notifications?: SettingsNotification[];
}

export interface SettingsOrnuLive {
  enabled?: boolean;
  url?: string;
}

export interface SettingsQelAnnouncement {
  enabled?: boolean;
  hasUnspentTokens?: boolean;
}

/**
 * Same shape as SettingsOrnuLive; only the field in Settings tells them apart.
 */
export interface SettingsQelLive {
  enabled?: boolean;
  url?: string;
}

export interface SpotlightBuyAttempt {
  upsell?: ProductUpsell;
  state?: number;
  success?: boolean;
}

export interface SpotlightItem {
  user?: Person;
  spotlightId?: number;
}

export interface Sticker {
  stickerId?: number;
  image?: string;
}

export interface StickerPack {
  stickerPackId?: number;
  name?: string;
  firstName?: string;
  descriptionText?: string;
  added?: boolean;
  thumbImage?: string;
  price?: number;
  rule?: string;
  isPremium?: boolean;
  productId?: number;
  dateAdd?: string;
  stickers?: Sticker[];
}

/**
 * Uses avatarUrl and userId where Person has avatar and userid, so a Person can't be spread into
 * it without renaming.
 */
export interface Story {
  identifier?: string;
  userId?: number;
  name?: string;
  subTitle?: string;
  avatarUrl?: string;
  virirEriva?: VirirEriva;
  isMale?: boolean;
  premium?: boolean;
  premiumVip?: boolean;
  photos?: Photo[];
  location?: Location;
  liveStream?: LiveStream;
  relation?: string[];
  rules?: Rule[];
  ornuXsell?: OrnuXSell;
  xSell?: XSell;
}

/**
 * User.giveOrnuConsent answers in this form: startPage after the missing step is cleared, url if
 * consent is allowed otherwise, and success alone if it isn't.
 */
export interface SuccessStartPage {
  success?: boolean;
  startPage?: string;
  url?: string;
}

export interface SuperLikeData {
  hasFree?: boolean;
}

export interface SuperLikePersonBuyAttempt {
  success?: boolean;
  relation?: string[];
  hasLiked?: boolean;
}

/**
 * Three separate flags: hasSuperLiked, hasLiked and hasProfileLiked. SuperLikePersonBuyAttempt
 * shares only success and hasLiked with it.
 */
export interface SuperLikePhotoBuyAttempt {
  success?: boolean;
  hasSuperLiked?: boolean;
  hasLiked?: boolean;
  hasProfileLiked?: boolean;
  reason?: string;
}

export interface Timeout {
  type?: string;
  hoursblocked?: number;
  show?: boolean;
  endTime?: number;
}

export interface TokenResponse {
  tokens?: number;
  success?: boolean;
}

/**
 * Travels in the answer of a full sign-in and in that of user.self, both made by userRecord, so a
 * change there shows in both places.
 */
export interface User {
  userid?: number;
  age?: number;
  firstName?: string;
  gender?: string;
  isOnline?: boolean;
  isHelpdesk?: boolean;
  firstinsearch?: boolean;
  isnew?: boolean;
  isPremium?: boolean;
  avatar?: Photo;
  location?: Location;
  photos?: PhotoCollection;
  filter?: Filter;
  verified?: Verified;
  profileDetails?: ProfileDetails;
  rules?: Rule[];
  questionsAnsweredCount?: number;
  highestMatchPossible?: number;
}

export interface UserDetail {
  relation?: string[];
}

/**
 * Has the same fields as RegistrationSignupResponse; keep the two alike if both are to go on
 * accepting what signedIn returns.
 */
export interface VerificationVerifyPhoneNumberResponse {
  success?: boolean;
  token?: string;
  startPage?: string;
  rememberToken?: string;
  user?: User;
}

export interface Verified {
  photo?: Photo;
  services?: Record<string, boolean>;
  isverified?: boolean;
}

export interface VerifyIosPaymentResponse {
  success?: boolean;
  errorId?: number;
}

export interface VirirEriva {
  expired?: boolean;
}

/**
 * The address is called xSellUrl here and url in XSellFrame, and only the frame has an enabled
 * flag.
 */
export interface XSell {
  xSellPartner?: number;
  xSellDesignVariation?: number;
  xSellUrl?: string;
  womConsentCard?: boolean;
  womConsentAssets?: unknown;
  showCountdownCard?: boolean;
}

export interface XSellFrame {
  enabled?: boolean;
  id?: number;
  name?: string;
  assets?: unknown;
  url?: string;
}

/**
 * messages.getChatServer puts the chat address with a fresh key into server, and the same number
 * into chatsequenceid and lastmessageid; eventsequenceid is counted separately.
 */
export interface ZorrinServer {
  server?: string;
  chatsequenceid?: number;
  lastmessageid?: number;
  eventsequenceid?: number;
}
