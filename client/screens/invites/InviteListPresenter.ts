import { isRefusedWith } from "../../api/refusals";
import { settingsSlice } from "../../api/store/slices";
import { InviteController } from "../../controllers";
import { Presenter } from "../../core/Presenter";
import type { Contact } from "../../model/invites";
import { check } from "../common/check";
import { tell } from "../common/tell";
import { tellFailure } from "../common/tellFailure";
import { sortContacts } from "./sortContacts";

/** How many contacts are shown before the member asks for the others. */
const SHOWN_AT_FIRST = 3;

interface State {
  /** The contacts who haven't been invited yet; null until the address book has been read. */
  readonly contacts: readonly Contact[] | null;
  /** The ids of contacts who get no invitation. All others do, also those who aren't shown. */
  readonly unticked: ReadonlySet<string>;
  readonly showsAll: boolean;
  readonly isInviting: boolean;
}

const idOf = ({ identifier }: Contact): string => identifier ?? "";

/** The contacts in the member's address book, and which of them are to be invited. */
export class InviteListPresenter extends Presenter<State> {
  /** Ends when the server has the address book, by which it finds the member's friends. */
  sent: Promise<unknown> = Promise.resolve();

  /** `onInvited` is called after each attempt, with whether it has worked. */
  constructor(private readonly onInvited: (isInvited: boolean) => void) {
    super({ contacts: null, unticked: new Set(), showsAll: false, isInviting: false });
  }

  /** Reads the address book. Contacts that were unticked before stay so. */
  async load(): Promise<void> {
    const contacts = await InviteController.getContacts();
    if (contacts.length > 0) {
      this.sent = InviteController.importList(contacts).catch((error) => {
        console.error("Could not tell the server whom the member knows", error);
      });
    }
    this.change({ contacts: sortContacts(contacts) });
  }

  get shown(): readonly Contact[] {
    const contacts = this.state.contacts ?? [];
    return this.state.showsAll ? contacts : contacts.slice(0, SHOWN_AT_FIRST);
  }

  get hidden(): readonly Contact[] {
    return (this.state.contacts ?? []).slice(this.shown.length);
  }

  get ticked(): readonly Contact[] {
    return (this.state.contacts ?? []).filter(this.isTicked);
  }

  readonly isTicked = (contact: Contact): boolean => !this.state.unticked.has(idOf(contact));

  readonly tick = (contacts: readonly Contact[], isOn: boolean): void => {
    const unticked = new Set(this.state.unticked);
    for (const contact of contacts) {
      if (isOn) {
        unticked.delete(idOf(contact));
      } else {
        unticked.add(idOf(contact));
      }
    }
    this.change({ unticked });
  };

  readonly showAll = (): void => this.change({ showsAll: true });

  readonly invite = this.action("invite contacts", async () => {
    const identifiers = this.ticked.map(idOf);
    this.change({ isInviting: true });
    const isInvited = await this.whileHere(this.send(identifiers));
    this.change({ isInviting: false });
    this.onInvited(isInvited);
  });

  private async send(identifiers: readonly string[]): Promise<boolean> {
    try {
      check(await InviteController.inviteContacts(identifiers));
      const done = settingsSlice.last?.isSensitiveCountry ? "invited" : "connected";
      tell(`invite.list_action_${done}`, { amount: identifiers.length });
      return true;
    } catch (error) {
      console.error("Could not invite contacts", error);
      if (isRefusedWith(error, "ERROR_INVITE_EMPTYLIST")) {
        tell("invite.list_error_empty");
      } else {
        tellFailure(error);
      }
      return false;
    }
  }
}
