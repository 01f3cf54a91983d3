import type { Person } from "../../../model/members";

const MOST_FANS = 3;

export interface StreamSummary {
  /** Those who have liked and written most, the keenest first. */
  readonly fans: readonly Person[];
  /** Everybody else who was there. */
  readonly others: readonly Person[];
  readonly amountViewers: number;
  /** The number of likes, not of members. */
  readonly amountLikers: number;
}

/**
 * Counts how much each viewer has liked and written. Sums are enough, and stay small in a stream of
 * many hours.
 */
export class FanTally {
  private readonly known = new Map<number, { readonly person: Person; points: number }>();
  private likes = 0;

  constructor(private readonly ownId: number | null) {}

  readonly onLike = (person: Person): void => {
    this.likes++;
    this.note(person, 1);
  };

  readonly onMessage = (person: Person): void => {
    if (person.userid !== this.ownId) {
      this.note(person, 1);
    }
  };

  private note(person: Person, points: number): void {
    const id = person.userid ?? 0;
    const candidate = this.known.get(id) ?? { person, points: 0 };
    candidate.points += points;
    this.known.set(id, candidate);
  }

  /** The summary that the streamer is shown after the end. */
  summarize(viewers: readonly Person[]): StreamSummary {
    for (const viewer of viewers) {
      this.note(viewer, 0);
    }
    const people = [...this.known.entries()]
      .sort(([idA, a], [idB, b]) => b.points - a.points || idA - idB)
      .map(([, { person }]) => person);
    return {
      fans: people.slice(0, MOST_FANS),
      others: people.slice(MOST_FANS),
      amountViewers: viewers.length,
      amountLikers: this.likes,
    };
  }
}
