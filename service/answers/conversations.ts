import type * as Records from "../records";
import type { Attachment } from "../world/Attachments";
import type { Account, Member } from "../world/members";
import { Questions } from "../world/Questions";
import { type Message, noticeKinds } from "../world/Threads";
import type { World } from "../world/World";
import { textOf } from "./notices";
import { personRecord } from "./people";
import { avatarUrl } from "./photos";

/** A shared photo or video as it stands in the conversation; its file comes only on request. */
export function attachmentRecord(world: World, attachment: Attachment): Records.Clip {
  const { id, kind, from, thumbnail, caption, isExpiring, timesSeen } = attachment;
  // A photo that can be seen only once must not be seen in its preview.
  const preview = isExpiring ? null : thumbnail;
  return {
    type: kind,
    attachmentId: String(id),
    fromId: String(from.id),
    expiring: isExpiring,
    playCount: timesSeen,
    reachedPlayLimit: world.attachments.isUsedUp(attachment),
    thumbUrl: preview ? world.pictures.smallerUrl("small", preview) : avatarUrl(world, from, true),
    message: caption,
  };
}

/** The `options` of a message, which differ by its kind, as things stand now. */
function optionsRecord(
  world: World,
  me: Member,
  other: Member,
  message: Message,
): Record<string, unknown> {
  const { notice, options, to } = message;
  if (notice === noticeKinds.match) {
    return { ...options, expired: world.relations.match(me, other)?.isExpired ?? false };
  }
  const attachment = notice === noticeKinds.clip && world.attachments.withId(options.attachmentId);
  if (attachment) {
    return { type: attachment.kind, attachment: attachmentRecord(world, attachment) };
  }
  if (!("photoID" in options)) {
    return options;
  }
  const photo = to?.photos.find(({ id }) => id === Number(options.photoID));
  return to && photo
    ? {
        ...options,
        isDeleted: false,
        photoUrlMedium: world.photoAddresses.of(photo, to, me, "small"),
      }
    : { ...options, isDeleted: true };
}

/** One item of the thread with `other`, as `me` gets it in answers. */
export function messageRecord(
  world: World,
  me: Member,
  other: Member,
  message: Message,
): Records.ConversationMessage {
  return {
    messageId: String(message.id),
    date: String(message.at),
    message: textOf(me, message),
    // The notice of a match is from nobody: each of the two sees it as coming from the other.
    fromId: (message.from ?? other).id,
    toId: (message.to ?? me).id,
    threadId: other.id,
    type: message.type,
    notificationType: message.notice,
    options: optionsRecord(world, me, other, message),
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
  if (!last) {
    return null;
  }
  return {
    // The inbox knows only this type, also for a thread that ends with a notice.
    type: "MESSAGE",
    threadid: other.id,
    date: String(last.at),
    message: textOf(me, last),
    unread: world.threads.unread(me, other) > 0,
    replied: world.threads.isAnswered(me, other),
    premium: last.isHighlighted,
    isPending: world.threads.isHeld(last),
    isFavorite: world.threads.side(me, other).isFavourite,
    notificationType: last.notice,
    otheruser: personRecord(world, me, other),
  };
}

/**
 * The message that is held back until a like, premium or its time releases it; `locked` false =
 * there is none.
 */
export function heldMessageRecord(
  world: World,
  me: Account,
  other: Member,
): Records.ConversationDelayedMessage {
  const held = world.threads.held(me, other);
  if (!held) {
    return { locked: false };
  }
  return {
    locked: true,
    time: String(held.heldUntil),
    isReply: world.threads.hasWritten(other, me),
    unlockWithLike: true,
  };
}

/** Tells what may be sent next in a conversation, the same in every answer about it. */
export function sendingRecord(world: World, me: Account, other: Member) {
  const { limits, etiquette, attachments } = world;
  const clipsEnabled = attachments.canShare(me, other) && !other.isHelpdesk;
  return {
    messageLimitReached:
      !other.isHelpdesk && (!limits.canWrite(me) || etiquette.awaitsReply(me, other)),
    clipsEnabled,
    clipsOnboarding: clipsEnabled && !attachments.isIntroduced(me),
  };
}

/** The messages that a stranger has sent before the member decides about them, in one piece. */
function wallRecord(world: World, me: Account, other: Member): Records.ConversationContactWall {
  const messages = world.threads.messages(me, other).filter(({ from }) => from === other);
  const written = messages.filter(({ type }) => type !== "NOTIFICATION");
  const last = messages.at(-1);
  return {
    type: written.length > 0 ? "MESSAGE" : "NOTIFICATION",
    messagesCombined: written.map(({ text }) => text).join("\n"),
    lastMessageTime: String(last?.at ?? 0),
    ...(last && written.length === 0
      ? { notification: messageRecord(world, me, other, last) }
      : {}),
  };
}

/** Something to talk about: an answer that the two share. */
function icebreakerRecord(me: Account, other: Member): Records.ConversationIcebreaker | null {
  const shared = Questions.common(me, other).find(({ id }) => {
    const theirs = other.answers.get(id);
    return theirs && !theirs.isPrivate && theirs.answer === me.answers.get(id)?.answer;
  });
  const answer = shared?.answers[(me.answers.get(shared.id)?.answer ?? 0) - 1];
  if (!shared || !answer) {
    return null;
  }
  return {
    header: "You have something in common",
    subheader: `${shared.text} Both of you say: <b>${answer}</b>`,
  };
}

/** A conversation as it opens, or one older page of it. */
export function conversationRecord(
  world: World,
  me: Account,
  other: Member,
  before: number | null,
): Records.Conversation {
  const { threads } = world;
  const { isFavourite, isArchived, hasWall } = threads.side(me, other);
  const messages = threads.page(me, other, before);
  const isInvitation = messages.at(-1)?.notice === noticeKinds.invitation;
  const isOpening = messages.length === 0 || isInvitation;
  const icebreaker = isOpening ? icebreakerRecord(me, other) : null;
  const held = heldMessageRecord(world, me, other);
  return {
    messages: messages.map((message) => messageRecord(world, me, other, message)),
    myUnread: threads.unread(me, other),
    otherUnread: threads.unseen(me, other),
    otherUser: personRecord(world, me, other),
    isFavorite: isFavourite,
    isArchived,
    ...sendingRecord(world, me, other),
    ...(held.locked ? { delayedMessageData: held } : {}),
    ...(hasWall ? { contactWall: wallRecord(world, me, other) } : {}),
    ...(icebreaker ? { icebreakerData: { ...icebreaker, pushToChat: isInvitation } } : {}),
  };
}
