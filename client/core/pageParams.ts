import type { ActivityItem } from "../model/activities";
import type {
  ApplicationDeepLinking,
  ApplicationPushNotification,
} from "../model/applicationEvents";
import type { Clip } from "../model/clips";
import type { Country } from "../model/configuration";
import type { ConversationMessage } from "../model/conversations";
import type { StickerPack } from "../model/giftsAndStickers";
import type { Person, Timeout, VisitSource } from "../model/members";
import type { GenericPaywallRequest } from "../model/payments";
import type { ChosenPhoto, ImporterName, Photo, PhotoCollection } from "../model/photos";
import type { AddonData } from "../model/products";
import type { Job, Location } from "../model/profiles";
import type { MarketingConsentResponse } from "../model/registrations";
import type { FbUser } from "../model/signIns";
import type { BirthDay } from "./birthDay";
import type { Navigation } from "./Navigation";
import { Path, type PathParams } from "./Path";

/** What a member did on the profile of another, for the page from which it was opened. */
export type ProfileResponse =
  | {
      readonly action: "LIKE" | "SUPERLIKE" | "DISLIKE" | "MATCH" | "HIDE" | "BLOCK" | "UNBLOCK";
      readonly userId: number;
    }
  /** What they did among the member's photos. */
  | PhotoBoxResponse
  /** The opener wanted the vote for itself; `item` is the `metaData` that it gave. */
  | { readonly action: "like" | "dislike"; readonly item: unknown };

/** What a member did among somebody's photos, for the page from which these were opened. */
export interface PhotoBoxResponse {
  /** Null when photos in the style "DISCOVER" have closed without a vote. */
  readonly action:
    | "LIKE"
    | "SUPERLIKE"
    | "DISLIKE"
    | "PHOTOSUPERLIKE"
    | "PHOTOLIKE"
    | "BLOCK"
    | "HIDE"
    | "CLOSE"
    | null;
}

/** "DISCOVER" holds the vote back until the photos have closed; "EXPLORE" tells of all at once. */
export type PhotoBoxStyle = "EXPLORE" | "DISCOVER";

/** What happened in a conversation, for the page from which it was opened. */
export type ConversationResponse =
  | { readonly action: "SENT_MESSAGE"; readonly message: ConversationMessage }
  | { readonly action: "FAVORED_USER" | "UNFAVORED_USER"; readonly hasFavoredUser: boolean }
  | { readonly action: "MARK_READ" | "ARCHIVE_CONVERSATION" | "DELETE_CONVERSATION" };

/** The part that the answers to a log-in and to the check of a phone number have in common. */
export interface Admission {
  readonly success: boolean | null;
  readonly startPage: string | null;
}

/** A phone number that somebody has begun to type, for their return to the page. */
export interface PhoneDraft {
  readonly country: Country;
  /** Whether they have chosen the country themselves, or typed its calling code. */
  readonly isCountryChosen: boolean;
  readonly typed: string;
}

/** What somebody has filled in on the second page of the registration, for their return to it. */
export interface SignupDraft {
  readonly name: string;
  readonly birthDay: BirthDay | null;
  readonly city: Location | null;
  readonly avatar: string | null;
  readonly hasChosenAvatar: boolean;
  readonly hasSafeMessageFilters: boolean;
  /** The question about marketing as it was asked: in another version a tick means the opposite. */
  readonly marketing: MarketingConsentResponse | null;
  readonly isMarketingTicked: boolean;
  /** The registration that was sent last, and its answer. */
  readonly sent: {
    readonly details: object;
    readonly answer: Promise<Admission | null>;
  } | null;
  readonly phoneNumber: PhoneDraft | null;
}

type TakePhotos = (photos: readonly (ChosenPhoto | Photo)[]) => void;

/** Declares a parameter of this type. At run time only its name is left. */
interface Given<Value> {
  readonly type?: Value;
}
const given = <Value>(): Given<Value> => ({});

const locationPicker = {
  /** Null when no city is known near the member. Not called when they go back without a choice. */
  onResult: given<(location: Location | null) => void>(),
};

const conversation = {
  /** The other member, to show at once. */
  otherUser: given<Person | null>(),
  handleResponse: given<(response: ConversationResponse) => void>(),
};

/** What the pages of an upload hand on to each other. */
const photoImport = {
  uploadInBackground: given<boolean>(),
  justGiveMeThePhotos: given<TakePhotos>(),
  /** Gets an upload that has begun: it goes on even if a link closes the pages meanwhile. */
  onStoring: given<(stored: Promise<boolean>) => void>(),
  /** Called by a page that has closed itself: closes those below. Gets whether it stored photos. */
  onFinished: given<(hasAdded: boolean) => void>(),
};

const photoBox = {
  /** A copy to show at once. */
  person: given<Person | null>(),
  boxStyle: given<PhotoBoxStyle>(),
  /** May be called more than once during a visit. */
  handleResponse: given<(response: PhotoBoxResponse) => void>(),
  onHidden: given<() => void>(),
  onBlocked: given<() => void>(),
};

/** What is known of somebody who registers, or of their account at Apple. */
const newcomer = {
  email: given<string | null>(),
  /** Missing for those who sign in with Apple or Facebook. */
  password: given<string>(),
  appleId: given<string | null>(),
  appleRefreshToken: given<string | null>(),
  /** The address of a picture. */
  avatar: given<string | null>(),
};

const phoneCheck = {
  /** Called with the outcome of the check, which takes the place of the log-in's answer. */
  onVerified: given<(answer: Admission | null) => Promise<void>>(),
};

/**
 * What the pages are given besides what their paths declare, and the operations through which they
 * hand something back. A link brings none of it, and after a reload in a browser all of it is
 * missing.
 */
const PAGE_PARAMS = {
  [Path.PATH_SPLASH]: {
    deepLinking: given<ApplicationDeepLinking | ApplicationPushNotification | null>(),
  },
  [Path.PATH_LOGIN]: { email: given<string>() },
  [Path.PATH_SIGNUP]: { qelCountry: given<boolean>() },
  [Path.PATH_FORGOT_PASSWORD]: { email: given<string>() },
  [Path.PATH_AGEMISTAKE]: { age: given<number>() },
  [Path.PATH_FACEBOOK_REGISTRATION_COMPLETE]: { fbUser: given<FbUser | null>() },
  [Path.PATH_SIGNUP_PROFILE_STEP_ONE]: { ...newcomer, firstName: given<string | null>() },
  [Path.PATH_SIGNUP_PROFILE_STEP_TWO]: {
    ...newcomer,
    name: given<string | null>(),
    gender: given<string | null>(),
    hereFor: given<string | null>(),
    searchOrientation: given<number | null>(),
    city: given<Location | null>(),
    dateOfBirth: given<BirthDay | null>(),
    /** What they filled in before they left the page. It wins over the other parameters. */
    draft: given<SignupDraft | null>(),
    onLeave: given<(draft: SignupDraft) => void>(),
  },
  [Path.PATH_SIGNUP_EMAIL_STEP]: { email: given<string>() },
  /** The coins that the offer of Ornu promises. */
  [Path.PATH_SIGNUP_ORNU_STEP]: { coins: given<number>() },
  [Path.PATH_SIGNUP_VERIFICATION_PHONE_NUMBER]: {
    ...phoneCheck,
    draft: given<PhoneDraft | null>(),
    onLeave: given<(draft: PhoneDraft) => void>(),
  },
  [Path.PATH_SIGNUP_VERIFICATION_PHONE_CODE]: {
    ...phoneCheck,
    /** Names the code that was sent. */
    verificationId: given<string>(),
    phoneNumber: given<string>(),
    /** The number belongs to an account already. The page closes itself. */
    onTaken: given<() => void>(),
  },
  [Path.PATH_SIGNUP_VERIFICATION_COUNTRY]: {
    selectedCountry: given<Country>(),
    onSelectedCountry: given<(country: Country) => void>(),
  },
  [Path.PATH_PUSHNOTIFICATION_ASKPERMISSION]: {
    /** Where the member goes on; null leads back. */
    startPage: given<string | null>(),
  },
  [Path.PATH_IOS_PERMISSIONS]: {
    /** The permission that the page shows the member how to allow. */
    permissionType: given<"camera" | "photo" | "notifications">(),
  },
  [Path.PATH_TIMEOUT]: { timeout: given<Timeout>() },
  [Path.PATH_WEBVIEW]: { webUrl: given<string>(), title: given<string>() },
  [Path.PATH_PAYWALL]: {
    type: given<GenericPaywallRequest["type"]>(),
    trigger: given<GenericPaywallRequest["trigger"]>(),
    productId: given<GenericPaywallRequest["productId"]>(),
    itemId: given<GenericPaywallRequest["itemId"]>(),
    otherUserId: given<GenericPaywallRequest["otherUserId"]>(),
    resolve: given<GenericPaywallRequest["resolve"]>(),
    reject: given<GenericPaywallRequest["reject"]>(),
  },
  [Path.PATH_PAYWALL_PERKS]: {
    perksUrl: given<string>(),
    type: given<GenericPaywallRequest["type"]>(),
    productId: given<GenericPaywallRequest["productId"]>(),
  },
  [Path.PATH_PAYWALL_ADDON]: { addon: given<AddonData>() },
  [Path.PATH_LIVE]: {
    /** Tells the live partner what brought the member there. */
    source: given<number>(),
  },
  [Path.PATH_CONVERSATION]: conversation,
  [Path.PATH_INBOX_CONVERSATION]: conversation,
  [Path.PATH_INBOX_STICKERS_PAGE]: { stickerPack: given<StickerPack>() },
  [Path.PATH_INBOX_SEND_GIFT]: {
    /** Called after each attempt, with whether the gift was sent, even if the member has left. */
    onGiftResult: given<(isSent: boolean) => void>(),
  },
  [Path.PATH_INBOX_CLIPRECORDING]: {
    /** Called once it was sent, and when the member leaves without it. */
    onClose: given<() => void>(),
  },
  [Path.PATH_INBOX_MEDIASHARING]: {
    /** The photo or video can be looked at only once, unless the member changes that. */
    isExpiringContent: given<boolean>(),
    /** A photo to show in place of the camera. */
    dataPhoto: given<{ readonly uri: string } | null>(),
    dataVideo: given<{ readonly uri: string } | null>(),
    /** Its place in the phone's library: each time that a photo is chosen, it gets another file. */
    libraryId: given<string>(),
    onClose: given<() => void>(),
    /** Called only after the photo or video was sent. */
    onSend: given<() => void>(),
  },
  [Path.PATH_INBOX_MEDIAPLAY]: {
    /** "photo" or "video". */
    mediaType: given<string | null>(),
    /** The signed-in member has sent it. */
    isOwner: given<boolean>(),
    /** Called when the viewer closes: a photo that can be seen only once may be used up. */
    onMediaUpdate: given<(media: Pick<Clip, "playCount" | "reachedPlayLimit">) => void>(),
  },
  [Path.PATH_THEIRPROFILE]: {
    /** What is known of the member, to show at once. Without `photos`, only who they are. */
    user: given<Person>(),
    /** The numbers of photos: room is kept for as many until they are there. */
    photoCounts: given<PhotoCollection | null>(),
    visitSource: given<VisitSource>(),
    /** The opener votes: the page hands a like or dislike back and closes. */
    shouldVote: given<boolean>(),
    fromFriends: given<boolean>(),
    /** Handed back with the vote. */
    metaData: given<ActivityItem | string>(),
    /** May be called more than once during a visit. */
    handleResponse: given<(response: ProfileResponse) => void>(),
  },
  [Path.PATH_THEIRPROFILE_PHOTOS]: photoBox,
  [Path.PATH_MYPROFILE_PHOTOS]: photoBox,
  [Path.PATH_THEIRPROFILE_DETAILS_PHOTOS]: {
    /** A copy to show at once. */
    person: given<Person | null>(),
  },
  [Path.PATH_THEIRPROFILE_QA]: {
    /** Called when the page closes: the member may have answered questions. */
    onResult: given<() => void>(),
  },
  [Path.PATH_REPORT_ABUSE]: {
    /** The photo to report; without one it is the member. */
    photoId: given<string | null>(),
    /** Only after the report was sent. */
    onReported: given<() => void>(),
  },
  [Path.PATH_LOCATION_PICKER]: locationPicker,
  [Path.PATH_LOCATION_PICKER_LANDING]: locationPicker,
  [Path.PATH_JOB_PICKER]: {
    /** Not called when the member goes back without a choice. */
    onResult: given<(job: Job) => void>(),
  },
  [Path.PATH_EXPLORE_CONFIRM]: {
    /** A new photo, which is stored when the member posts it, or one that they have already. */
    photo: given<ChosenPhoto | Photo>(),
  },
  [Path.PATH_UPLOAD]: {
    uploadInBackground: given<boolean>(),
    /** Called once, however the pages are closed, with whether something was stored. */
    onResult: given<((hasAdded: boolean) => void) | null>(),
    /** Takes the photos in place of an upload. */
    justGiveMeThePhotos: given<TakePhotos>(),
  },
  [Path.PATH_UPLOAD_PROGRESS]: {
    onFinished: photoImport.onFinished,
    /** Does the work and tells the member of failures. Answers whether photos were stored. */
    uploadCallback: given<() => Promise<boolean>>(),
  },
  [Path.PATH_UPLOAD_SERVICE_LOGIN]: {
    ...photoImport,
    importer: given<ImporterName>(),
    photoType: given<string>(),
  },
  [Path.PATH_UPLOAD_SERVICE_SELECTOR]: photoImport,
};
type PageParamTable = typeof PAGE_PARAMS;

/** Parameters that no link may set, whatever page it opens. */
export const NOT_FROM_LINKS: ReadonlySet<string> = new Set([
  "navigation",
  ...Object.values(PAGE_PARAMS).flatMap((params) => Object.keys(params)),
]);

type GivenTo<Target> = Target extends keyof PageParamTable
  ? {
      readonly [Name in keyof PageParamTable[Target]]?: PageParamTable[Target][Name] extends Given<
        infer Value
      >
        ? Value
        : never;
    }
  : unknown;

/** All paths that the app itself opens; for other texts anything may be given. */
type KnownPath = { [Name in keyof typeof Path]: (typeof Path)[Name] }[`PATH_${string}` &
  keyof typeof Path];

/** The parameters that a page can be given when it is opened. */
export type ParamsFor<Target extends string> = string extends Target
  ? Readonly<Record<string, unknown>>
  : Target extends KnownPath
    ? PathParams<Target> & GivenTo<Target>
    : Readonly<Record<string, unknown>>;

/** The properties of the page at a path: `PageProps<typeof Path.PATH_THEIRPROFILE>`. */
export type PageProps<Target extends KnownPath> = { readonly navigation: Navigation } & Readonly<
  PathParams<Target>
> &
  GivenTo<Target>;
