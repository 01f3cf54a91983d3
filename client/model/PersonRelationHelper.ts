import { type Person, PersonDetail } from "./members";
import { PersonRelation } from "./PersonRelation";

type Relation = readonly string[] | null | undefined;

/**
 * Changes a relation, for screens that show the outcome before the server has answered. Lists and
 * records are never changed in place: stores and caches hold the same ones.
 */
export class PersonRelationHelper extends PersonRelation {
  static addRelation(relation: Relation, token: string): string[] {
    return relation?.includes(token) ? [...relation] : [...(relation ?? []), token];
  }

  /** The relation without the first such token. */
  static removeRelation(relation: Relation, token: string): string[] {
    const index = relation?.indexOf(token) ?? -1;
    return (relation ?? []).filter((_, at) => at !== index);
  }

  static withRelation(person: Person, relation: readonly string[]): Person {
    const details = person.details?.clone() ?? new PersonDetail();
    return Object.assign(person.clone(), {
      details: Object.assign(details, { relation: [...relation] }),
    });
  }
}
