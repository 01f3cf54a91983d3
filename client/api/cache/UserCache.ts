import { CacheKey } from "../../model/CacheKey";
import { listOf } from "../../model/fieldTypes";
import { User } from "../../model/members";
import { Filter, ProfileDetailsEdit } from "../../model/profiles";
import { CacheEntry } from "./CacheEntry";
import { ONE_HOUR } from "./lifetimes";
import { RuleCache } from "./RuleCache";

/**
 * The member's rules travel with the member and are read from an entry of their own. As with those
 * of others, both entries change at once.
 */
class OwnUserEntry extends CacheEntry<typeof User> {
  async set(user: User): Promise<boolean> {
    const [isStored] = await Promise.all([
      super.set(user),
      user.rules?.length && RuleCache.own.set(user.rules),
    ]);
    return isStored;
  }

  async delete(): Promise<boolean> {
    const [isDeleted] = await Promise.all([super.delete(), RuleCache.own.delete()]);
    return isDeleted;
  }
}

/** The signed-in member. */
export const UserCache = {
  self: new OwnUserEntry({ key: CacheKey.CACHE_USER_SELF, type: User, lifetime: ONE_HOUR }),
  filter: new CacheEntry({ key: CacheKey.CACHE_USER_FILTER, type: Filter, lifetime: ONE_HOUR }),
  editProfileDetails: new CacheEntry({
    key: CacheKey.CACHE_PROFILE_DETAILS_EDIT,
    type: listOf(ProfileDetailsEdit),
    lifetime: ONE_HOUR,
  }),
};
