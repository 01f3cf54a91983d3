/*
 * Turns a thread into words: the name that is drawn in the row, and the full sentence spoken for
 * it. The sentence starts with that same name, so what is seen and what is heard agree.
 */
import { listed } from "../../../core/texts/isolate";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import type { InboxThread } from "../../../model/inboxes";

export function nameOfThread({ otheruser }: InboxThread): string {
  return otheruser?.isHelpdesk
    ? Translation.get("messages.conversation_header_helpdeskName")
    : listed(otheruser?.firstName, otheruser?.age);
}

/** What a screen reader says for a row: who, what is special, the last message, and when. */
export function describeThread(thread: InboxThread): string {
  const { otheruser, unread, isPending, isFavorite, message, date } = thread;
  const person = otheruser?.isHelpdesk ? null : otheruser;
  // Flags that don't hold leave false, null or undefined here, and the filter drops them along
  // with empty texts. An unread, pending thread without other flags becomes name, unread, pending
  // text, age.
  return [
    nameOfThread(thread),
    unread && Translation.get("messages.FILTER_UNREAD"),
    person?.isOnline && Translation.get("messages.FILTER_ONLINE"),
    person?.ismatch && Translation.get("socialprofile.floatingbutton_match"),
    isFavorite && Translation.get("messages.FILTER_FAVOURITES"),
    isPending
      ? Translation.get("messages.inbox_message_pending")
      : ViewHelper.formatConversationMessage(message ?? ""),
    ViewHelper.ago(date),
  ]
    .filter(Boolean)
    .join(", ");
}
