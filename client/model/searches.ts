import { enumeration } from "./BaseEnum";
import { localOnly, record } from "./BaseModel";
import { XSellFrame } from "./crossSells";
import { listOf, mapOf, untyped, type ValueOf } from "./fieldTypes";
import { PhotoCollection } from "./photos";
import { Location, Verified } from "./profiles";
import { Promo } from "./promos";

export class FilterPair extends record("FilterPair", () => ({
  key: String,
  value: String,
})) {}

/** One further choice of the search filter. */
export class FilterEntry extends record("FilterEntry", () => ({
  id: Number,
  label: String,
  type: String,
  name: String,
  /** Keys of `possibleOptions`. */
  selectedOptions: listOf(String),
  possibleOptions: listOf(FilterPair),
  /** 1 for a single choice. */
  maxSelectedOptions: Number,
  extraData: String,
})) {}

/** Goes back to the server whole, with the fields that nobody here reads. */
export class SearchFilter extends record("SearchFilter", () => ({
  minAge: Number,
  maxAge: Number,
  /** Kilometres; 0 the city, 9997 the world, 9998 the state, 9999 the country. */
  radius: Number,
  genderMale: Boolean,
  genderFemale: Boolean,
  onlyonline: Boolean,
  onlyverified: Boolean,
  onlynewpeople: Boolean,
  onlyrecommended: Boolean,
  onlyInLocation: Number,
  excludeLocation: Number,
  education: FilterEntry,
  sexualorientation: FilterEntry,
  location: Location,
  /** 13 men, 14 women, 15 everyone. */
  genderOrientation: Number,
  singlesOnly: Boolean,
  onlineInterval: FilterEntry,
  orderBy: FilterEntry,
  /** 1 to date, 2 to chat, 3 to make friends. */
  hereTo: Number,
  language: FilterEntry,
})) {}

export const SearchCardType = enumeration("SearchCardType", [
  "FIRSTINSEARCH",
  "USER",
  "USERBLUR",
  "PROMO",
  "REVIEW",
  "ENDOFRESULTS",
  "PROMO_BIG",
  "UPLOADPHOTO",
  "LOADING",
]);
export type SearchCardType = ValueOf<typeof SearchCardType>;

/** What the card of a member shows. */
export class FoundMember extends record("FoundMember", () => ({
  userid: Number,
  firstName: String,
  age: Number,
  /** "MALE" or "FEMALE". */
  gender: String,
  /** The fields of a `Photo`, or addresses by size. */
  avatar: mapOf(untyped()),
  isOnline: Boolean,
  location: Location,
  /** Only the numbers of photos. */
  photos: PhotoCollection,
  /** Percent. */
  matchscore: Number,
  firstinsearch: Boolean,
  ismatch: Boolean,
  islike: Boolean,
  isboost: Boolean,
  isnew: Boolean,
  ispremium: Boolean,
  ispremiumvip: Boolean,
  verified: Verified,
  fromUserBlockedToUser: Boolean,
  xSellFrame: XSellFrame,
})) {}

export class SearchCard extends record(
  "SearchCard",
  () => ({
    type: SearchCardType,
    /** A `FoundMember` for "USER" and "USERBLUR", a `FirstInSearchCardData` for "FIRSTINSEARCH". */
    data: untyped(),
    promos: listOf(Promo),
  }),
  localOnly<{
    /** The card's place among all results, at the time when it was loaded. */
    place: number;
    /** What the signed-in member has done about this one since then. */
    isHidden: boolean;
    isBlocked: boolean;
  }>(),
) {}

export class SearchFilterLanguageOption extends record("SearchFilterLanguageOption", () => ({
  key: Number,
  value: String,
})) {}

export class SearchFilterLanguage extends record("SearchFilterLanguage", () => ({
  uid: Number,
  label: String,
  maxSelectedOptions: Number,
  name: String,
  possibleOptions: listOf(SearchFilterLanguageOption),
  selectedOptions: listOf(Number),
  type: String,
  deviceLanguage: String,
})) {}
