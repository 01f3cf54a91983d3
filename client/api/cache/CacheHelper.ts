import { CacheKey } from "../../model/CacheKey";
import { forgetImages } from "../../platform/imageCache";
import { AuthCache } from "./AuthCache";
import { memberFolder } from "./CacheFolder";

/** What the host application leaves for the start that follows. */
export const HOST_ENTRIES: readonly CacheKey[] = [
  CacheKey.CACHE_ADJUST_ID,
  CacheKey.CACHE_SINGLE_SIGN_ON,
  CacheKey.CACHE_MIGRATION_LOGIN_DETAILS,
];

/** What the member has written and not sent: nobody else has it. */
export const UNSENT_ENTRIES = "CACHE_CONVERSATION_UNSENT";

export class CacheHelper {
  /**
   * Removes what the cache holds of a member, pictures included. The logged-out token goes too: it belongs to a
   * registration that nobody will take up again.
   */
  static async purge(spared: readonly (CacheKey | typeof UNSENT_ENTRIES)[] = []): Promise<void> {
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
}
