import { UnsentText } from "../../../api/cache/UnsentText";
import { SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import { dismissKeyboard } from "../../../platform/keyboard";
import { check } from "../../common/check";
import { tell } from "../../common/tell";

const LEAST_LETTERS = 30;

interface State {
  readonly message: string;
  /** Stays true once the text is sent: a press on the closing page would send it again. */
  readonly isSending: boolean;
}

/**
 * Sends the member's feedback about the app. A text that isn't sent is there again the next time.
 */
export class YourFeedbackPresenter extends Presenter<State> {
  private readonly unsent: UnsentText;

  constructor(private readonly navigation: Navigation) {
    const unsent = new UnsentText("feedback");
    super({ message: unsent.text, isSending: false });
    this.unsent = unsent;
  }

  readonly type = (message: string): void => {
    this.unsent.text = message;
    this.change({ message });
  };

  readonly send = this.action("send feedback", async () => {
    const { message, isSending } = this.state;
    if (isSending) {
      return;
    }
    if (message.length < LEAST_LETTERS) {
      tell("settings.feedback_too_short", { minimum: LEAST_LETTERS });
      return;
    }
    dismissKeyboard();
    this.change({ isSending: true });
    try {
      check(await SettingsController.sendFeedback("", message));
    } catch (error) {
      this.change({ isSending: false });
      tell("settings.feedback_error");
      throw error;
    }
    // What was typed while the call ran has not been sent, and is kept.
    if (this.state.message === message) {
      this.unsent.text = "";
    }
    this.navigation.goBack();
    tell("settings.feedback_thanks");
  });
}
