/*
 * Builds a display name for a contact and sorts lists that mix contacts and members by picture
 * first, then by name.
 */
import type { Contact } from "../../model/invites";
import { Person } from "../../model/members";

type Known = Contact | Person;

export function nameOfContact({ firstName, lastName, name }: Contact): string {
  // A lone first or last name counts only when `name` is empty: "Ann" with the name "Annie" gives
  // "Annie".
  return (firstName && lastName ? `${firstName} ${lastName}` : name || firstName || lastName) ?? "";
}

const nameOf = (known: Known): string =>
  known instanceof Person ? (known.firstName ?? "") : nameOfContact(known) || (known.email ?? "");

/** People without a picture come first. Within each half the names go from A to Z. */
export function sortContacts<Row extends Known>(list: readonly Row[]): Row[] {
  // Upper case makes "bob" and "Bob" equal.
  const keys = new Map(list.map((known) => [known, nameOf(known).toUpperCase()]));
  const compare = (a: Row, b: Row) => {
    const [nameA = "", nameB = ""] = [keys.get(a), keys.get(b)];
    return (
      Number(Boolean(a.avatar)) - Number(Boolean(b.avatar)) ||
      (nameA < nameB ? -1 : Number(nameA > nameB))
    );
  };
  // Sorts a copy, because `sort` reorders its own array.
  return [...list].sort(compare);
}
