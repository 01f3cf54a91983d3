const now = () => Math.floor(Date.now() / 1000);

/** The time of the world in whole unix seconds; tests stop it or move it on. */
export class Clock {
  private stoppedAt: number | null = null;
  private ahead = 0;

  constructor(stopAt: number | null = null) {
    this.stoppedAt = stopAt;
  }

  now(): number {
    return this.stoppedAt ?? now() + this.ahead;
  }

  stopAt(seconds: number): void {
    this.stoppedAt = seconds;
  }

  advance(seconds: number): void {
    if (this.stoppedAt === null) {
      this.ahead += seconds;
    } else {
      this.stoppedAt += seconds;
    }
  }

  run(): void {
    this.stoppedAt = null;
    this.ahead = 0;
  }
}
