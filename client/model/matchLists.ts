/*
 * Two separate records with the same fields: a field added to one does not appear in the other.
 */
import { record } from "./BaseModel";
import { listOf } from "./fieldTypes";
import { Person } from "./members";

export class MatchesCollection extends record("MatchesCollection", () => ({
  active: listOf(Person),
  /** The matches that end at their `expiresdate`. */
  expiring: listOf(Person),
})) {}

export class Matches extends record("Matches", () => ({
  active: listOf(Person),
  expiring: listOf(Person),
})) {}
