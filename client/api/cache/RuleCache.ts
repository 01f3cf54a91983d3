import { CacheKey } from "../../model/CacheKey";
import { listOf, mapOf } from "../../model/fieldTypes";
import { Rule, RuleDefinition } from "../../model/rules";
import { CacheEntries, CacheEntry } from "./CacheEntry";
import { ONE_HOUR } from "./lifetimes";

/** What the member may do. */
export const RuleCache = {
  own: new CacheEntry({
    key: CacheKey.CACHE_USER_RULES_SELF,
    type: listOf(Rule),
    lifetime: ONE_HOUR,
  }),
  /** Towards each other member, by their user id. */
  persons: new CacheEntries({
    key: CacheKey.CACHE_PERSON_RULES,
    type: listOf(Rule),
    lifetime: ONE_HOUR,
  }),
  file: new CacheEntry({ key: CacheKey.CACHE_RULE_FILE, type: mapOf(RuleDefinition) }),
  /** The address from which the stored file came. */
  fileUrl: new CacheEntry({ key: CacheKey.CACHE_RULE_FILE_URL, type: String }),
  /** Changes whenever the server wants the rules to be read again. */
  stateHash: new CacheEntry({ key: CacheKey.CACHE_RULE_STATE_HASH, type: String }),

  async deleteOwnAndPersons(): Promise<boolean> {
    const hasDeletedOwn = await RuleCache.own.delete();
    return (await RuleCache.persons.deleteAll()) && hasDeletedOwn;
  },
};
