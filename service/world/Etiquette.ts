import { refuse } from "../api/refusal";
import { type Account, isAccount, type Member } from "./members";
import { type Draft, isWritten, type Message, noticeKinds, type Side } from "./Threads";
import type { World } from "./World";

/** Somebody who has never answered gets no more than these, unless the writer has premium. */
const MESSAGES_WITHOUT_REPLY = 2;
/** A first message of so few letters is a mere "hi". */
const SHORT_MESSAGE_LETTERS = 12;

/** Decides who may write to whom, and what happens to a first contact. */
export class Etiquette {
  constructor(private readonly world: World) {}

  /** Refuses what the real service refuses before a message is taken. */
  checkCanWrite(me: Account, other: Member): void {
    const { relations, limits, rules, threads } = this.world;
    if (other.isDeleted) {
      refuse(410, "This member has left");
    }
    if (other.isHelpdesk) {
      return;
    }
    if (!relations.canMeet(me, other) || this.isUnwelcome(me, other)) {
      refuse(603, "This member can't be contacted");
    }
    if (limits.isTimedOut(me)) {
      refuse(608, "Not allowed to write now");
    }
    const gate = rules.chatAction(me, other);
    if (gate === "profile.chat.uploadphoto") {
      refuse(415, "A profile photo comes first");
    }
    if (gate !== "profile.chat.default") {
      refuse(608, "Not allowed to write to this member");
    }
    if (threads.isLocked(me, other)) {
      refuse(608, "Premium opens this conversation");
    }
    if (this.awaitsReply(me, other)) {
      refuse(608, "The other member has to answer first");
    }
    if (threads.held(me, other)) {
      refuse(608, "The last message hasn't arrived yet");
    }
  }

  /** The other has to answer before `me` can write more. */
  awaitsReply(me: Account, other: Member): boolean {
    const { limits, relations, threads } = this.world;
    if (other.isHelpdesk || limits.isPremium(me) || threads.hasWritten(other, me)) {
      return false;
    }
    const written = threads.messages(me, other).filter(isWritten).length;
    return written >= MESSAGES_WITHOUT_REPLY && !relations.isMatch(me, other);
  }

  /** How the thread with a new contact begins for `me`. */
  reception(me: Member, from: Member): Partial<Side> {
    const isWelcome = from.isHelpdesk || this.world.relations.of(me, from).vote === "YES";
    if (!isAccount(me) || isWelcome) {
      return {};
    }
    return { hasWall: me.hasContactWall, isFilteredOut: !this.world.discovery.fits(me, from) };
  }

  /** The reply that `me` has prepared for new contacts who say no more than this. */
  preparedReply(me: Member, { from, text, notice }: Message): Draft | null {
    if (!isAccount(me) || from?.isHelpdesk) {
      return null;
    }
    const isShort = notice === 0 && text.length <= SHORT_MESSAGE_LETTERS;
    if (!isShort && notice !== noticeKinds.photoLike) {
      return null;
    }
    const { isEnabled, message } = isShort ? me.replies.hi : me.replies.thanks;
    const kind = isShort ? noticeKinds.hiReply : noticeKinds.thanksReply;
    return isEnabled ? { text: message, notice: kind, options: { message } } : null;
  }

  private isUnwelcome(me: Account, other: Member): boolean {
    const wantsProof = isAccount(other) && other.contactByVerifiedOnly;
    return wantsProof && me.verifiedBy.length === 0 && !this.world.threads.hasWords(me, other);
  }
}
