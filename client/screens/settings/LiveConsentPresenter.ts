import { DialogFactory, LiveMeController } from "../../controllers";
import { Presenter } from "../../core/Presenter";
import { answerTo } from "../../rules/answerTo";
import { changeLiveConsent } from "../common/changeLiveConsent";
import { check } from "../common/check";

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
      await changeLiveConsent(
        wish
          ? LiveMeController.giveConsent(SOURCE_SETTINGS)
          : LiveMeController.removeConsent(true, SOURCE_SETTINGS).then(check),
      );
    } finally {
      this.change({ wish: null });
    }
  });
}
