import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { listOf, mapOf, untyped, type ValueOf } from "./fieldTypes";
import { Photo } from "./photos";

// What the profiles are made of, the own one and those of others.

export const Gender = enumeration("Gender", ["MALE", "FEMALE", "UNKNOWN", "BOTH"]);
export type Gender = ValueOf<typeof Gender>;

export const RelationshipStatus = enumeration("RelationshipStatus", [
  "SINGLE",
  "TAKEN_HERE_FOR_FRIENDS",
  "MARRIED_HERE_FOR_FRIENDS",
]);
export type RelationshipStatus = ValueOf<typeof RelationshipStatus>;

export class Location extends record("Location", () => ({
  locationId: Number,
  name: String,
  country: String,
  /** Two-letter code. */
  countryiso: String,
  showCountryFlag: Boolean,
})) {}

export class Job extends record("Job", () => ({
  jobId: String,
  job: String,
})) {}

/** Whom a member wants to meet. */
export class Filter extends record("Filter", () => ({
  minAge: Number,
  maxAge: Number,
  radius: Number,
  onlyonline: Boolean,
  onlynewpeople: Boolean,
  onlyverified: Boolean,
  genderOrientation: Number,
  genderMale: Boolean,
  genderFemale: Boolean,
})) {}

/** How the answers of two members to the questions compare. */
export class MatchQuestions extends record("MatchQuestions", () => ({
  /** Percent by `QaQuestionCategory`. */
  stats: mapOf(Number),
  answeredCount: Number,
  answeredMutualCount: Number,
})) {}

export class Verified extends record("Verified", () => ({
  photo: Photo,
  date: String,
  /** By name, such as "phone" or "facebook". */
  services: mapOf(Boolean),
  isverified: Boolean,
  ispending: Boolean,
})) {}

export class ProfileDetailEntry extends record("ProfileDetailEntry", () => ({
  label: String,
  /** Empty until the member fills it in. */
  value: String,
  isMatch: Boolean,
})) {}

export class ProfileDetailCategory extends record("ProfileDetailCategory", () => ({
  id: String,
  category: String,
  /** By id, such as "birthdate" or "city", in the order shown. */
  details: mapOf(ProfileDetailEntry),
})) {}

export class ProfileDetails extends record("ProfileDetails", () => ({
  /** Unix seconds. */
  lastOnline: String,
  myInformation: String,
  visitorsMonth: String,
  visitorsDay: String,
  details: listOf(ProfileDetailCategory),
  isComplete: Boolean,
  /** How many details there are to fill in. */
  totalQuestions: Number,
})) {}

/** One detail in the editor; goes back to the server whole when it was changed. */
export class ProfileDetailEditEntry extends record("ProfileDetailEditEntry", () => ({
  id: String,
  label: String,
  /** Depends on `type`: a text, unix seconds for "date", a `Location` or a `Job`. */
  value: untyped(),
  /** Option texts by their keys; a typed text stands under the id of the detail. */
  selectedOptions: mapOf(String),
  /** "select_single", "select_multiple", "text", "date", "location" or "job". */
  type: String,
  possibleOptions: mapOf(String),
  maxSelectedOptions: Number,
})) {}

export class ProfileDetailsEdit extends record("ProfileDetailsEdit", () => ({
  id: String,
  category: String,
  /** By id, in the order shown. */
  details: mapOf(ProfileDetailEditEntry),
})) {}
