import { InviteApiModule } from "../api/InviteApiModule";
import { Permissions } from "../core/Permissions";
import { type Contact, ContactSelectable } from "../model/invites";
import { succeeded } from "./succeeded";

/** Finds the member's friends and brings others from their address book. */
export class InviteController {
  /** The contacts who haven't been invited yet. */
  static getContacts(): Promise<Contact[]> {
    return InviteApiModule.getContacts();
  }

  /** Tells the server whom the member knows, so that it finds their friends. */
  static importList(contacts: readonly Contact[]): Promise<boolean> {
    const list = contacts.map((contact) => Object.assign(new ContactSelectable(), { contact }));
    return succeeded(InviteApiModule.importList(list));
  }

  static getFriends() {
    return InviteApiModule.getFriends();
  }

  static inviteContacts(identifiers: readonly string[]): Promise<boolean> {
    return succeeded(InviteApiModule.inviteContacts(identifiers));
  }

  static getInvitedCount(): Promise<number> {
    return InviteApiModule.getInvitedCount();
  }

  static getPermissionState() {
    return Permissions.check(Permissions.PERMISSION_CONTACTS);
  }

  static async requestPermissions(): Promise<boolean> {
    const status = await Permissions.request(Permissions.PERMISSION_CONTACTS);
    return status === Permissions.STATUS_AUTHORIZED;
  }
}
