import { settingsSlice } from "../../api/store/slices";
import { InviteController, SplashController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import { tell } from "../common/tell";
import { tellFailure } from "../common/tellFailure";
import { InviteListPresenter } from "./InviteListPresenter";

interface State {
  readonly isReading: boolean;
  /** The member has gone on, and the start page is about to open. */
  readonly hasLeft: boolean;
}

/**
 * Offers to find friends to a member who has just logged in. Every way out leads to the start page.
 */
export class InviteSplashPresenter extends Presenter<State> {
  readonly list = new InviteListPresenter(() => this.leave());

  constructor(private readonly navigation: Navigation) {
    super({ isReading: false, hasLeft: false });
  }

  protected override onStart(): void {
    this.untilEnd(this.list.start());
    this.onEachShowing(this.navigation, () => this.change({ hasLeft: false }));
    this.untilEnd(EventHandler.addBackAndroidListener(this.onBack));
  }

  private readonly onBack = (): boolean => {
    const isMine = this.navigation.isFocused() && this.list.state.contacts === null;
    if (isMine) {
      this.leave();
    }
    return isMine;
  };

  readonly findOut = this.action("find friends after the log-in", async () => {
    this.change({ isReading: true });
    try {
      await this.read();
    } catch (error) {
      console.error("Could not read the contacts", error);
      tellFailure(error);
    }
    this.change({ isReading: false });
  });

  private async read(): Promise<void> {
    const isAllowed = await this.whileHere(InviteController.requestPermissions());
    if (isAllowed) {
      // The settings decide on the wording of the list.
      const settings = settingsSlice.last ? null : settingsSlice.load();
      await this.whileHere(Promise.all([this.list.load(), settings]));
      if (settingsSlice.error) {
        throw settingsSlice.error;
      }
    }
    if (this.state.hasLeft || this.list.state.contacts?.length) {
      return;
    }
    tell(isAllowed ? "invite.splash_contactlist_empty" : "invite.permission_denied");
    await this.leave();
  }

  readonly leave = this.action("leave the search for friends", async () => {
    this.change({ hasLeft: true });
    try {
      this.navigation.navigate(await SplashController.getStartPage());
    } finally {
      // The server may name this very page again, or one that this build can't open.
      if (this.navigation.isFocused()) {
        this.navigation.navigate(Path.PATH_GAME);
      }
    }
  });
}
