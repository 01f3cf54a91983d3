import { places, placeWithId } from "../catalogue/places";
import type * as Records from "../records";
import type { PasswordHash } from "./passwords";
import type { Account, Member, Seeks } from "./types";

const DAY_SECONDS = 86_400;
const YEAR_SECONDS = 365.25 * DAY_SECONDS;
/** Everybody's birthday lies this far back, so that no age changes within a test run. */
const DAYS_SINCE_BIRTHDAY = 100;

export const bornAtAge = (age: number, now: number) => {
  const born = now - Math.ceil(age * YEAR_SECONDS) - DAYS_SINCE_BIRTHDAY * DAY_SECONDS;
  return born - (born % DAY_SECONDS);
};

/** What the choice "looking to meet" means. */
export const orientations = { men: 13, women: 14, everyone: 15 } as const;

export function seeksOf(orientation: number): Seeks {
  return {
    men: orientation !== orientations.women,
    women: orientation !== orientations.men,
    minAge: 18,
    maxAge: 90,
  };
}

export type MemberFacts = Pick<Member, "id" | "firstName" | "gender" | "bornAt"> & Partial<Member>;

export function newMember(now: number, facts: MemberFacts): Member {
  return {
    placeId: 1,
    about: "",
    hereTo: 1,
    seeks: seeksOf(orientations.everyone),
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

const languages: Records.FilterEntry = {
  id: 1,
  name: "language",
  label: "Languages",
  possibleOptions: [
    { key: "en", value: "English" },
    { key: "nl", value: "Dutch" },
    { key: "fr", value: "French" },
    { key: "de", value: "German" },
  ],
  selectedOptions: [],
  maxSelectedOptions: 4,
};

const order: Records.FilterEntry = {
  id: 2,
  name: "orderBy",
  label: "Order",
  possibleOptions: [
    { key: "default", value: "Recommended" },
    { key: "matchscore", value: "Best match" },
  ],
  selectedOptions: ["default"],
  maxSelectedOptions: 1,
};

/** The search filter with which a member starts: everybody in the world whom they hope to meet. */
export function firstFilter({ seeks, hereTo, placeId }: Member): Records.SearchFilter {
  const place = placeWithId(placeId) ?? places[0];
  return {
    minAge: seeks.minAge,
    maxAge: seeks.maxAge,
    radius: 9997,
    genderMale: seeks.men,
    genderFemale: seeks.women,
    genderOrientation:
      seeks.men && seeks.women
        ? orientations.everyone
        : seeks.men
          ? orientations.men
          : orientations.women,
    location: {
      locationId: place?.id,
      name: place?.name,
      country: place?.country,
      countryiso: place?.iso,
      showCountryFlag: false,
    },
    hereTo,
    language: languages,
    orderBy: order,
    onlyonline: false,
    onlyverified: false,
    onlynewpeople: false,
    onlyrecommended: false,
    singlesOnly: false,
  };
}

export interface Credentials {
  email: string;
  password: PasswordHash | null;
}

export function newAccount(now: number, facts: MemberFacts, login: Credentials): Account {
  const member = newMember(now, facts);
  const noReply = { isEnabled: false, message: "" };
  return {
    ...member,
    ...login,
    loginRefusal: null,
    sessionSeconds: null,
    canResumeSession: true,
    missingStep: null,
    identities: [],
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
    filter: firstFilter(member),
    alerts: [],
    timeout: null,
    lastSeen: { ACTIVITY_LIKES: 0, ACTIVITY_VIEWS: 0, ACTIVITY_MORE: 0 },
    settingsOfScenario: {},
    rulesOfScenario: {},
  };
}
