import { CacheKey } from "../../model/CacheKey";
import { Person } from "../../model/members";
import { CacheEntry, fileNameOf } from "./CacheEntry";
import { ONE_HOUR } from "./lifetimes";
import { RuleCache } from "./RuleCache";

/**
 * The rules towards a member come with their profile and are read from an entry of their own. Both
 * entries change at once: done one after the other, a deletion in between would miss one.
 */
class PersonEntry extends CacheEntry<typeof Person> {
  constructor(private readonly userid: number) {
    super(
      { key: CacheKey.CACHE_PERSON, type: Person, lifetime: ONE_HOUR },
      fileNameOf(CacheKey.CACHE_PERSON, userid),
    );
  }

  async set(person: Person): Promise<boolean> {
    const { rules } = person;
    const [isStored] = await Promise.all([
      super.set(Object.assign(person.clone(), { rules: null })),
      rules?.length && RuleCache.persons.of(this.userid).set(rules),
    ]);
    return isStored;
  }

  async delete(): Promise<boolean> {
    const [isDeleted] = await Promise.all([
      super.delete(),
      RuleCache.persons.of(this.userid).delete(),
    ]);
    return isDeleted;
  }
}

/** Other members, by their user id. */
export const PersonCache = {
  of: (userid: number) => new PersonEntry(userid),
};
