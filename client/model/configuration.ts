import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { listOf, mapOf, type ValueOf } from "./fieldTypes";

export const Theme = enumeration("Theme", ["THEME_DEFAULT", "THEME_QEL"]);
export type Theme = ValueOf<typeof Theme>;

export class Country extends record("Country", () => ({
  /** Two-letter code. */
  code: String,
  name: String,
  callingCode: Number,
})) {}

export class EligableThirdParty extends record("EligableThirdParty", () => ({
  isEligable: Boolean,
  isPermanent: Boolean,
})) {}

/** What the service tells everybody, signed in or not. */
export class Config extends record("Config", () => ({
  /** Address of the texts that replace the shipped ones. */
  translationsfilereact: String,
  translationsfile: String,
  /** Any text except the empty one forces an update, even "0". */
  forceupdate: String,
  latestbuild: Number,
  splashBackgroundImageUrl: String,
  sentryPercentage: Number,
  sentryNativeDsn: String,
  sentryReactDsn: String,
  rateUrl: String,
  appStoreUrl: String,
  appStoreBrowserUrl: String,
  minimumPasswordLength: Number,
  /** Addresses by name: "code", "terms", "privacy", "safety" and "cookie". */
  aboutpages: mapOf(String),
  /** Addresses of the `terms` and the `privacy` page of Ornu. */
  ornu: mapOf(String),
  /** Appearances of the inbox from one advertisement to the next. */
  adRefreshRate: Number,
  supportedPhoneCountries: listOf(Country),
  defaultPhoneCountry: Country,
  helpdeskUrl: String,
  eligableThirdParty: EligableThirdParty,
  /** Nobody can register from the member's country. */
  isSanctionedCountry: Boolean,
  /** Country codes in which Qel is offered before signing in. */
  qelCountriesAnonymous: listOf(String),
  vanduWasSunsetted: Boolean,
  vanduSunsetUrl: String,
})) {}
