/** What a placeholder's type name stands for once a link's text has been converted. */
interface PlaceholderTypes {
  /**
   * A new type needs an entry here and in the pattern of the test. Without the entry, the value of
   * its placeholder has the type `never`.
   */
  String: string;
  Number: number;
  Boolean: boolean;
}

/**
 * Takes the text up to the first pair of braces, then does the same with the rest, and joins what
 * it finds in a union. For `?userId={receiverId:Number}&giftId={giftId:Number}` the first step
 * gives `receiverId:Number`, the second `giftId:Number`, and the empty rest ends it with `never`.
 */
type PlaceholdersOf<Definition> = Definition extends `${string}{${infer Placeholder}}${infer Rest}`
  ? Placeholder | PlaceholdersOf<Rest>
  : never;

/**
 * The question mark has to be ruled out first: `?blocked:Number` also fits the second pattern and
 * would become a required parameter named `?blocked`.
 */
type RequiredName<Placeholder> = Placeholder extends `?${string}`
  ? never
  : Placeholder extends `${infer Name}:${string}`
    ? Name
    : never;

/**
 * Drops the question mark, so `?blocked:Number` gives `blocked`. A required placeholder gives
 * `never`.
 */
type OptionalName<Placeholder> = Placeholder extends `?${infer Name}:${string}` ? Name : never;

/**
 * The part before the colon may be anything, a leading question mark included, so required and
 * optional placeholders share this type. `threadId:Number` gives `number`.
 */
type ValueOf<Placeholder> =
  Placeholder extends `${string}:${infer Type extends keyof PlaceholderTypes}`
    ? PlaceholderTypes[Type]
    : never;

/**
 * The parameters that the page of a path takes: `PathParams<typeof Path.PATH_CONVERSATION>` is
 * `{ threadId: number }`. A path that is only known while the app runs takes any.
 */
export type PathParams<Definition extends string> = string extends Definition
  ? Record<string, unknown>
  : {
      /**
       * The mapping runs over whole placeholders, not over names, because the value's type has to
       * be read from the same text. Where the name comes out as `never` the key is left out, so
       * each placeholder ends up in only one of the two halves.
       */
      [Placeholder in PlaceholdersOf<Definition> as RequiredName<Placeholder>]: ValueOf<Placeholder>;
    } & {
      /**
       * With both halves, `PATH_THEIRPROFILE_PHOTOS` gives `{ userId: number } & {
       * currentPhotoId?: string }`.
       */
      [Placeholder in PlaceholdersOf<Definition> as OptionalName<Placeholder>]?: ValueOf<Placeholder>;
    };

/**
 * The address of every page that a link can open. The text is also the name under which code asks
 * the navigator for the page, with a parameter for each placeholder: `{name:Type}` is required,
 * `{?name:Type}` is not. The key in front of a placeholder is what a link's query carries.
 */
export class Path {
  /**
   * None of these fields has a type annotation, and that matters: `static readonly` then keeps the
   * exact text as the type. Declared as `string`, a field would make `PathParams` fall back to a
   * record of anything, and the compiler would no longer check the parameters.
   */
  static readonly PATH_SPLASH = "vandu://splash";
  static readonly PATH_FACEBOOK_LOGIN_REGISTRATION = "vandu://facebookloginregistration";
  static readonly PATH_FACEBOOK_REGISTRATION_COMPLETE = "vandu://facebookregistrationcomplete";
  static readonly PATH_LOGIN = "vandu://login";
  static readonly PATH_SIGNUP = "vandu://signup?blocked={?blocked:Number}";
  static readonly PATH_WEBVIEW = "vandu://webview";
  /**
   * All five parameters are required, and only `instant` is a number. The key `firstname` is in
   * lower case while the parameter is `firstName`; code that asks for the page uses the latter.
   */
  static readonly PATH_APPSSO =
    "vandu://landing/websso?firstname={firstName:String}&avatar={avatar:String}&lk={lk:String}&rk={rk:String}&instant={instant:Number}";
  static readonly PATH_SIGNUP_ORNU_STEP = "vandu://signup/ornu";
  static readonly PATH_SIGNUP_EMAIL_STEP = "vandu://signup/emailstep";
  static readonly PATH_SIGNUP_PROFILE_STEP_ONE = "vandu://signup/stepone";
  static readonly PATH_SIGNUP_PROFILE_STEP_TWO = "vandu://signup/steptwo";
  static readonly PATH_SIGNUP_VERIFICATION_PHONE_NUMBER = "vandu://signup/verification/phonenumber";
  static readonly PATH_SIGNUP_VERIFICATION_PHONE_CODE = "vandu://signup/verification/phonecode";
  static readonly PATH_SIGNUP_VERIFICATION_COUNTRY = "vandu://signup/verification/country";
  static readonly PATH_COMPLETE_PROFILE = "vandu://completeprofile";
  static readonly PATH_FORGOT_PASSWORD = "vandu://forgotpassword";
  static readonly PATH_PRIVACY_POLICY = "vandu://privacypolicy";
  static readonly PATH_TERMS = "vandu://terms";
  static readonly PATH_COOKIE_POLICY = "vandu://cookiepolicy";
  static readonly PATH_UNDERAGED = "vandu://underaged";
  static readonly PATH_AGEMISTAKE = "vandu://agemistake";
  /**
   * The test's pattern allows letters, underscores and slashes in a page's address. A digit or a
   * hyphen here would fail it.
   */
  static readonly PATH_GUEST_START = "vandu://guest_start";
  static readonly PATH_LOCATION_PICKER_LANDING = "vandu://locationpicker/landing";
  static readonly PATH_JOB_PICKER = "vandu://jobpicker";
  static readonly PATH_VANDU_BLOCKED = "vandu://vandublocked";
  static readonly PATH_LIVEME_CONFIRM = "vandu://livemeconfirm";
  static readonly PATH_GAME = "vandu://discover";
  /**
   * The key `id` carries a different parameter from page to page: `liveId` here, `virirErivaId`
   * and `userId` further down. So a query can only be read together with the definition of its
   * page.
   */
  static readonly PATH_GAME_LIVE = "vandu://discover/live?id={liveId:String}";
  static readonly PATH_SEARCH = "vandu://search";
  static readonly PATH_PUSHNOTIFICATION_ASKPERMISSION = "vandu://pushnotification/ask";
  static readonly PATH_TIMEOUT = "vandu://timeout";
  static readonly PATH_PAYWALL = "vandu://paywall";
  static readonly PATH_PAYWALL_PERKS = "vandu://paywall/perks";
  static readonly PATH_PAYWALL_ADDON = "vandu://paywall/addon";
  /**
   * Inside the braces, the question mark makes `referrer` optional; the one after `live` merely
   * begins the query. `path` is required.
   */
  static readonly PATH_LIVE = "vandu://live?path={path:String}&r={?referrer:String}";
  static readonly PATH_EXPLORE_PHOTOPICKER = "vandu://explore/photopicker";
  static readonly PATH_EXPLORE_CONFIRM = "vandu://explore/confirm";
  static readonly PATH_FRIENDINVITE_SENSITIVE = "vandu://friendinvite/sensitive";
  static readonly PATH_LOCATION_PICKER = "vandu://locationpicker";
  static readonly PATH_FRIENDINVITE_NONSENSITIVE = "vandu://friendinvite/nosensitive";
  static readonly PATH_MYPROFILE = "vandu://myprofile";
  static readonly PATH_MYPROFILE_HASLIVESTREAMING = "vandu://myprofilehaslivestreaming";
  static readonly PATH_MYPROFILE_DETAILS = "vandu://myprofile/details";
  /**
   * The photo is named by a text, not by a number; the test holds the compiler to this with
   * `currentPhotoId = 3`.
   */
  static readonly PATH_MYPROFILE_PHOTOS =
    "vandu://myprofile/about/photos?photoId={?currentPhotoId:String}";
  static readonly PATH_MYPROFILE_QA = "vandu://myprofile/qa?questionId={?questionId:Number}";
  static readonly PATH_MYPROFILE_ACTIVITY = "vandu://myprofile/activity";
  static readonly PATH_MYPROFILE_ACTIVITY_HASLIVESTREAMING =
    "vandu://myprofilehaslivestreaming/activity";
  static readonly PATH_INBOX = "vandu://inbox";
  /**
   * The key is `threadid` here and in `PATH_CONVERSATION`, but `threadId` for clip recording and
   * media sharing. The parameter is `threadId` in all four.
   */
  static readonly PATH_INBOX_CONVERSATION = "vandu://inbox/conversation?threadid={threadId:Number}";
  static readonly PATH_CONVERSATION = "vandu://conversation?threadid={threadId:Number}";
  static readonly PATH_MATCHES = "vandu://matches";
  static readonly PATH_LIKESYOU = "vandu://discover/likesyou";
  static readonly PATH_LIKESME = "vandu://likesme";
  static readonly PATH_YOULIKE = "vandu://myprofile/about/likes/ilike";
  static readonly PATH_FAVORITE = "vandu://favorite";
  static readonly PATH_UNLIMITED = "vandu://myprofile/about/unlimited";
  /**
   * Takes no parameter, whereas `PATH_VIRIRERIVA` requires one, so the one constant can't simply
   * be put in place of the other.
   */
  static readonly PATH_VIRIRERIVA_OLD = "vandu://virireriva";
  /**
   * The parameter has to be spelled `virirErivaId`, with the capital E in the middle, or the
   * compiler refuses it.
   */
  static readonly PATH_VIRIRERIVA = "vandu://discover/virireriva?id={virirErivaId:String}";
  static readonly PATH_THEIRPROFILE = "vandu://matches/profile?userid={userId:Number}";
  static readonly PATH_THEIRPROFILE_DETAILS =
    "vandu://matches/profile/details?userid={userId:Number}";
  /**
   * By this definition `?userid=12&photoId=3` stands for `userId` 12, a number, and
   * `currentPhotoId` "3", a text. Without `photoId` the parameters are still complete.
   */
  static readonly PATH_THEIRPROFILE_PHOTOS =
    "vandu://matches/profile/photos?userid={userId:Number}&photoId={?currentPhotoId:String}";
  static readonly PATH_THEIRPROFILE_QA =
    "vandu://matches/profile/qa?userid={userId:Number}&questionId={?questionId:Number}";
  static readonly PATH_ANNOUNCEMENT_SPOTLIGHT = "vandu://matches/spotlightannouncement";
  static readonly PATH_RECOMMENDATION = "vandu://recommendation?id={userId:Number}";
  static readonly PATH_ACTIVITY = "vandu://notificationcenter/activity";
  static readonly PATH_REQUESTS = "vandu://notificationcenter/requests";
  /**
   * As a `String`, `code` can keep leading zeros: converted to a number, `0042` would become 42.
   */
  static readonly PATH_PASSWORD_CHANGE =
    "vandu://changepassword?email={email:String}&code={code:String}";
  static readonly PATH_SETTINGS = "vandu://myprofile/about/settings";
  static readonly PATH_VISITORS = "vandu://visitors";
  /**
   * The same text as `PATH_SETTINGS_NOTIFICATIONS_MAIL`, and the one repetition that the test
   * accepts. Both constants have to change together, and a map keyed by address holds a single
   * entry for them.
   */
  static readonly PATH_SETTINGS_MAILS = "vandu://myprofile/about/settings/notifications/mail";
  static readonly PATH_DISCOVER_PICKME = "vandu://discover/pickme";
  static readonly PATH_PHOTO_PICKER = "vandu://photopicker";
  static readonly PATH_INCENTIVISED_INVITE = "vandu://incentivisedinvite";
  static readonly PATH_INBOX_MESSAGEBOMB = "vandu://inbox/messagebomb";
  /**
   * The key `packId` becomes `stickerPackId`. It is optional, so the page can also be asked for
   * without a pack.
   */
  static readonly PATH_INBOX_STICKERS = "vandu://inbox/stickers?packId={?stickerPackId:Number}";
  static readonly PATH_INBOX_STICKERS_PAGE = "vandu://inbox/stickers/stickerspage";
  /**
   * The link's `userId` is the receiver, so the parameters are `{ receiverId: number, giftId:
   * number }`. An object with `userId` in place of `receiverId` doesn't compile.
   */
  static readonly PATH_INBOX_SEND_GIFT =
    "vandu://inbox/gifts?userId={receiverId:Number}&giftId={giftId:Number}";
  static readonly PATH_REPORT_ABUSE = "vandu://report?userId={userId:Number}";
  static readonly PATH_INBOX_CLIPRECORDING =
    "vandu://inbox/cliprecording?threadId={threadId:Number}";
  static readonly PATH_INBOX_MEDIASHARING = "vandu://inbox/mediasharing?threadId={threadId:Number}";
  static readonly PATH_INBOX_MEDIAPLAY =
    "vandu://inbox/mediaplay?fromId={fromId:Number}&mediaId={mediaId:Number}";
  static readonly PATH_QA_ANSWER = "vandu://qa/answer?questionId={questionId:Number}";
  static readonly PATH_SEARCH_OPTIONS = "vandu://search/options";
  /**
   * The capital A is part of the address, and the test's pattern admits it.
   */
  static readonly PATH_SEARCH_OPTIONS_ADVANCED = "vandu://search/optionsAdvanced";
  /**
   * `photoType` may be left out here, but `PATH_UPLOAD_SERVICE_SELECTOR` requires it under the
   * same key `type`.
   */
  static readonly PATH_UPLOAD = "vandu://upload?type={?photoType:String}";
  static readonly PATH_UPLOAD_PROGRESS = "vandu://upload/progress";
  static readonly PATH_UPLOAD_SERVICE_LOGIN = "vandu://upload/service/login";
  static readonly PATH_UPLOAD_SERVICE_SELECTOR =
    "vandu://upload/service/selector?importer={importer:String}&type={photoType:String}&accessToken={?accessToken:String}";
  static readonly PATH_CHOOSE_AVATAR = "vandu://avatar/choose";
  static readonly PATH_MYPROFILE_DETAILS_PHOTOS = "vandu://myprofile/detail/photos";
  static readonly PATH_THEIRPROFILE_DETAILS_PHOTOS =
    "vandu://matches/profile/detail/photos?userid={personId:Number}";
  static readonly PATH_FRIENDS = "vandu://myprofile/friends";
  static readonly PATH_SETTINGS_ACCOUNT = "vandu://settings/account";
  static readonly PATH_SETTINGS_ACCOUNT_STATUS = "vandu://settings/account/status";
  static readonly PATH_SETTINGS_NOTIFICATIONS = "vandu://settings/notifications";
  /**
   * Lies below `myprofile/about/settings`, while `PATH_SETTINGS_NOTIFICATIONS` lies below
   * `settings`. The name of a constant doesn't tell its address, so don't build one from the
   * other.
   */
  static readonly PATH_SETTINGS_NOTIFICATIONS_PUSH =
    "vandu://myprofile/about/settings/notifications/push";
  static readonly PATH_SETTINGS_NOTIFICATIONS_MAIL =
    "vandu://myprofile/about/settings/notifications/mail";
  static readonly PATH_SETTINGS_MESSAGES = "vandu://settings/messages";
  static readonly PATH_SETTINGS_MESSAGES_FIRST_CONTACT = "vandu://settings/messages/firstcontact";
  static readonly PATH_SETTINGS_MESSAGES_HIREPLY = "vandu://settings/messages/hireply";
  static readonly PATH_SETTINGS_MESSAGES_PHOTO_LIKE_REPLY =
    "vandu://settings/messages/photolikereply";
  static readonly PATH_SETTINGS_MESSAGES_NOT_INTERESTED = "vandu://settings/messages/notinterested";
  static readonly PATH_SETTINGS_MESSAGES_VERIFIED = "vandu://settings/messages/verified";
  static readonly PATH_SETTINGS_PRIVACY = "vandu://settings/privacy";
  static readonly PATH_SETTINGS_PRIVACY_PRIVATE_PHOTO = "vandu://settings/privacy/privatephoto";
  static readonly PATH_SETTINGS_PRIVACY_BLOCKED_USERS = "vandu://settings/privacy/blockedusers";
  static readonly PATH_SETTINGS_FEEDBACK = "vandu://settings/feedback";
  static readonly PATH_SETTINGS_CREDITS = "vandu://settings/credits";
  static readonly PATH_SETTINGS_CREDITS_TOPUP = "vandu://settings/credits/topup";
  static readonly PATH_SETTINGS_PRODUCTS = "vandu://settings/products";
  static readonly PATH_SETTINGS_PRODUCTS_RECURRING = "vandu://settings/products/recurring";
  /**
   * Here too the prefix differs from that of the neighbours: premium is below
   * `myprofile/about/settings`, premium VIP below `settings`.
   */
  static readonly PATH_SETTINGS_PREMIUM = "vandu://myprofile/about/settings/premium";
  static readonly PATH_SETTINGS_PREMIUM_RECURRING =
    "vandu://myprofile/about/settings/premium/recurring";
  static readonly PATH_SETTINGS_PREMIUMVIP = "vandu://settings/premiumvip";
  static readonly PATH_SETTINGS_PREMIUMVIP_RECURRING = "vandu://settings/premiumvip/recurring";
  static readonly PATH_SETTINGS_SAFETY = "vandu://settings/safety";
  static readonly PATH_SETTINGS_HELPDESK = "vandu://settings/helpdesk";
  static readonly PATH_SETTINGS_CODE_OF_CONDUCT = "vandu://settings/codeofconduct";
  static readonly PATH_SETTINGS_PAYMENT_METHOD = "vandu://settings/paymentmethod";
  static readonly PATH_VIRALITY = "vandu://virality";
  static readonly PATH_VIRALITY_INFO = "vandu://virality/info";
  static readonly PATH_VIRALITY_SMS = "vandu://virality/sms";
  static readonly PATH_VIRALITY_EMAIL = "vandu://virality/email";
  static readonly PATH_BOOST = "vandu://boost";
  static readonly PATH_IOS_PERMISSIONS = "vandu://permissions";
}
