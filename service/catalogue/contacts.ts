/*
 * Builds a fixed list of contacts, with name, e-mail address and phone number derived from a few
 * arguments.
 */
import type * as Records from "../records";

/**
 * Spaces are dropped from the address, so "de Wit" becomes `dewit` there; a repeated `contactId`
 * would repeat the phone number too.
 */
const contact = (
  contactId: string,
  firstName: string,
  lastName: string,
  isAlreadyInvited = false,
): Records.Contact => ({
  contactId,
  firstName,
  lastName,
  name: `${firstName} ${lastName}`,
  email: `${firstName}.${lastName}@post.example`.toLowerCase().replaceAll(" ", ""),
  phoneNumbers: [`+31 6 5550 0${contactId}`],
  isAlreadyInvited,
});

/** People whom every demo account knows outside the service. */
export const contacts: Records.Contact[] = [
  contact("101", "Anna", "Berg"),
  contact("102", "Joris", "Visser"),
  contact("103", "Marta", "Silva"),
  contact("104", "Pim", "de Wit"),
  contact("105", "Selma", "Yilmaz", true),
  contact("106", "Toby", "Hart", true),
];
