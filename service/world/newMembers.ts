/*
 * Builds complete member and account records from the few facts a caller cares about and fills in
 * defaults for the rest. An account is a member with login data and settings on top, so newAccount
 * calls newMember first and spreads the result into the larger object. Nothing is registered in a
 * world here: the caller gets a new object and decides what becomes of it.
 */
import type { Account, Member } from "./members";
import type { PasswordHash } from "./passwords";
import { firstFilter, orientations } from "./searchFilter";

const DAY_SECONDS = 86_400;
const YEAR_SECONDS = 365.25 * DAY_SECONDS;
/** Everybody's birthday lies this far back, so that no age changes within a test run. */
const DAYS_SINCE_BIRTHDAY = 100;

export const bornAtAge = (age: number, now: number) => {
  // Times count in seconds. For age 30 and now 1,700,000,000 this gives 744,632,000, and taking
  // off the 36,800 seconds since midnight UTC leaves 744,595,200.
  const born = now - Math.ceil(age * YEAR_SECONDS) - DAYS_SINCE_BIRTHDAY * DAY_SECONDS;
  return born - (born % DAY_SECONDS);
};

export type MemberFacts = Pick<Member, "id" | "firstName" | "gender" | "bornAt"> & Partial<Member>;

/**
 * The facts are spread last, so whatever they name wins over a default. The map and the lists are
 * made anew with each call, so members don't share the default ones.
 */
export function newMember(now: number, facts: MemberFacts): Member {
  return {
    placeId: 1,
    about: "",
    hereTo: 1,
    details: {},
    answers: new Map(),
    photos: [],
    avatarId: null,
    verifiedBy: [],
    joinedAt: now,
    lastOnlineAt: now,
    isOnline: false,
    isListed: true,
    isDeleted: false,
    isHelpdesk: false,
    manner: "answers",
    holdsFirstMessages: false,
    chatGate: null,
    premiumUntil: 0,
    vipUntil: 0,
    boostUntil: 0,
    firstInSearchUntil: 0,
    pickMeUntil: 0,
    ...facts,
  };
}

export interface Credentials {
  email: string;
  password: PasswordHash | null;
}

export function newAccount(now: number, facts: MemberFacts, login: Credentials): Account {
  // Has to come first: the filter below starts from the place that holds once the facts have
  // replaced the default.
  const member = newMember(now, facts);
  const noReply = { isEnabled: false, message: "" };
  return {
    ...member,
    ...login,
    devices: new Set(),
    loginRefusal: null,
    sessionSeconds: null,
    canResumeSession: true,
    missingStep: null,
    identities: [],
    phoneNumber: null,
    credits: 0,
    tokens: 0,
    likeLimit: 100,
    messageLimit: 200,
    usedToday: { day: 0, likes: 0, messages: 0 },
    freeSuperLikes: 1,
    accountState: "ACTIVE",
    browsesAnonymously: false,
    contactByVerifiedOnly: false,
    hasContactWall: false,
    replies: { notInterested: noReply, hi: noReply, thanks: noReply },
    silencedMails: new Set(),
    silencedPushes: new Set(),
    hasMarketingConsent: false,
    changedOnce: new Set(),
    isPremiumRenewed: false,
    isVipRenewed: false,
    hasTopup: false,
    paymentMethods: [],
    dailyProducts: [],
    isAlone: false,
    livesInCrowd: false,
    filter: firstFilter(member.placeId, orientations.everyone),
    advancedFilter: {},
    searchTurn: 0,
    searchChangesAt: null,
    firstPlaceSeconds: 0,
    meetsManyPromos: false,
    hasReviewCard: true,
    startPage: null,
    welcomePage: null,
    visitorLock: null,
    paysToSeeLikes: false,
    remembersWhoLeft: false,
    meetsSisterApps: false,
    sisterCards: [],
    promoTurns: [],
    alerts: [],
    timeout: null,
    lastSeen: { ACTIVITY_LIKES: 0, ACTIVITY_VIEWS: 0, ACTIVITY_MORE: 0 },
    settingsOfScenario: {},
    rulesOfScenario: {},
  };
}
