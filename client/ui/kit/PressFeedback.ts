import type { GestureResponderEvent } from "react-native";
import { halt, MovingValue, run } from "../../platform/movement";

const HOLD_MS = 500;
const FADE_MS = 500;
const PULSE_MS = 100;
const PULSE_HOLD_MS = 300;

type Press = (touch: GestureResponderEvent) => void;

/**
 * How strongly a row shows that it is pressed, from 0 to 1. It lights up when the finger stays on
 * it for a while, and with a short pulse after a tap.
 */
export class PressFeedback {
  readonly row = new MovingValue(0);
  private readonly actions: MovingValue[] = [];
  private timer?: ReturnType<typeof setTimeout>;

  /** The same for one of the row's actions alone. */
  action(index: number): MovingValue {
    this.actions[index] ??= new MovingValue(0);
    return this.actions[index];
  }

  /** For a part of the row. Without a press to handle, the part doesn't react to touches at all. */
  handlers(press?: Press, longPress?: Press, action?: MovingValue) {
    if (!press && !longPress) {
      return null;
    }
    const pressWithPulse = (touch: GestureResponderEvent) => {
      this.pulse(action);
      press?.(touch);
    };
    return {
      onPress: press ? pressWithPulse : undefined,
      onLongPress: longPress,
      onPressIn: this.pressIn,
      onPressOut: this.pressOut,
    };
  }

  private readonly pressIn = (): void => {
    this.after(HOLD_MS, () => run(this.row, { to: 1, ms: 0 }));
  };

  private readonly pressOut = (): void => {
    this.stop();
    halt(this.row, (at) => run(this.row, { to: 0, ms: at * FADE_MS }));
  };

  private pulse(action?: MovingValue): void {
    const pulse = (to: number) => (value: MovingValue) => run(value, { to, ms: PULSE_MS });
    pulse(1)(this.row);
    this.after(PULSE_MS + PULSE_HOLD_MS, () => pulse(0)(this.row));
    if (action) {
      pulse(1)(action);
      // A timer of its own: a press elsewhere on the row would stop `timer`,
      // and the action stay lit.
      setTimeout(pulse(0), PULSE_MS + PULSE_HOLD_MS, action);
    }
  }

  readonly stop = (): void => clearTimeout(this.timer);

  private after(ms: number, step: () => void): void {
    this.stop();
    this.timer = setTimeout(step, ms);
  }
}
