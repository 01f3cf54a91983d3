import { Utils } from "../../core/Utils";
import { CacheKey } from "../../model/CacheKey";
import { forgetImages } from "../../platform/imageCache";
import { AuthCache } from "./AuthCache";
import { removeExpired } from "./CacheEntry";
import { memberFolder } from "./CacheFolder";

/** What the host application leaves for the start that follows. */
export const HOST_ENTRIES: readonly CacheKey[] = [
  CacheKey.CACHE_ADJUST_ID,
  CacheKey.CACHE_SINGLE_SIGN_ON,
  CacheKey.CACHE_MIGRATION_LOGIN_DETAILS,
];

export class CacheHelper {
  /**
   * Removes what the cache holds of a member, pictures included. The logged-out token goes too: it
   * belongs to a registration that nobody will take up again.
   */
  static async purge(spared: readonly CacheKey[] = []): Promise<void> {
    try {
      await Promise.all([
        AuthCache.logoutToken.delete(),
        memberFolder.deleteAll("", spared),
        forgetImages(),
      ]);
    } catch (error) {
      console.error("Could not empty the cache", error);
    }
  }

  /**
   * Removes entries that have expired. They also go when they are read, but most of those about
   * other members never are again. After each the app goes on with what the member does: a phone
   * reads a file without a pause.
   */
  static async sweep(): Promise<void> {
    try {
      for (const name of await memberFolder.names("")) {
        await removeExpired(memberFolder, name);
        await Utils.sleep(0);
      }
    } catch (error) {
      console.error("Could not clear away what has expired", error);
    }
  }
}
