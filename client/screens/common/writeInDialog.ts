import type { UnsentText } from "../../api/cache/UnsentText";
import { Session } from "../../api/Session";
import type { DialogBuilder } from "../../dialogs/DialogBuilder";

/**
 * Ends when what the member writes in the dialog is sent or given up, and answers whether it was sent. What
 * can't be sent stands there again, and what the app ended with the next time.
 */
export async function writeInDialog(
  dialog: DialogBuilder,
  unsent: UnsentText,
  send: (text: string) => Promise<boolean>,
): Promise<boolean> {
  const session = await Session.now();
  dialog.setCancelable(unsent.text === "").onWrite((text) => {
    unsent.text = text;
  });
  for (;;) {
    const { action, input } = await dialog.show();
    session.check();
    const isSent = action !== null && (await send(String(input ?? "")));
    // The dialog would stand above the log-in, for whoever comes next.
    session.check();
    if (isSent || action === null) {
      unsent.text = "";
      return isSent;
    }
    // What could not be sent is given up with the button alone, not with a tap beside it.
    dialog.setCancelable(false);
  }
}
