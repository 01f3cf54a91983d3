import { GoneOnError } from "../../core/notePress";
import { Translation } from "../../core/texts/Translation";
import { PopupFactory } from "../../dialogs/PopupFactory";
import { isConnectionFailure } from "../../model/isConnectionFailure";
import { SessionEndedError } from "../../model/SessionEndedError";

/** Why something has not worked, in the member's own language. */
export const reasonOf = (error: unknown): string =>
  Translation.get(
    isConnectionFailure(error) ? "shared.no_internet_connection" : "paywall.dialog_error_title",
  );

/**
 * Tells the member that what they wanted has not worked. Two errors are no failures: the member has
 * signed out, or has gone on to another page before they could be asked something.
 */
export function tellFailure(error: unknown, reason = reasonOf(error)): void {
  if (error instanceof SessionEndedError || error instanceof GoneOnError) {
    return;
  }
  PopupFactory.createToastPopup(reason).show();
}
