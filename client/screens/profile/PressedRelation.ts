import type { Relation, RelationChange } from "./relationChanges";

/**
 * What the member and another are to each other, while presses are on their way to the server: the list
 * that holds there, with what it hasn't heard of yet.
 */
export class PressedRelation {
  private told: Relation = [];
  private readonly pressed: RelationChange[] = [];
  /** Counts questions and changes, so that an answer can be told from what is newer. */
  private clock = 0;
  private changedAt = 0;

  get shown(): Relation {
    return this.pressed.reduce((relation, change) => change(relation), this.told);
  }

  /** For a copy of the member that is asked for now. The result takes the list that came with it. */
  ask(): (relation: Relation) => void {
    const askedAt = ++this.clock;
    return (relation) => {
      if (askedAt > this.changedAt) {
        this.told = relation;
      }
    };
  }

  /**
   * Shows from now on. The result ends that, and changes what holds by what has come of it; null when
   * nothing has.
   */
  press(change: RelationChange): (outcome: RelationChange | null) => void {
    // An operation of its own for each press: the same one may be pressed twice.
    const own: RelationChange = (relation) => change(relation);
    this.pressed.push(own);
    return (outcome) => {
      this.pressed.splice(this.pressed.indexOf(own), 1);
      if (outcome) {
        this.change(outcome);
      }
    };
  }

  /** For what the server knows already. */
  change(outcome: RelationChange): void {
    this.told = outcome(this.told);
    this.changedAt = ++this.clock;
  }
}
