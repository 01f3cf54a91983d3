import { CacheKey } from "../../model/CacheKey";
import { MigrationLoginDetails, RememberToken, SingleSignOnData } from "../../model/signIns";
import { CacheEntry } from "./CacheEntry";
import { memberFolder, phoneFolder } from "./CacheFolder";
import { HALF_AN_HOUR } from "./lifetimes";
import { SecretEntry } from "./SecretEntry";

/** What signs the member in, and the small facts that the screens of signing in remember. */
export const AuthCache = {
  /** Signs every request. */
  loginToken: new SecretEntry({
    key: CacheKey.CACHE_LOGIN_TOKEN,
    type: String,
    clearFolder: phoneFolder,
  }),
  /** Brings a new login token when the server refuses the old one. */
  rememberToken: new SecretEntry({
    key: CacheKey.CACHE_REMEMBER_TOKEN,
    type: RememberToken,
    clearFolder: phoneFolder,
  }),
  /** Signs the requests of somebody who has begun to register or to sign in. */
  logoutToken: new SecretEntry({
    key: CacheKey.CACHE_LOGOUT_TOKEN,
    type: String,
    clearFolder: memberFolder,
  }),

  lastLoginEmail: new CacheEntry({
    key: CacheKey.CACHE_LAST_LOGIN_EMAIL,
    type: String,
    isPersistent: true,
  }),
  hasBeenLoggedInBefore: new CacheEntry({
    key: CacheKey.CACHE_HAS_BEEN_LOGGED_IN_BEFORE,
    type: Boolean,
    isPersistent: true,
  }),
  hasSeenFacebookLogin: new CacheEntry({
    key: CacheKey.CACHE_FACEBOOK_REGISTERED,
    type: Boolean,
    isPersistent: true,
  }),
  isUnderaged: new CacheEntry({
    key: CacheKey.CACHE_IS_UNDERAGED,
    type: Boolean,
    lifetime: HALF_AN_HOUR,
  }),

  // The host application leaves these three.
  adjustId: new CacheEntry({ key: CacheKey.CACHE_ADJUST_ID, type: String }),
  singleSignOn: new CacheEntry({ key: CacheKey.CACHE_SINGLE_SIGN_ON, type: SingleSignOnData }),
  migrationLoginDetails: new CacheEntry({
    key: CacheKey.CACHE_MIGRATION_LOGIN_DETAILS,
    type: MigrationLoginDetails,
  }),
};
