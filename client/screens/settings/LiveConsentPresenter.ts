import { ApplicationController, DialogFactory, LiveMeController } from "../../controllers";
import { Presenter } from "../../core/Presenter";
import { answerTo } from "../../rules/answerTo";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";

const { SOURCE_SETTINGS } = LiveMeController;

interface State {
  /** How the member wants it, until the server has answered; null when nothing is on its way. */
  readonly wish: boolean | null;
}

/** Lets the partner for live video know the member, or no longer. Both are asked about first. */
export class LiveConsentPresenter extends Presenter<State> {
  constructor() {
    super({ wish: null });
  }

  readonly turn = this.action("change the consent to live video", async (wish: boolean) => {
    const dialog = wish
      ? DialogFactory.createLiveMeConsentDialog()
      : DialogFactory.createLiveMeConsentConfirmDialog();
    if ((await answerTo(dialog)) === null) {
      return;
    }
    this.change({ wish });
    try {
      if (wish) {
        await LiveMeController.giveConsent(SOURCE_SETTINGS);
      } else {
        check(await LiveMeController.removeConsent(true, SOURCE_SETTINGS));
      }
    } catch (error) {
      // Also to who has left meanwhile: it is about who may know them.
      tellFailure(error);
      // Where only the answer was lost, the server has taken it.
      await ApplicationController.getSettings(true).catch(() => {});
      throw error;
    } finally {
      this.change({ wish: null });
    }
  });
}
