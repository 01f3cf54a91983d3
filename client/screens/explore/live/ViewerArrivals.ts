/*
 * Turns joins and leaves into a viewer count and chat lines in the RoomLog. Below the crowd limit
 * a join is told at once; from there on, the first one starts a timer, and later ones only raise
 * the number until it fires.
 */
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import type { RoomLog } from "./RoomLog";

/** With so many viewers in the room, newcomers are announced together. */
const CROWD = 5;
const GATHER_MS = 5000;

/** Tells the viewers who has come, and how many are there. */
export class ViewerArrivals {
  private viewers = 0;
  private gathering: ReturnType<typeof setTimeout> | null = null;

  constructor(private readonly log: RoomLog) {}

  readonly onJoin = (viewers: number, who: Person): void => {
    this.viewers = viewers;
    if (viewers < CROWD) {
      this.tell(who, 0);
    } else {
      this.gathering ??= setTimeout(() => {
        this.gathering = null;
        // If the first came as the fifth and 7 are there now, 2 others are added. If the number
        // has fallen to 4, the result is -1 and only the first is named.
        this.tell(who, this.viewers - viewers);
      }, GATHER_MS);
    }
  };

  readonly onLeave = (viewers: number): void => {
    this.viewers = viewers;
    this.log.count(viewers);
  };

  /**
   * Without this, a waiting announcement would still reach the log.
   */
  close(): void {
    clearTimeout(this.gathering ?? undefined);
    this.gathering = null;
  }

  private tell(user: Person, amount: number): void {
    this.log.count(this.viewers);
    const text =
      amount > 0
        ? Translation.get("explore.live_joined_multiple", { user, amount })
        : Translation.get("explore.live_joined", { user });
    this.log.say(text, user, true);
  }
}
