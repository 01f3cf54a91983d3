import { ownUserSlice } from "../../../api/store/slices";
import { DialogFactory, PopupFactory } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import type { DialogBuilder } from "../../../dialogs/DialogBuilder";
import { User } from "../../../model/members";
import type { GenericApiSuccessResponse } from "../../../model/results";
import { tellFailure } from "../../common/tellFailure";

interface State {
  /** True from the press until the member or the server has decided whether the renewal goes on. */
  readonly isStopping: boolean;
}

export interface Renewal {
  /** The dialog that asks whether the member is sure. The answer "ok" stops the renewal. */
  readonly ask: (member: User) => DialogBuilder;
  readonly stop: () => Promise<GenericApiSuccessResponse | null>;
}

/** Stops the renewal of a product or membership. It can't be started here, but by buying it. */
export class RenewalPresenter extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    private readonly renewal: Renewal,
  ) {
    super({ isStopping: false });
  }

  /** The wording of the question depends on the member, such as on their gender. */
  protected override onStart(): void {
    this.onEachShowing(this.navigation, ownUserSlice.ensure);
  }

  readonly turn = (isOn: boolean): void => {
    if (!isOn) {
      this.stop();
    }
  };

  private readonly stop = this.action("stop a renewal", async () => {
    this.change({ isStopping: true });
    try {
      const { action } = await this.renewal.ask(ownUserSlice.last ?? new User()).show();
      if (action !== "ok") {
        return;
      }
      const answer = await this.renewal.stop();
      if (answer?.success === false) {
        this.tellRefusal(answer.reason);
      } else {
        this.navigation.goBack();
      }
    } catch (error) {
      // Members who have left the page are told, too: they will be charged again.
      tellFailure(error);
      throw error;
    } finally {
      this.change({ isStopping: false });
    }
  });

  private tellRefusal(reason: string | null): void {
    if (!reason) {
      tellFailure(null);
    } else if (this.navigation.isFocused()) {
      DialogFactory.createRecurringDisableFailedDialog(reason).show();
    } else {
      PopupFactory.createToastPopup(reason).show();
    }
  }
}
