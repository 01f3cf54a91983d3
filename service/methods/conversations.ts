/*
 * Handles the calls with which a member reads, writes and manages conversations. A thread has no
 * id of its own: the id of the other member stands for it, and `partnerOf` turns it into that
 * member or refuses. The handlers then change the state in `world.threads` and `world.relations`,
 * and build their answers from it. Sending takes a path of its own, with checks that must all pass
 * before anything is counted or stored.
 */
import {
  conversationRecord,
  heldMessageRecord,
  messageRecord,
  sendingRecord,
} from "../answers/conversations";
import { notDone, ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import { refuse, refuseAsBroken } from "../api/refusal";
import type * as Records from "../records";
import type { Account, Member } from "../world/members";
import { productIds } from "../world/Shop";
import type { World } from "../world/World";

const MESSAGE_LETTERS = 5000;
/** Whoever was turned away so often is hidden from a member with a wall for first contacts. */
const DISMISSALS_TO_HIDE = 2;

/** The other member of a thread, whose id is also that of the thread. */
function partnerOf(world: World, me: Account, threadId: number): Member {
  const other = world.member(threadId);
  // A member's own id is refused just like an unknown one, since nobody has a thread with
  // themselves.
  if (!other || other === me) {
    refuse(609, "No such conversation");
  }
  // The helpdesk can be reached whatever the relations say. For everybody else this check keeps
  // hidden members out of each method that goes through here.
  if (!other.isHelpdesk && !world.relations.canMeet(me, other)) {
    refuse(603, "This member can't be contacted");
  }
  return other;
}

/** Takes the thread away from the member, who isn't interested. The other isn't told. */
function dismiss(world: World, me: Account, other: Member): void {
  // The count is read before the deletion and written after it, so it holds whatever the deletion
  // does to this side of the thread.
  const dismissals = world.threads.side(me, other).dismissals + 1;
  world.threads.delete(me, other);
  world.threads.change(me, other, { dismissals });
  // With a wall, the first no gives 1 and only deletes the thread; the second gives 2 and hides
  // the other as well. The count also grows without a wall, so it may already be high when a
  // member turns one on.
  if (me.hasContactWall && dismissals >= DISMISSALS_TO_HIDE) {
    world.relations.setHidden(me, other, true);
  }
}

export const conversationMethods: Methods = {
  "Messages.getConversation": method(
    { threadid: "number", startfrommessageid: "number?" },
    ({ world, me, params }) => {
      const other = partnerOf(world, me, params.threadid);
      return conversationRecord(world, me, other, params.startfrommessageid);
    },
  ),

  "Messages.send": method(
    {
      receiver: "number",
      message: "text",
      premium: "flag?",
      ishelpdeskreply: "flag",
      source: "text?",
    },
    ({ world, me, params }): Records.SendMessageResponse => {
      const other = world.member(params.receiver) ?? refuse(410, "This member has left");
      if (other === me) {
        refuse(609, "No such conversation");
      }
      if (params.ishelpdeskreply !== other.isHelpdesk) {
        refuseAsBroken("ishelpdeskreply doesn't fit the receiver");
      }
      // Trimming comes first, so a message of spaces counts as empty, and spaces at the ends don't
      // count towards the length.
      const text = params.message.trim();
      if (text === "") {
        refuse(400, "The message has no text");
      }
      if (text.length > MESSAGE_LETTERS) {
        refuse(400, "The message is too long");
      }
      // Must come before `useMessage`: a message that is refused here must not use up any of the
      // member's allowance. Messages to the helpdesk don't count towards it at all.
      world.etiquette.checkCanWrite(me, other);
      if (!other.isHelpdesk) {
        world.limits.useMessage(me);
      }
      const message = world.threads.send(me, other, { text });
      world.partners.receive(me, other);
      // Built before the thread may be deleted below, because these records describe the
      // conversation as it stands with the new message in it.
      const answer = {
        success: true,
        message: messageRecord(world, me, other, message),
        delayedMessageData: heldMessageRecord(world, me, other),
        ...sendingRecord(world, me, other),
      };
      // The message said that the member isn't interested: the conversation ends with it.
      if (params.source === "notinterestedinstant") {
        world.threads.delete(me, other);
      }
      return answer;
    },
  ),

  "Messages.markAsRead": method({ threadid: "number" }, ({ world, me, params }) => {
    world.threads.markRead(me, partnerOf(world, me, params.threadid));
    return ok;
  }),

  "Messages.setTypingState": method(
    { threadid: "number", typing: "flag" },
    ({ world, me, params }) => {
      const other = partnerOf(world, me, params.threadid);
      world.chat.tell(other, params.typing ? "TYPING" : "STOPTYPING", me);
      return ok;
    },
  ),

  "Messages.toggleFavorite": method(
    { userid: "number" },
    ({ world, me, params }): Records.ConversationToggleFavouriteResponse => {
      const other = partnerOf(world, me, params.userid);
      const isFavourite = !world.threads.side(me, other).isFavourite;
      world.threads.change(me, other, { isFavourite });
      return { success: true, isFavorite: isFavourite };
    },
  ),

  "Messages.highlightMessage": method(
    { trigger: "text", threadid: "number", messageid: "text" },
    ({ world, me, params }) => {
      const other = partnerOf(world, me, params.threadid);
      const message =
        world.threads
          .messages(me, other)
          .find(({ id, from }) => from === me && String(id) === params.messageid) ??
        refuse(609, "No such message");
      // A repeated call succeeds without charging a second time.
      if (message.isHighlighted) {
        return ok;
      }
      // The callback runs once the price is paid, which may be after a refusal and a purchase on
      // the paywall. So the message is changed in there and not after the call.
      world.shop.charge(me, productIds.highlight, params.messageid, () => {
        message.isHighlighted = true;
        // A message that is still held back is only marked. Delivering it here would show it to
        // the other member too early.
        if (!world.threads.isHeld(message)) {
          world.chat.deliver(other, me, message);
        }
      });
      return ok;
    },
  ),

  "Messages.voteToUnlockConversation": method({ threadid: "number" }, ({ world, me, params }) => {
    const other = partnerOf(world, me, params.threadid);
    if (!world.relations.like(me, other)) {
      return notDone("No likes left today");
    }
    // Comes before the answer, so that what the like has set off is done when the client reads the
    // conversation again.
    world.agenda.catchUp();
    return ok;
  }),

  "Messages.notInterested": method({ threadid: "number" }, ({ world, me, params }) => {
    dismiss(world, me, partnerOf(world, me, params.threadid));
    return ok;
  }),

  "Messages.contactWallReply": method({ threadid: "number" }, ({ world, me, params }) => {
    // Only takes down the wall. The reply itself isn't part of this call.
    world.threads.change(me, partnerOf(world, me, params.threadid), { hasWall: false });
    return ok;
  }),

  "Messages.contactWallNotInterested": method({ threadid: "number" }, ({ world, me, params }) => {
    dismiss(world, me, partnerOf(world, me, params.threadid));
    return ok;
  }),
};
