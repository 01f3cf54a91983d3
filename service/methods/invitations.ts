/*
 * Takes the contacts that a client sends and hands them to the member's address book, either to be
 * kept or to be invited. The sent lists are untyped, so their entries are first cut down to known
 * fields and bounded lengths. Reading ends before the address book is called, so one unreadable
 * contact refuses the whole call and leaves nothing half stored.
 */
import { personRecord } from "../answers/people";
import { ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import { isMap } from "../api/parameters";
import { refuse } from "../api/refusal";
import type * as Records from "../records";

const INVITED_AT_ONCE = 500;
const TEXT_LETTERS = 200;
const PHONE_NUMBERS = 10;

/**
 * Numbers become text, so a phone number sent as 5550100 is kept as "5550100". Other kinds of
 * values turn into empty text and don't refuse the contact.
 */
const text = (value: unknown): string =>
  typeof value === "string" || typeof value === "number"
    ? String(value).slice(0, TEXT_LETTERS)
    : "";

function readContact(sent: unknown): Records.Contact {
  if (!isMap(sent)) {
    refuse(751, "A contact can't be read");
  }
  const phoneNumbers = Array.isArray(sent.phoneNumbers) ? sent.phoneNumbers : [];
  return {
    contactId: text(sent.contactId),
    firstName: text(sent.firstName),
    lastName: text(sent.lastName),
    name: text(sent.name),
    email: text(sent.email),
    phoneNumbers: phoneNumbers.slice(0, PHONE_NUMBERS).map(text),
  };
}

/** Each contact stands in an entry that also tells whether it was ticked. */
const readEntries = (list: unknown[], isTicked: (entry: Record<string, unknown>) => boolean) =>
  list.flatMap((entry) => {
    if (!isMap(entry)) {
      refuse(751, "A contact can't be read");
    }
    // Entries that aren't ticked are dropped before their contact is read, so a broken contact in
    // one of them does no harm.
    return isTicked(entry) ? [readContact(entry.contact)] : [];
  });

export const invitationMethods: Methods = {
  "Invite.getCompleteList": method({}, ({ world, me }) => world.addressBooks.contacts(me)),

  "invite.getFriends": method({}, ({ world, me }) =>
    world.addressBooks.friends(me).map((friend) => personRecord(world, me, friend)),
  ),

  "invite.inviteContacts": method({ contactList: "list" }, ({ world, me, params }) => {
    const invited = readEntries(params.contactList, ({ selected }) => selected === true);
    if (invited.length === 0) {
      refuse(750, "Nobody was chosen");
    }
    // The limit counts ticked contacts, not sent ones: 800 entries with 500 ticked pass, while 501
    // ticked are refused.
    if (invited.length > INVITED_AT_ONCE) {
      refuse(752, "Too many at once");
    }
    world.addressBooks.invite(me, invited);
    return ok;
  }),

  "invite.importList": method({ contactList: "list" }, ({ world, me, params }) => {
    world.addressBooks.add(
      me,
      readEntries(params.contactList, () => true),
    );
    return ok;
  }),

  "invite.importPhoneNumbers": method({ contactList: "list" }, ({ world, me, params }) => {
    // Here the list holds the contacts themselves, without the entry around them that the other
    // two calls expect.
    world.addressBooks.add(me, params.contactList.map(readContact));
    return ok;
  }),
};
