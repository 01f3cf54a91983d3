import { DialogFactory, LiveMeController } from "../../controllers";
import { Presenter } from "../../core/Presenter";
import { answerTo } from "../../rules/answerTo";
import { changeLiveConsent } from "../common/changeLiveConsent";
import { check } from "../common/check";

const { SOURCE_SETTINGS } = LiveMeController;

interface State {
  /** The switch as the member wants it, until the server has answered; null while no call runs. */
  readonly wish: boolean | null;
}

/** Lets the partner for live video know the member, or takes that back. A dialog asks first. */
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
