import type { Person } from "../../../model/members";
import type { ChatLine } from "./RoomLog";

const MOST_FANS = 3;

export interface StreamSummary {
  /** Who has liked and written most, the first of all first. */
  readonly fans: readonly Person[];
  /** Everybody else who was there. */
  readonly others: readonly Person[];
  readonly amountViewers: number;
  /** Of likes, not of members. */
  readonly amountLikers: number;
}

interface Given {
  readonly ownId: number | null;
  readonly viewers: readonly Person[];
  readonly likes: readonly Person[];
  readonly lines: readonly ChatLine[];
}

/** What is left of a stream that has ended. */
export function findFans({ ownId, viewers, likes, lines }: Given): StreamSummary {
  const known = new Map<number, { person: Person; points: number }>();
  const note = (person: Person, points: number) => {
    const id = person.userid ?? 0;
    const candidate = known.get(id) ?? { person, points: 0 };
    known.set(id, { ...candidate, points: candidate.points + points });
  };
  for (const viewer of viewers) {
    note(viewer, 0);
  }
  for (const liker of likes) {
    note(liker, 1);
  }
  for (const { person, isJoin } of lines) {
    if (!isJoin && person.userid !== ownId) {
      note(person, 1);
    }
  }
  const people = [...known.entries()]
    .sort(([idA, a], [idB, b]) => b.points - a.points || idA - idB)
    .map(([, { person }]) => person);
  return {
    fans: people.slice(0, MOST_FANS),
    others: people.slice(MOST_FANS),
    amountViewers: viewers.length,
    amountLikers: likes.length,
  };
}
