import type { UnsentText } from "../../api/cache/UnsentText";
import { Session } from "../../api/Session";
import type { Navigation } from "../../core/Navigation";
import type { DialogBuilder } from "../../dialogs/DialogBuilder";
import { PopupFactory } from "../../dialogs/PopupFactory";

interface Writing {
  readonly dialog: DialogBuilder;
  readonly unsent: UnsentText;
  /** Answers why the text could not be sent, or null once it is. */
  readonly send: (text: string) => Promise<string | null>;
  readonly page: Navigation;
  /** Ends once the member is on the page with free hands. */
  readonly untilInFront: () => Promise<void>;
}

/**
 * Ends when what the member writes in the dialog is sent or given up, and answers whether it was sent. What
 * can't be sent stands there again with the reason, since a notice would lie behind the dialog and the
 * keyboard. What the app ended with stands there the next time.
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
    // The dialog would stand above the log-in, for whoever comes next.
    session.check();
    if (reason === null) {
      unsent.text = "";
      return action !== null;
    }
    if (!page.isFocused()) {
      PopupFactory.createToastPopup(reason).show();
    }
    await untilInFront();
    session.check();
    // What could not be sent is given up with the button alone, not with a tap beside it.
    dialog.setMessage(reason).setCancelable(false);
  }
}
