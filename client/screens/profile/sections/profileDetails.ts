import { Person, type User } from "../../../model/members";

/** More are folded away. */
export const FOLDED_ROWS = 5;
/** Whoever has told more need not be asked. */
const MUCH = 20;

export interface DetailRow {
  readonly key: string;
  readonly label: string | null;
  readonly value: string | null;
}

const entriesOf = (member: User | Person | null) =>
  (member?.profileDetails?.details ?? []).flatMap(({ details }) => Object.entries(details ?? {}));

/**
 * The rows of a profile's details, in the server's order. The birth date of others is left out:
 * their age stands in the header.
 */
export function detailRows(member: User | Person | null): readonly DetailRow[] {
  return entriesOf(member)
    .filter(([key]) => !(key === "birthdate" && member instanceof Person))
    .map(([key, { label, value }]) => ({ key, label, value }));
}

/** The server sends an empty text for what isn't filled in. */
export const completedCount = (member: User | Person | null): number =>
  entriesOf(member).filter(([, { value }]) => value !== "").length;

export const hasToldMuch = (member: Person): boolean => completedCount(member) > MUCH;
