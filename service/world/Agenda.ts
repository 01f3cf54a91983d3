import type { Clock } from "./Clock";

const LOOK_EVERY_MS = 1000;

interface Plan {
  isDue: () => boolean;
  act: () => void;
}

/**
 * What will happen in the world. Time here can stand still or jump, so every plan asks the world
 * whether its moment has come: each second, and before each call, so that no answer comes too
 * early.
 */
export class Agenda {
  private plans: Plan[] = [];
  private timer: NodeJS.Timeout | null = null;

  constructor(private readonly clock: Clock) {}

  at(seconds: number, act: () => void): void {
    this.when(() => this.clock.now() >= seconds, act);
  }

  when(isDue: () => boolean, act: () => void): void {
    this.plans.push({ isDue, act });
    this.timer ??= setInterval(() => this.catchUp(), LOOK_EVERY_MS).unref();
  }

  catchUp(): void {
    const due = this.plans.filter(({ isDue }) => isDue());
    if (due.length === 0) {
      return;
    }
    this.plans = this.plans.filter((plan) => !due.includes(plan));
    if (this.plans.length === 0) {
      this.stop();
    }
    for (const { act } of due) {
      act();
    }
  }

  stop(): void {
    if (this.timer) {
      clearInterval(this.timer);
    }
    this.timer = null;
  }
}
