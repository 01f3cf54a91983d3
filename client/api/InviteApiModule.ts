/*
 * Combines the phone's address book with the server's list of contacts and sends invitations for
 * them. Both sources are merged on each read, and the mark for an invited contact decides who is
 * offered, counted or left out. The server's list and the friends are cached, so calls that change
 * them on the server delete the matching entries. An invitation to too many people is split until
 * the server accepts the parts.
 */
import { listOf } from "../model/fieldTypes";
import { Contact, ContactSelectable } from "../model/invites";
import { Person } from "../model/members";
import { NativeCallProcessor } from "../model/NativeCallProcessor";
import { GenericApiSuccessResponse } from "../model/results";
import { InviteModule } from "../platform/host";
import { BasePurchaseModule } from "./BasePurchaseModule";
import { InviteCache } from "./cache/InviteCache";
import { mergeContacts } from "./mergeContacts";
import { isRefusedWith } from "./refusals";
import { Session } from "./Session";

/** The member must have given the permission before. */
async function readAddressBook(): Promise<Contact[]> {
  // Covers the conversion as well as the native call, so a failure of either one reaches the
  // caller in the form that processError gives it. An empty result becomes an empty list.
  try {
    const contacts = await InviteModule.GetAllLocalContacts();
    return NativeCallProcessor.processResult(listOf(Contact), contacts) ?? [];
  } catch (error) {
    throw NativeCallProcessor.processError(error);
  }
}

/** Brings people from the member's address book to the app. */
export class InviteApiModule extends BasePurchaseModule {
  /** The contacts who haven't been invited yet. */
  static async getContacts(withServer = true): Promise<Contact[]> {
    const contacts = await this.getAllContacts(withServer);
    return contacts.filter(({ isAlreadyInvited }) => !isAlreadyInvited);
  }

  static async getInvitedCount(): Promise<number> {
    const contacts = await this.getAllContacts();
    return contacts.filter(({ isAlreadyInvited }) => isAlreadyInvited).length;
  }

  private static async getAllContacts(withServer = true): Promise<Contact[]> {
    // The phone is read first: if that fails, the server isn't asked. Without `withServer`, or
    // when the server answers nothing, the phone's contacts are merged with an empty list.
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

  /** Leaves out those whom an earlier call has invited: its answer may have been lost. */
  static async inviteContacts(identifiers: readonly string[]) {
    const wanted = new Set<string | null>(identifiers);
    const contacts = await this.getAllContacts();
    // Compares by identifier, so identifiers that are no longer in the merged list are ignored.
    const chosen = contacts.filter(({ identifier }) => wanted.has(identifier));
    const missing = chosen.filter(({ isAlreadyInvited }) => !isAlreadyInvited);
    // If everybody chosen is invited already, success is reported without a request. If nobody was
    // found, `missing` is empty too, but the call still goes out, so that success isn't claimed
    // for contacts that don't exist.
    return chosen.length > 0 && missing.length === 0
      ? Object.assign(new GenericApiSuccessResponse(), { success: true })
      : this.invite(missing);
  }

  static async inviteAllContacts() {
    return this.invite(await this.getAllContacts());
  }

  /** Makes several calls when the server refuses one for too many contacts. */
  private static async invite(contacts: Contact[]): Promise<GenericApiSuccessResponse | null> {
    try {
      return await this.sendInvitations(contacts);
    } catch (error) {
      // A list of one can't be split further, so its refusal is thrown. This also ends the
      // recursion. Errors of other kinds are never answered with a second attempt.
      if (contacts.length < 2 || !isRefusedWith(error, "ERROR_INVITE_TOOMANYINVITES")) {
        throw error;
      }
      // Rounds up, so five contacts become three and two. Each half may be split again in the same
      // way.
      const half = Math.ceil(contacts.length / 2);
      const answer = await Session.during(() => this.invite(contacts.slice(0, half)));
      // The second half is sent only after the first has succeeded. Otherwise the first answer is
      // returned and the rest stays uninvited.
      return answer?.success ? this.invite(contacts.slice(half)) : answer;
    }
  }

  private static async sendInvitations(contacts: Contact[]) {
    // Deleted before the call, too: if its answer is lost, only the server knows who was invited.
    await Session.during(() => InviteCache.serverContacts.delete());
    // The mark is written into the given contacts themselves, not into copies. Whoever needs to
    // know who was missing must work that out before this point, as inviteContacts does.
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
      // The list is deleted again because it may have been read and stored anew while the call was
      // running.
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
      // New contacts can change who counts as a friend, so the friends are read again next time.
      // The list of invitations stays stored.
      onSuccess: () => InviteCache.friends.delete(),
    });
  }

  static importPhoneNumbers(contactList: Contact[]) {
    return this._api({
      method: "invite.importPhoneNumbers",
      returns: GenericApiSuccessResponse,
      types: { contactList: listOf(Contact) },
      params: { contactList },
      onSuccess: () => InviteCache.friends.delete(),
    });
  }
}
