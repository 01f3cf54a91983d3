import type { Contact } from "../model/invites";

const identifierOf = ({ email, phoneNumbers, contactId }: Contact) =>
  email || phoneNumbers?.[0] || contactId;

/**
 * One list of what the server and the phone know. Of a contact on both sides the phone has the
 * present name and picture, the server whether they were invited.
 */
export function mergeContacts(
  fromServer: readonly Contact[],
  fromPhone: readonly Contact[],
): Contact[] {
  const merged = new Map<string | null, Contact>();
  for (const contact of fromServer) {
    const identifier = identifierOf(contact);
    merged.set(identifier, Object.assign(contact.clone(), { identifier }));
  }
  for (const contact of fromPhone) {
    const identifier = identifierOf(contact);
    const { isAlreadyInvited, contactId } = merged.get(identifier) ?? contact;
    merged.set(
      identifier,
      Object.assign(contact.clone(), { identifier, isAlreadyInvited, contactId }),
    );
  }
  return [...merged.values()];
}
