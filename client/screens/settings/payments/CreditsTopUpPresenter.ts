import { SettingsController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import { check } from "../../common/check";
import { tellFailure } from "../../common/tellFailure";

interface State {
  /** How the member wants it, until the server has answered; null when nothing is on its way. */
  readonly wish: boolean | null;
}

/** Has credits bought whenever the member runs out of them, or no longer. */
export class CreditsTopUpPresenter extends Presenter<State> {
  constructor() {
    super({ wish: null });
  }

  /** One at a time: overtaking each other, two would leave a card that is charged beside a switch that is off. */
  readonly turn = this.action("change the automatic top-up", async (wish: boolean) => {
    this.change({ wish });
    try {
      check(
        await (wish
          ? SettingsController.enableCreditsTopup()
          : SettingsController.stopCreditsTopup()),
      );
    } catch (error) {
      // Also to who has left meanwhile: it is about their money.
      tellFailure(error);
      throw error;
    } finally {
      this.change({ wish: null });
    }
  });
}
