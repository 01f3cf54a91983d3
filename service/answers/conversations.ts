import type * as Records from "../records";
import { type Message, noticeKinds } from "../world/Threads";
import type { Account, Member } from "../world/types";
import type { World } from "../world/World";
import { personRecord } from "./people";

/** One item of the thread with `other`, as `me` gets it in answers. */
export function messageRecord(
  world: World,
  me: Account,
  other: Member,
  message: Message,
): Records.ConversationMessage {
  const isExpired = world.relations.match(me, other)?.isExpired ?? false;
  return {
    messageId: String(message.id),
    date: String(message.at),
    message: message.text,
    // Each of the two gets a match notice from the other.
    fromId: (message.from ?? other).id,
    toId: (message.to ?? me).id,
    threadId: other.id,
    type: message.type,
    notificationType: message.notice,
    options: message.notice === noticeKinds.match ? { expired: isExpired } : message.options,
    isPremium: message.isHighlighted,
    isPending: world.threads.isHeld(message),
  };
}

/** The thread as a row of the inbox; null when there is nothing to show. */
export function inboxThreadRecord(
  world: World,
  me: Account,
  other: Member,
): Records.InboxThread | null {
  const last = world.threads.last(me, other);
  if (!last) return null;
  return {
    // The inbox knows only this type, also for a thread that ends with a notice.
    type: "MESSAGE",
    threadid: other.id,
    date: String(last.at),
    message: last.text,
    unread: world.threads.unread(me, other) > 0,
    replied: world.threads.hasWritten(me, other),
    premium: last.isHighlighted,
    isPending: world.threads.isHeld(last),
    isFavorite: world.threads.side(me, other).isFavourite,
    notificationType: last.notice,
    otheruser: personRecord(world, me, other),
  };
}
