import { CacheKey } from "../../model/CacheKey";
import { CacheEntry } from "./CacheEntry";

/** Null for what Apple left out, or nobody has told yet. */
interface AppleDetails {
  email: string | null;
  firstName: string | null;
  lastName: string | null;
}

const user = new CacheEntry({
  key: "CACHE_APPLE_SIGN_IN_USER",
  type: String,
  isPersistent: true,
});
const details = {
  email: new CacheEntry({
    key: CacheKey.CACHE_APPLE_SIGN_IN_EMAIL,
    type: String,
    isPersistent: true,
  }),
  firstName: new CacheEntry({
    key: CacheKey.CACHE_APPLE_SIGN_IN_FIRSTNAME,
    type: String,
    isPersistent: true,
  }),
  lastName: new CacheEntry({
    key: CacheKey.CACHE_APPLE_SIGN_IN_LASTNAME,
    type: String,
    isPersistent: true,
  }),
};

async function complete(entry: CacheEntry<typeof String>, told: string | null) {
  if (!told) {
    return entry.get();
  }
  await entry.set(told);
  return told;
}

/** Apple tells somebody's name and address only at their first sign-in to this app. */
export class AppleDetailsCache {
  /** Fills in what Apple left out this time, but never with what it told of somebody else. */
  static async complete(userIdentifier: string, told: AppleDetails): Promise<AppleDetails> {
    if ((await user.get()) !== userIdentifier) {
      await Promise.all(Object.values(details).map((entry) => entry.delete()));
      await user.set(userIdentifier);
    }
    return {
      email: await complete(details.email, told.email),
      firstName: await complete(details.firstName, told.firstName),
      lastName: await complete(details.lastName, told.lastName),
    };
  }
}
