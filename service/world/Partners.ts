import { replies } from "../catalogue/talk";
import { type Account, isAccount, type Member } from "./types";
import type { World } from "./World";

const READ_AFTER_MS = 800;
const TYPE_AFTER_MS = 600;
const WRITE_AFTER_MS = 1800;

/** Lets the demo community react to what signed-in members write. */
export class Partners {
  private readonly timers = new Set<NodeJS.Timeout>();

  constructor(private readonly world: World) {}

  receive(from: Account, partner: Member): void {
    if (isAccount(partner) || partner.isDeleted || partner.manner === "silent") return;
    this.later(READ_AFTER_MS, () => {
      this.world.threads.markRead(partner, from);
      if (partner.manner !== "answers") return;
      this.later(TYPE_AFTER_MS, () => this.world.chat.tell(from, "TYPING", partner));
      this.later(TYPE_AFTER_MS + WRITE_AFTER_MS, () => this.answer(from, partner));
    });
  }

  /** Friendly members show their private photos to who asks. */
  considerRequest(from: Account, owner: Member): void {
    if (isAccount(owner) || owner.manner !== "answers") return;
    this.later(WRITE_AFTER_MS, () => {
      if (this.world.relations.canMeet(owner, from))
        this.world.gestures.showPrivatePhotos(owner, from);
    });
  }

  stop(): void {
    for (const timer of this.timers) clearTimeout(timer);
    this.timers.clear();
  }

  private answer(to: Account, partner: Member): void {
    this.world.chat.tell(to, "STOPTYPING", partner);
    if (!this.world.relations.canMeet(partner, to)) return;
    const turn = this.world.threads.messages(partner, to).length;
    const text = replies[turn % replies.length] as string;
    this.world.threads.send(partner, to, { text });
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
