import { ownUserSlice } from "../../../api/store/slices";
import { DialogFactory, PopupFactory } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import type { DialogBuilder } from "../../../dialogs/DialogBuilder";
import { User } from "../../../model/members";
import type { GenericApiSuccessResponse } from "../../../model/results";
import { tellFailure } from "../../common/tellFailure";

interface State {
  /** From the press on, until it is settled whether the renewal goes on. */
  readonly isStopping: boolean;
}

export interface Renewal {
  /** Asks whether they are sure; the answer "ok" stops it. */
  readonly ask: (member: User) => DialogBuilder;
  readonly stop: () => Promise<GenericApiSuccessResponse | null>;
}

/** Stops what the member pays for again and again. To begin, they buy it. */
export class RenewalPresenter extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    private readonly renewal: Renewal,
  ) {
    super({ isStopping: false });
  }

  /** The question is worded for who they are. */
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
      // Also to who has left meanwhile: they will be charged again.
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
