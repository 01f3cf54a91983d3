import { ServerClock } from "../model/ServerClock";
import { Presenter } from "./Presenter";

const SECOND_MS = 1000;

interface State {
  /** Null while the end or the server's time isn't known. */
  readonly secondsLeft: number | null;
}

/**
 * Tells each second how long something still lasts, by the server's clock. It always counts from
 * the end, so that it stays right while the app is in the background. It is a presenter of its own,
 * so that only the view that shows the time is drawn each second.
 */
export class Countdown extends Presenter<State> {
  private endTime: number | null = null;
  private isRunning = false;
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super({ secondsLeft: null });
  }

  /** Takes Unix seconds; 0 when it is over. */
  setEnd(endTime: number): void {
    this.endTime = endTime;
    this.tick();
  }

  /** Ticks until the returned function is called. */
  readonly run = (): (() => void) => {
    this.isRunning = true;
    this.tick();
    return () => {
      this.isRunning = false;
      clearTimeout(this.timer);
    };
  };

  private readonly tick = (): void => {
    clearTimeout(this.timer);
    const { endTime } = this;
    if (endTime === null) {
      return;
    }
    const now = endTime === 0 ? 0 : ServerClock.now();
    const secondsLeft = now === null ? null : Math.max(0, endTime - Math.floor(now / SECOND_MS));
    if (this.isRunning && secondsLeft !== 0) {
      // Each tick waits for the clock's next full second: an interval would lag and skip some.
      this.timer = setTimeout(this.tick, SECOND_MS - ((now ?? 0) % SECOND_MS));
    }
    this.change({ secondsLeft });
  };
}
