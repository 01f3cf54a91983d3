import { liveAnswers } from "../catalogue/liveTalk";
import { bombAnswers, helpdeskReplies, replyTo, thanks } from "../catalogue/talk";
import { type Account, isAccount, type Member } from "./members";
import { type Message, noticeKinds } from "./Threads";
import type { World } from "./World";

const READ_AFTER_MS = 800;
const TYPE_AFTER_MS = 600;
const WRITE_AFTER_MS = 1800;

const presents: number[] = [
  noticeKinds.gift,
  noticeKinds.sticker,
  noticeKinds.clip,
  noticeKinds.photoLike,
  noticeKinds.photoSuperLike,
];

const pairOf = (partner: Member, member: Member) => `${partner.id} ${member.id}`;
const pick = (lines: string[], turn: number) => lines[turn % lines.length] as string;

/** Lets the demo community react to what signed-in members write. */
export class Partners {
  private readonly timers = new Set<NodeJS.Timeout>();
  private saidLive = 0;
  /**
   * With which line of a list each partner begins, for each member. Everybody begins with another
   * one, or two partners could answer the same greeting with the same words.
   */
  private readonly firstLines = new Map<string, number>();
  /** Who is writing to whom, so that three messages in a row get one answer. */
  private readonly writing = new Set<string>();

  constructor(private readonly world: World) {}

  receive(from: Account, partner: Member): void {
    if (isAccount(partner) || partner.isDeleted || partner.manner === "silent") {
      return;
    }
    // `Threads.hold` calls this again when the message is no longer held back.
    if (this.world.threads.held(from, partner)) {
      return;
    }
    const pair = pairOf(partner, from);
    this.later(READ_AFTER_MS, () => {
      this.world.threads.markRead(partner, from);
      if (partner.manner !== "answers" || this.writing.has(pair)) {
        return;
      }
      this.writing.add(pair);
      this.later(TYPE_AFTER_MS, () => this.world.chat.tell(from, "TYPING", partner));
      this.later(TYPE_AFTER_MS + WRITE_AFTER_MS, () => {
        this.writing.delete(pair);
        this.answer(from, partner);
      });
    });
  }

  /** Friendly members show their private photos to whoever asks. */
  considerRequest(from: Account, owner: Member): void {
    if (isAccount(owner) || owner.manner !== "answers") {
      return;
    }
    this.later(WRITE_AFTER_MS, () => {
      if (this.world.relations.canMeet(owner, from)) {
        this.world.gestures.showPrivatePhotos(owner, from);
      }
    });
  }

  /** Whoever streams live answers in the room. */
  answerInRoom(streamer: Member): void {
    if (isAccount(streamer)) {
      return;
    }
    this.later(WRITE_AFTER_MS, () => {
      const text = liveAnswers[this.saidLive++ % liveAnswers.length] as string;
      this.world.rooms.act(streamer, streamer, "message", text);
    });
  }

  stop(): void {
    for (const timer of this.timers) {
      clearTimeout(timer);
    }
    this.timers.clear();
  }

  private answer(to: Account, partner: Member): void {
    this.world.chat.tell(to, "STOPTYPING", partner);
    if (!this.world.relations.canMeet(partner, to)) {
      return;
    }
    const history = this.world.threads.messages(partner, to);
    if (partner.isHelpdesk) {
      // The welcome doesn't count, since it answers nobody.
      const answers = history.filter(({ type }) => type === "TICKET").length;
      const text = pick(helpdeskReplies, answers);
      this.world.threads.send(partner, to, { text, type: "TICKET" });
      return;
    }
    const pair = pairOf(partner, to);
    const first = this.firstLines.get(pair) ?? this.firstLines.size;
    this.firstLines.set(pair, first);
    const turn = first + history.filter(({ from }) => from === partner).length;
    const heard = history.filter(({ from }) => from === to).at(-1);
    this.world.threads.send(partner, to, { text: this.wordsFor(heard, turn) });
  }

  private wordsFor(heard: Message | undefined, turn: number): string {
    if (heard?.notice === noticeKinds.messageBomb) {
      return pick(bombAnswers, turn);
    }
    return heard && presents.includes(heard.notice)
      ? pick(thanks, turn)
      : replyTo(heard?.text ?? "", turn);
  }

  private later(ms: number, act: () => void): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      act();
    }, ms);
    timer.unref();
    this.timers.add(timer);
  }
}
