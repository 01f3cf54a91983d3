import { Session } from "../api/Session";
import type { DialogBuilder } from "../dialogs/DialogBuilder";

/** The key of the pressed button, or null. Fails when the member who was asked has signed out. */
export async function answerTo(dialog: DialogBuilder): Promise<string | null> {
  const { action } = await Session.during(() => dialog.show());
  return action;
}
