import { refuse } from "../api/refusal";
import { bombTexts } from "../catalogue/talk";
import { type Account, isAccount } from "./members";
import { Random } from "./Random";
import { noticeKinds } from "./Threads";
import type { World } from "./World";

const SHORTEST_TEXT = 15;
const LONGEST_TEXT = 140;
/** Moderators read what a member wrote; the suggested texts need no check. */
const CHECK_SECONDS = 60;
const TARGET_SECONDS = 20;
const PAUSE_SECONDS = 12 * 3600;
const ANSWERS = 3;

interface Bomb {
  text: string;
  sentAt: number;
  checkedAt: number;
  explodesAt: number;
}

/** One message to many: it is checked, finds its readers, and some of them answer. */
export class MessageBombs {
  private readonly bombs = new Map<Account, Bomb>();

  constructor(private readonly world: World) {}

  /** The stage of the last bomb; null = there was none. */
  stage(me: Account): "MODERATING" | "TARGETTING" | "EXPLODED" | null {
    const bomb = this.bombs.get(me);
    if (!bomb) {
      return null;
    }
    const now = this.world.clock.now();
    if (now < bomb.checkedAt) {
      return "MODERATING";
    }
    return now < bomb.explodesAt ? "TARGETTING" : "EXPLODED";
  }

  secondsToWait(me: Account): number {
    const { sentAt } = this.bombs.get(me) ?? { sentAt: Number.NEGATIVE_INFINITY };
    return Math.max(0, sentAt + PAUSE_SECONDS - this.world.clock.now());
  }

  /** The text as it may be sent. */
  check(message: string, isCustom: boolean): string {
    const text = message.trim();
    const isGood = isCustom
      ? text.length >= SHORTEST_TEXT && text.length <= LONGEST_TEXT
      : bombTexts.includes(text);
    return isGood ? text : refuse(400, "This text can't be sent");
  }

  launch(me: Account, text: string): void {
    const sentAt = this.world.clock.now();
    const checkedAt = sentAt + (bombTexts.includes(text) ? 0 : CHECK_SECONDS);
    const explodesAt = checkedAt + TARGET_SECONDS;
    this.bombs.set(me, { text, sentAt, checkedAt, explodesAt });
    this.world.agenda.at(explodesAt, () => this.explode(me, text));
  }

  /** Writes only to people who will answer: other threads would just fill the member's inbox. */
  private explode(me: Account, text: string): void {
    const readers = this.world.discovery
      .candidates(me)
      .filter((other) => isAccount(other) || other.manner === "answers");
    const random = new Random(`bomb ${me.id} ${text}`);
    for (const reader of random.shuffle(readers).slice(0, ANSWERS)) {
      const options = { message: text };
      this.world.threads.send(me, reader, { text, notice: noticeKinds.messageBomb, options });
      this.world.partners.receive(me, reader);
    }
  }
}
