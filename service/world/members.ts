import type * as Records from "../records";
import type { AdvancedFilter } from "./advancedFilter";
import type { PasswordHash } from "./passwords";

export type Gender = "MALE" | "FEMALE";
export type PhotoType = "PROFILE" | "PUBLIC" | "PRIVATE";

export interface Photo {
  id: number;
  type: PhotoType;
  /** Names the picture in the picture store. */
  picture: string;
  /** Names the video there that `picture` stands for; null = it is no video. */
  video: string | null;
  width: number;
  height: number;
  description: string;
  addedAt: number;
  isModerated: boolean;
  /** Where the moderators allow the photo to be. */
  isAllowedProfile: boolean;
  isAllowedPublic: boolean;
  /** The address at another service that it was imported from. */
  origin: string | null;
}

export type ChatGate =
  | "newuser"
  | "agematch"
  | "locationmatch"
  | "gendermatch"
  | "onewaymatch"
  | "contactpopular"
  | "contactmorepeople";

export interface GivenAnswer {
  /** Numbered from 1. */
  answer: number;
  accepted: number[];
  importance: number;
  explanation: string;
  isPrivate: boolean;
}

/** Everybody whom a member can meet: the demo community, the help desk and the accounts. */
export interface Member {
  id: number;
  firstName: string;
  gender: Gender;
  bornAt: number;
  placeId: number;
  about: string;
  /** 1 to date, 2 to chat, 3 to make friends. */
  hereTo: number;
  /** Chosen option texts, or the one typed text, by detail id. */
  details: Record<string, string[]>;
  answers: Map<number, GivenAnswer>;
  photos: Photo[];
  avatarId: number | null;
  /** Names of services that confirmed who this is. */
  verifiedBy: string[];
  joinedAt: number;
  lastOnlineAt: number;
  isOnline: boolean;
  /** Whether others meet this member in search and explore. */
  isListed: boolean;
  isDeleted: boolean;
  isHelpdesk: boolean;
  /** How a member of the community takes a message. */
  manner: "answers" | "reads" | "silent";
  /** First messages wait a minute unless the writer likes this member or has premium. */
  holdsFirstMessages: boolean;
  /** Why only premium members may write first; null = everybody may. */
  chatGate: ChatGate | null;
  // Ends of what was bought, in unix seconds; 0 = never had it.
  premiumUntil: number;
  vipUntil: number;
  boostUntil: number;
  firstInSearchUntil: number;
  pickMeUntil: number;
}

export interface AutoReply {
  isEnabled: boolean;
  message: string;
}

interface Timeout {
  type: "warning" | "block" | "permanent";
  hours: number;
  until: number;
  isSeen: boolean;
}

export type ActivityList = "ACTIVITY_LIKES" | "ACTIVITY_VIEWS" | "ACTIVITY_MORE";

/** A step that a member still has to take between the log-in and the start page. */
export type MissingStep = "phone" | "profile" | "email" | "ornu" | "live";

export const sisterCards = [
  "qel",
  "ornu",
  "ornu-short",
  "yvra",
  "qel-countdown",
  "ornu-countdown",
  "qel-consent",
  "ornu-consent",
] as const;
/**
 * An advert, the days left until members move to the app, or the question whether friends may know.
 */
export type SisterCard = (typeof sisterCards)[number];

/** The offers that can stand above the conversations in the inbox. */
export const inboxPromos = [
  "promo_campaign",
  "likes_you",
  "stickers",
  "message_bomb",
  "browse_invisibly",
  "facebook_ad",
] as const;
export type InboxPromo = (typeof inboxPromos)[number];

/** A member who can sign in. */
export interface Account extends Member {
  email: string;
  /** Null for those who sign in through another service. */
  password: PasswordHash | null;
  /**
   * The ids of the phones and browsers on which the member was signed in. No other member learns
   * them.
   */
  devices: Set<string>;
  /** The number with which a login with the right password is refused. */
  loginRefusal: number | null;
  /** How long a sign-in lasts; null = until the member logs out. */
  sessionSeconds: number | null;
  canResumeSession: boolean;
  missingStep: MissingStep | null;
  /** Identities at Facebook or Apple that sign this member in, such as "apple:1". */
  identities: string[];
  /** As proven by a code, such as "+31612345678". */
  phoneNumber: string | null;

  credits: number;
  tokens: number;
  likeLimit: number;
  messageLimit: number;
  /** Likes and messages of the day that `day` counts from 1970. */
  usedToday: { day: number; likes: number; messages: number };
  freeSuperLikes: number;

  accountState: "ACTIVE" | "FROZEN";
  browsesAnonymously: boolean;
  contactByVerifiedOnly: boolean;
  hasContactWall: boolean;
  replies: { notInterested: AutoReply; hi: AutoReply; thanks: AutoReply };
  silencedMails: Set<number>;
  silencedPushes: Set<number>;
  hasMarketingConsent: boolean;
  changedOnce: Set<string>;

  isPremiumRenewed: boolean;
  isVipRenewed: boolean;
  hasTopup: boolean;
  paymentMethods: Records.SettingsActiveAlias[];
  dailyProducts: { productId: number; until: number; isRenewed: boolean }[];

  /** Meets nobody: every list is empty. */
  isAlone: boolean;
  /** Meets thousands more than all others do. */
  livesInCrowd: boolean;
  /** The people for whom this member looks, and where. */
  filter: Records.SearchFilter;
  advancedFilter: AdvancedFilter;
  /** Each time that this is counted up, search begins with other people. */
  searchTurn: number;
  /** The first look at search after this time counts `searchTurn` up; null = the results stay. */
  searchChangesAt: number | null;
  /**
   * A look at search puts the member first there for so long; 0 = the first place has to be bought.
   */
  firstPlaceSeconds: number;
  /** Search holds everything that can be offered there. */
  meetsManyPromos: boolean;
  /** Is asked in search whether the app is any good. */
  hasReviewCard: boolean;
  /** Opens first after signing in, when it isn't explore. */
  startPage: string | null;
  /** Opens before the start page, and leads on to it, when the member has just signed in. */
  welcomePage: string | null;
  /** Likes in explore that open the list of visitors; null = it is open. */
  visitorLock: { needed: number; given: number } | null;
  paysToSeeLikes: boolean;
  /** Lists still show this member people who have left the service. */
  remembersWhoLeft: boolean;
  /** Sees who of the others uses a sister app, too. */
  meetsSisterApps: boolean;
  /** The cards of sister apps that this member finds in explore. */
  sisterCards: SisterCard[];
  /** The inbox offers these one after the other; none = whatever fits the member. */
  promoTurns: InboxPromo[];
  alerts: Records.SettingsAlert[];
  timeout: Timeout | null;
  lastSeen: Record<ActivityList, number>;
  /** Settings and rules in which a scenario differs from what the rest of the state says. */
  settingsOfScenario: Records.Settings;
  rulesOfScenario: Record<string, string>;
}

export function isAccount(member: Member): member is Account {
  return "email" in member;
}
