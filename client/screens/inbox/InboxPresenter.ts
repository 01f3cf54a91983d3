/*
 * Holds which filter is selected and which layer is open over the inbox, and passes a chosen
 * filter on to the list, which loads the conversations itself. The list and the promotion need
 * each other: the list offers the promotion a first page it has loaded, and the promotion gets a
 * function that stores the list's page again.
 */
import { DialogFactory, InboxController } from "../../controllers";
import { MessageBombStatusValue } from "../../core/buyStates";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import { InboxFilter } from "../../model/inboxes";
import { InboxListPresenter } from "./InboxListPresenter";
import { InboxPromo } from "./promos/InboxPromo";

interface State {
  readonly selectedFilter: InboxFilter;
  readonly showSearch: boolean;
  readonly showFilter: boolean;
}

/** The inbox: its list, the choice of a filter, and the search. */
export class InboxPresenter extends Presenter<State> {
  readonly promotion: InboxPromo;
  readonly list: InboxListPresenter;

  constructor(private readonly navigation: Navigation) {
    // The list starts with the same filter on its own. Nothing passes this first value on, so the
    // two must agree.
    super({ selectedFilter: InboxFilter.ALL, showSearch: false, showFilter: false });
    // The list doesn't exist yet, so the function looks it up only when called.
    this.promotion = new InboxPromo(navigation, () => this.list.store());
    this.list = new InboxListPresenter(navigation, this.promotion);
  }

  protected override onStart(): void {
    this.untilEnd(this.list.start());
    // A member who comes back finds the list, not the filter or the search that was open.
    this.whileSeen(this.navigation, () => () => {
      this.change({ showSearch: false, showFilter: false });
    });
  }

  readonly onPressFilterToggle = (): void => this.change({ showFilter: !this.state.showFilter });

  readonly onFilterToggle = (showFilter: boolean, selectedFilter: InboxFilter): void => {
    this.change({ showFilter, selectedFilter });
    // Closing without a choice passes the old filter, which the list ignores, so its rows stay.
    this.list.select(selectedFilter);
  };

  readonly openSearch = (): void => this.change({ showSearch: true, showFilter: false });

  readonly closeSearch = (): void => this.change({ showSearch: false });

  /** Opens the message bomb, or tells the member why they have to wait for the next one. */
  readonly onPressButtonBomb = this.action("open the message bomb", async () => {
    const status = await this.whileHere(InboxController.getMessageBombStatus());
    // Without a status nothing is in the way: no seconds are left and nobody moderates, so the
    // page opens.
    const secondsLeft = status?.messagebombWaitingTimeLeft ?? 0;
    const isModerating = status?.messagebombStatus === MessageBombStatusValue.MODERATING;
    if (!isModerating && secondsLeft <= 0) {
      this.navigation.navigate(Path.PATH_INBOX_MESSAGEBOMB);
      return;
    }
    await this.untilInFront(this.navigation);
    const dialog = isModerating
      ? DialogFactory.createMessageBombPendingModeratingDialog()
      : DialogFactory.createMessageBombWaitingTimeLeftDialog(secondsLeft);
    await dialog.show();
  });
}
