/*
 * Turns the joins and leaves of a live room into lines and viewer numbers in its `RoomLog`, and
 * remembers who was there. In a small room each newcomer is announced at once; in a fuller one the
 * first starts a wait, and those who follow are gathered until it ends. Viewer numbers pass
 * through a gate of their own. All waits run on timers kept in one set, so `close` must be called
 * when the stream ends.
 */
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import type { RoomLog } from "./RoomLog";

/** With more viewers in the room, newcomers are announced together. */
const FEW = 4;
/**
 * With viewers at 5, 6 and 7 within this time, the first newcomer is named and the other two are
 * the amount 2.
 */
const GATHER_MS = 5000;
/** The number of viewers must not flicker. */
const COUNT_EVERY_MS = 2000;

/** Tells the streamer who has come, and how many are there. */
export class BroadcastArrivals {
  private present: readonly Person[] = [];
  private gone: readonly Person[] = [];
  private waiting: readonly Person[] = [];
  private isGathering = false;
  private isCounted = false;
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();

  constructor(private readonly log: RoomLog) {}

  /** Everybody who has watched; first those who still do. */
  get everybody(): readonly Person[] {
    return [...this.present, ...this.gone];
  }

  /**
   * An arrow field, because it is handed over as a bare callback and still needs `this`.
   */
  readonly onJoin = (viewers: number, who: Person): void => {
    this.present = [...this.present, who];
    this.count(viewers);
    if (viewers <= FEW) {
      this.tell(who);
    } else if (this.isGathering) {
      this.waiting = [...this.waiting, who];
    } else {
      this.isGathering = true;
      // The first newcomer is held by this closure and isn't in `waiting`, which has just those
      // who came later.
      this.later(GATHER_MS, () => this.tell(who));
    }
  };

  readonly onLeave = (viewers: number, who: Person): void => {
    this.count(viewers);
    this.present = this.present.filter(({ userid }) => userid !== who.userid);
    this.gone = [...this.gone, who];
  };

  /**
   * Cancels what is pending, but keeps the lists: `everybody` is still read for the summary after
   * this.
   */
  close(): void {
    this.timers.forEach(clearTimeout);
    this.timers.clear();
  }

  /**
   * The first number goes out at once; those within the next 2000 ms are dropped, not queued.
   */
  private count(viewers: number): void {
    if (!this.isCounted) {
      this.isCounted = true;
      this.log.count(viewers);
      this.later(COUNT_EVERY_MS, () => {
        this.isCounted = false;
      });
    }
  }

  private tell(user: Person): void {
    const amount = this.waiting.length;
    const text =
      amount > 1
        ? Translation.get("explore.live_joined_grouped", { user, amount })
        : Translation.get("explore.live_joined", { user });
    this.log.say(text, user, true);
    this.waiting = [];
    this.isGathering = false;
  }

  private later(ms: number, run: () => void): void {
    const timer = setTimeout(() => {
      // A timer that has run leaves the set, which would otherwise grow throughout a long stream.
      this.timers.delete(timer);
      run();
    }, ms);
    this.timers.add(timer);
  }
}
