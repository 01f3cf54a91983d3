import type { Account, Member } from "./members";
import type { World } from "./World";

const DAY_SECONDS = 86_400;

/** Counts what a member may still do today. Premium lifts the limits. */
export class Limits {
  constructor(private readonly world: World) {}

  isPremium(member: Member): boolean {
    return member.premiumUntil > this.world.clock.now() || this.isVip(member);
  }

  isVip(member: Member): boolean {
    return member.vipUntil > this.world.clock.now();
  }

  canLike(me: Account): boolean {
    return this.isPremium(me) || this.today(me).likes < me.likeLimit;
  }

  useLike(me: Account): boolean {
    if (!this.canLike(me)) {
      return false;
    }
    this.today(me).likes++;
    return true;
  }

  canWrite(me: Account): boolean {
    return this.isPremium(me) || this.today(me).messages < me.messageLimit;
  }

  /** Counts a message or a comment; false when none is left today. */
  useMessage(me: Account): boolean {
    if (!this.canWrite(me)) {
      return false;
    }
    this.today(me).messages++;
    return true;
  }

  /** Whether the moderators keep the member from writing now. */
  isTimedOut(me: Account): boolean {
    if (!me.timeout) {
      return false;
    }
    const { type, until } = me.timeout;
    return type === "permanent" || (type === "block" && until > this.world.clock.now());
  }

  private today(me: Account): Account["usedToday"] {
    const day = Math.floor(this.world.clock.now() / DAY_SECONDS);
    if (me.usedToday.day !== day) {
      me.usedToday = { day, likes: 0, messages: 0 };
    }
    return me.usedToday;
  }
}
