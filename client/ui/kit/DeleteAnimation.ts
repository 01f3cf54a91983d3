import type { ViewStyle } from "react-native";
import { Presenter } from "../../core/Presenter";
import { foldWithin } from "../../platform/foldWithin";
import type { Look } from "../../platform/Look";
import { MovingValue, run } from "../../platform/movement";

const SLIDE_MS = 500;
const FOLD_MS = 500;

interface State {
  /** The size that a leaving entry still has in its list; null while it isn't leaving. */
  readonly place: ViewStyle | null;
}

interface Departure {
  readonly towards: -1 | 1;
  readonly delayMs: number;
  /** From the start of the slide. */
  readonly foldAfterMs: number;
  /** The size of the entry now, and once its place has closed. */
  readonly from: ViewStyle;
  readonly to: ViewStyle;
  /** Also called when the animation is cut short: the owner may be waiting for it to go on. */
  readonly onEnd: () => void;
}

/** Takes an entry out of its list: it slides away and fades, and its place closes. */
export class DeleteAnimation extends Presenter<State> {
  /** 0 at rest; one whole window away at -1 and 1. */
  readonly way = new MovingValue(0);
  private timer?: ReturnType<typeof setTimeout>;
  private onEnd: (() => void) | null = null;

  constructor() {
    super({ place: null });
  }

  leave({ towards, delayMs, foldAfterMs, from, to, onEnd }: Departure): void {
    this.finish();
    this.onEnd = onEnd;
    this.change({ place: from });
    this.after(delayMs, () => {
      run(this.way, { to: towards, ms: SLIDE_MS });
      this.after(foldAfterMs, () => {
        this.change({ place: { ...from, ...to, ...foldWithin(FOLD_MS) } });
        this.after(FOLD_MS, this.finish);
      });
    });
  }

  comeBack(): void {
    run(this.way, { to: 0, ms: 0 });
    this.change({ place: null });
    this.finish();
  }

  /** Ignores presses on an entry that is leaving: the keyboard still reaches it. */
  readonly whileThere = <Values extends unknown[]>(press?: (...values: Values) => void) =>
    press &&
    ((...values: Values) => {
      if (!this.state.place) {
        press(...values);
      }
    });

  protected override onStart(): void {
    this.untilEnd(this.finish);
  }

  private readonly finish = (): void => {
    clearTimeout(this.timer);
    const { onEnd } = this;
    this.onEnd = null;
    onEnd?.();
  };

  private after(ms: number, step: () => void): void {
    this.timer = setTimeout(step, ms);
  }
}

/** How an entry looks on its way out. */
export const leavingLook = (axis: "translateX" | "translateY", window: number): Look => ({
  at: [-1, 0, 1],
  [axis]: [-window, 0, window],
  opacity: [0, 1, 0],
});
