import { Presenter } from "./Presenter";
import { Utils } from "./Utils";

const SECOND_MS = 1000;

interface State {
  /** Null as long as nobody knows the end. */
  readonly secondsLeft: number | null;
}

/**
 * Tells each second how long something still lasts. It always reckons from the end, so that it is
 * right again at once when the app comes back from the background. Its own presenter: only what
 * shows the time is drawn each second.
 */
export class Countdown extends Presenter<State> {
  private endTime = 0;
  private isRunning = false;
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super({ secondsLeft: null });
  }

  /** In unix seconds. */
  setEnd(endTime: number): void {
    this.endTime = endTime;
    this.tick();
  }

  /** Goes on until the result is called. */
  readonly run = (): (() => void) => {
    this.isRunning = true;
    if (this.state.secondsLeft !== null) {
      this.tick();
    }
    return () => {
      this.isRunning = false;
      clearTimeout(this.timer);
    };
  };

  private readonly tick = (): void => {
    clearTimeout(this.timer);
    const secondsLeft = Math.max(0, this.endTime - Utils.getCurrentTimestamp());
    if (this.isRunning && secondsLeft > 0) {
      // With the clock's seconds: a timer that only repeats falls behind and skips some.
      this.timer = setTimeout(this.tick, SECOND_MS - (Date.now() % SECOND_MS));
    }
    if (secondsLeft !== this.state.secondsLeft) {
      this.change({ secondsLeft });
    }
  };
}
