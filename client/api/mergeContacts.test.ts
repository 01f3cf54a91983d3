/*
 * Checks how contacts of the server and the phone are paired by one identifier, which side wins
 * for each field, and in what order they come out.
 */
import { Contact } from "../model/invites";
import { mergeContacts } from "./mergeContacts";

const contact = (fields: object) => Contact.fromJson(fields);

test("a contact that both sides know has the phone's name and the server's data", () => {
  const merged = mergeContacts(
    [
      contact({
        contactId: "s1",
        name: "Old name",
        email: "ann@b.example",
        isAlreadyInvited: true,
      }),
      contact({ contactId: "s2", name: "Only there", phoneNumbers: ["1"] }),
    ],
    [
      contact({ contactId: "p1", name: "Ben", email: "", phoneNumbers: ["2", "1"] }),
      contact({ contactId: "p2", name: "Ann", email: "ann@b.example", phoneNumbers: ["1"] }),
      contact({ contactId: "p3", name: "Without an address", phoneNumbers: [] }),
    ],
  );
  const seen = merged.map(({ identifier, contactId, name, isAlreadyInvited }) => [
    identifier,
    contactId,
    name,
    isAlreadyInvited,
  ]);
  // Ann's email goes before her number, so she joins `s1` and keeps its first place. Ben's empty
  // email is passed over for "2"; his second number, "1", doesn't pair him with `s2`.
  expect(seen).toEqual([
    ["ann@b.example", "s1", "Ann", true],
    ["1", "s2", "Only there", null],
    ["2", "p1", "Ben", null],
    ["p3", "p3", "Without an address", null],
  ]);
});
