import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { listOf, type ValueOf } from "./fieldTypes";

export const InviteType = enumeration("InviteType", [
  "WHATSAPP",
  "MESSENGER",
  "VIBER",
  "WECHAT",
  "QQ",
  "LINE",
  "ZALO",
  "BBM",
  "SMS",
  "MAIL",
  "OTHER",
  "MANUAL",
]);
export type InviteType = ValueOf<typeof InviteType>;

export class InviteConfig extends record("InviteConfig", () => ({
  success: Boolean,
  url: String,
  toEmail: String,
  bccEmail: String,
  subject: String,
  message: String,
})) {}

/** From the address book of the phone or from the server. */
export class Contact extends record("Contact", () => ({
  /** Set on the device: the same for a contact of the phone and for that of the server. */
  identifier: String,
  contactId: String,
  firstName: String,
  lastName: String,
  middleName: String,
  name: String,
  email: String,
  emailAddresses: listOf(String),
  phoneNumbers: listOf(String),
  avatar: String,
  isAlreadyInvited: Boolean,
})) {}

export class ContactSelectable extends record("ContactSelectable", () => ({
  contact: Contact,
  selected: Boolean,
})) {}
