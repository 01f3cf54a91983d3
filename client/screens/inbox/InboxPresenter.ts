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

/** The inbox with what opens over its list. */
export class InboxPresenter extends Presenter<State> {
  readonly promotion: InboxPromo;
  readonly list: InboxListPresenter;

  constructor(private readonly navigation: Navigation) {
    super({ selectedFilter: InboxFilter.ALL, showSearch: false, showFilter: false });
    this.promotion = new InboxPromo(navigation, () => this.list.store());
    this.list = new InboxListPresenter(navigation, this.promotion);
  }

  protected override onStart(): void {
    this.untilEnd(this.list.start());
    // Whoever comes back finds the list.
    this.whileSeen(this.navigation, () => () => {
      this.change({ showSearch: false, showFilter: false });
    });
  }

  readonly onPressFilterToggle = (): void => this.change({ showFilter: !this.state.showFilter });

  readonly onFilterToggle = (showFilter: boolean, selectedFilter: InboxFilter): void => {
    this.change({ showFilter, selectedFilter });
    this.list.select(selectedFilter);
  };

  readonly openSearch = (): void => this.change({ showSearch: true, showFilter: false });

  readonly closeSearch = (): void => this.change({ showSearch: false });

  /** Whoever has to wait for the next message bomb is told why. */
  readonly onPressButtonBomb = this.action("open the message bomb", async () => {
    const status = await this.whileHere(InboxController.getMessageBombStatus());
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
