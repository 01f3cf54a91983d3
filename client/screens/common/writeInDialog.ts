import type { UnsentText } from "../../api/cache/UnsentText";
import { Session } from "../../api/Session";
import type { Navigation } from "../../core/Navigation";
import type { DialogBuilder } from "../../dialogs/DialogBuilder";
import { PopupFactory } from "../../dialogs/PopupFactory";

interface Writing {
  readonly dialog: DialogBuilder;
  readonly unsent: UnsentText;
  /** Sends the text. Answers null, or the reason why it could not be sent. */
  readonly send: (text: string) => Promise<string | null>;
  readonly page: Navigation;
  /** Waits until the member is on the page and doesn't type. */
  readonly untilInFront: () => Promise<void>;
}

/**
 * Lets the member write in a dialog until the text is sent or given up, and answers whether it was
 * sent. A text that can't be sent stands in the dialog again, with the reason: a notice would lie
 * behind the dialog and the keyboard. If the app ends before, the text is there the next time.
 */
export async function writeInDialog({
  dialog,
  unsent,
  send,
  page,
  untilInFront,
}: Writing): Promise<boolean> {
  const session = await Session.now();
  dialog.setCancelable(unsent.text === "").onWrite((text) => {
    unsent.text = text;
  });
  for (;;) {
    const { action, input } = await dialog.show();
    session.check();
    const reason = action === null ? null : await send(String(input ?? ""));
    if (reason === null) {
      unsent.text = "";
    }
    // After a sign-out the dialog would open again above the log-in, for whoever comes next.
    session.check();
    if (reason === null) {
      return action !== null;
    }
    if (!page.isFocused()) {
      PopupFactory.createToastPopup(reason).show();
    }
    await untilInFront();
    session.check();
    // From now on only the button gives the text up, not a tap beside the dialog.
    dialog.setMessage(reason).setCancelable(false);
  }
}
