import { listOf } from "../model/fieldTypes";
import { Contact, ContactSelectable } from "../model/invites";
import { Person } from "../model/members";
import { NativeCallProcessor } from "../model/NativeCallProcessor";
import { GenericApiSuccessResponse } from "../model/results";
import { InviteModule } from "../platform/host";
import { BasePurchaseModule } from "./BasePurchaseModule";
import { InviteCache } from "./cache/InviteCache";
import { mergeContacts } from "./mergeContacts";

/** The member must have allowed it before. */
async function readAddressBook(): Promise<Contact[]> {
  try {
    const contacts = await InviteModule.GetAllLocalContacts();
    return NativeCallProcessor.processResult(listOf(Contact), contacts) ?? [];
  } catch (error) {
    throw NativeCallProcessor.processError(error);
  }
}

/** Brings people from the member's address book to the app. */
export class InviteApiModule extends BasePurchaseModule {
  /** Those who weren't invited yet. */
  static async getContacts(withServer = true): Promise<Contact[]> {
    const contacts = await this.getAllContacts(withServer);
    return contacts.filter(({ isAlreadyInvited }) => !isAlreadyInvited);
  }

  static async getInvitedCount(): Promise<number> {
    const contacts = await this.getAllContacts();
    return contacts.filter(({ isAlreadyInvited }) => isAlreadyInvited).length;
  }

  private static async getAllContacts(withServer = true): Promise<Contact[]> {
    const fromPhone = await readAddressBook();
    const fromServer = withServer ? await this.getServerContacts() : [];
    return mergeContacts(fromServer ?? [], fromPhone);
  }

  private static getServerContacts() {
    return this._call({
      method: "Invite.getCompleteList",
      returns: listOf(Contact),
      cache: InviteCache.serverContacts,
    });
  }

  /** Contacts who are members themselves. */
  static getFriends() {
    return this._call({
      method: "invite.getFriends",
      returns: listOf(Person),
      cache: InviteCache.friends,
    });
  }

  static async inviteContacts(identifiers: readonly string[]) {
    const wanted = new Set<string | null>(identifiers);
    const contacts = await this.getAllContacts();
    return this.invite(contacts.filter(({ identifier }) => wanted.has(identifier)));
  }

  static async inviteAllContacts() {
    return this.invite(await this.getAllContacts());
  }

  private static invite(contacts: Contact[]) {
    const contactList = contacts.map((contact) =>
      Object.assign(new ContactSelectable(), {
        contact: Object.assign(contact, { isAlreadyInvited: true }),
        selected: true,
      }),
    );
    return this._api({
      method: "invite.inviteContacts",
      returns: GenericApiSuccessResponse,
      types: { contactList: listOf(ContactSelectable) },
      params: { contactList },
      onSuccess: async () => {
        await InviteCache.serverContacts.delete();
        await InviteCache.friends.delete();
      },
    });
  }

  /** Tells the server whom the member knows, so that it finds their friends. */
  static importList(contactList: ContactSelectable[]) {
    return this._api({
      method: "invite.importList",
      returns: GenericApiSuccessResponse,
      types: { contactList: listOf(ContactSelectable) },
      params: { contactList },
    });
  }

  static importPhoneNumbers(contactList: Contact[]) {
    return this._api({
      method: "invite.importPhoneNumbers",
      returns: GenericApiSuccessResponse,
      types: { contactList: listOf(Contact) },
      params: { contactList },
    });
  }
}
