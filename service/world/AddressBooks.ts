import { contacts } from "../catalogue/contacts";
import type * as Records from "../records";
import type { Account, Member } from "./members";
import type { World } from "./World";

const CONTACTS_KEPT = 2000;

/** Contacts with the same key are the same person. */
const keyOf = ({ email, phoneNumbers, contactId }: Records.Contact): string =>
  (email || phoneNumbers?.[0] || contactId || "").trim().toLowerCase();

/** The people whom members know outside the service, and which of them they have invited. */
export class AddressBooks {
  private readonly books = new Map<Account, Map<string, Records.Contact>>();
  private readonly oldFriends = new Map<Account, Member[]>();
  private lastId = 1000;

  constructor(private readonly world: World) {}

  contacts(me: Account): Records.Contact[] {
    return me.isAlone ? [] : [...this.bookOf(me).values()];
  }

  /** Keeps new contacts; what is known already stays, above all who was invited. */
  add(me: Account, added: Records.Contact[]): void {
    const book = this.bookOf(me);
    for (const each of added) {
      const key = keyOf(each);
      if (key === "" || book.has(key) || book.size >= CONTACTS_KEPT) {
        continue;
      }
      const contactId = each.contactId || String(++this.lastId);
      book.set(key, { ...each, contactId, isAlreadyInvited: false });
    }
  }

  invite(me: Account, invited: Records.Contact[]): void {
    this.add(me, invited);
    const book = this.bookOf(me);
    for (const each of invited) {
      const known = book.get(keyOf(each));
      if (known) {
        known.isAlreadyInvited = true;
      }
    }
  }

  /** Members whom somebody knew before. */
  setFriends(me: Account, friends: Member[]): void {
    this.oldFriends.set(me, friends);
  }

  /** Members whom somebody knew before, and contacts who have become members. */
  friends(me: Account): Member[] {
    const joined = this.contacts(me).flatMap(
      ({ email }) => (email && this.world.accountWithEmail(email)) || [],
    );
    const all = new Set<Member>([...(this.oldFriends.get(me) ?? []), ...joined]);
    return [...all].filter((friend) => friend !== me && this.world.relations.canMeet(me, friend));
  }

  private bookOf(me: Account): Map<string, Records.Contact> {
    const book = this.books.get(me) ?? new Map(contacts.map((each) => [keyOf(each), { ...each }]));
    this.books.set(me, book);
    return book;
  }
}
