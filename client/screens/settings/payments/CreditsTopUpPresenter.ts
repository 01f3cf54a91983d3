import { SettingsController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import { check } from "../../common/check";
import { tellFailure } from "../../common/tellFailure";

interface State {
  /** The switch as the member wants it, until the server has answered; null while no call runs. */
  readonly wish: boolean | null;
}

/** Turns the automatic top-up on and off: it buys credits whenever the member runs out of them. */
export class CreditsTopUpPresenter extends Presenter<State> {
  constructor() {
    super({ wish: null });
  }

  /**
   * One call at a time: if one overtook another, the switch could be off while credits are bought.
   */
  readonly turn = this.action("change the automatic top-up", async (wish: boolean) => {
    this.change({ wish });
    try {
      check(
        await (wish
          ? SettingsController.enableCreditsTopup()
          : SettingsController.stopCreditsTopup()),
      );
    } catch (error) {
      // Members who have left the page are told, too: this is about their money.
      tellFailure(error);
      throw error;
    } finally {
      this.change({ wish: null });
    }
  });
}
