import { settingsSlice } from "../../api/store/slices";
import { DialogFactory, InviteController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Permissions } from "../../core/Permissions";
import { Presenter } from "../../core/Presenter";
import type { Person } from "../../model/members";
import { InviteListPresenter } from "./InviteListPresenter";
import { sortContacts } from "./sortContacts";

type PermissionStatus = Awaited<ReturnType<typeof InviteController.getPermissionState>>;

interface State {
  /** Whether the address book may be read; null until it is known. */
  readonly permission: PermissionStatus | null;
  /** Contacts who are members themselves; null until they are loaded. */
  readonly friends: readonly Person[] | null;
  readonly invitedCount: number | null;
  readonly hasFailed: boolean;
}

/** Finds the member's friends, with their permission. */
export class FriendsPresenter extends Presenter<State> {
  readonly list = new InviteListPresenter((isInvited) => {
    if (isInvited) {
      this.navigation.goBack();
    }
  });

  constructor(private readonly navigation: Navigation) {
    super({ permission: null, friends: null, invitedCount: null, hasFailed: false });
  }

  protected override onStart(): void {
    this.untilEnd(this.list.start());
    this.onEachShowing(this.navigation, this.load);
  }

  /**
   * Runs at each showing: the member may have granted the permission in the system's settings. The
   * lists that are shown stay until the new ones have loaded.
   */
  readonly load = this.action("load the member's friends", async () => {
    this.change({ hasFailed: false });
    settingsSlice.ensure();
    try {
      const known = this.loadFriends();
      await Promise.all([known, this.loadContacts(known)]);
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });

  private async loadFriends(): Promise<void> {
    this.change({ friends: sortContacts((await InviteController.getFriends()) ?? []) });
  }

  /** `known` ends when the friends whom the server knows already have loaded. */
  private async loadContacts(known: Promise<void>): Promise<void> {
    const { permission: before } = this.state;
    const permission = await InviteController.getPermissionState();
    if (permission === Permissions.STATUS_AUTHORIZED) {
      await Promise.all([
        this.list.load(),
        InviteController.getInvitedCount().then((invitedCount) => this.change({ invitedCount })),
      ]);
      if (before !== null && before !== permission) {
        // The address book was opened just now, and the server finds more friends by it. The list
        // waits for them: coming later, they would move the rows below.
        await Promise.all([known, this.list.sent]);
        await this.loadFriends();
      }
    }
    this.change({ permission });
  }

  readonly findOut = this.action("ask for the address book", async () => {
    // On Android only this answer tells that the system doesn't let the app ask any more.
    const answer = await Permissions.request(Permissions.PERMISSION_CONTACTS);
    if (answer === Permissions.STATUS_AUTHORIZED) {
      await this.load();
    } else if (answer === Permissions.STATUS_PERMANENTLY_DENIED) {
      const { action } = await DialogFactory.createFailedContactsPermissionsDialog().show();
      if (action) {
        await Permissions.openSettings();
      }
    }
  });

  readonly findOthers = (): void => this.navigation.navigate(Path.PATH_GAME);
}
