import { Session } from "../api/Session";
import type { DialogBuilder } from "../dialogs/DialogBuilder";

/**
 * Shows a dialog, and answers with the key of the pressed button or null. Fails if the member signs
 * out meanwhile.
 */
export async function answerTo(dialog: DialogBuilder): Promise<string | null> {
  const { action } = await Session.during(() => dialog.show());
  return action;
}
