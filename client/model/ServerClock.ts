/** More than an answer needs to arrive. */
const TOLERANCE_MS = 5_000;

/** One moment on three clocks, in milliseconds. */
interface Moment {
  readonly server: number;
  /** The phone's own, which may be wrong by hours, and be put right at any time. */
  readonly phone: number;
  /** Counts on whatever the phone's clock is set to, but may stand still while the phone sleeps. */
  readonly steady: number;
}

/** The server's time, as its answers tell it. */
export class ServerClock {
  private static known: Moment | null = null;

  /** Takes the `Date` header of an answer that has just arrived. */
  static hear(date: string | null): void {
    const server = Date.parse(date ?? "");
    const now = ServerClock.now();
    // Each answer is late by the time that it needed to arrive. Only the quickest counts, or the
    // time left of a countdown would jump to and fro.
    if (now === null ? server : server > now || server < now - TOLERANCE_MS) {
      ServerClock.known = { server, phone: Date.now(), steady: performance.now() };
    }
  }

  /**
   * Null while the time isn't known: a browser may hide the header, and after the phone has slept
   * or its clock was changed, only the next answer tells the time again.
   */
  static now(): number | null {
    const known = ServerClock.known;
    if (!known) {
      return null;
    }
    const passed = performance.now() - known.steady;
    const isSure = Math.abs(Date.now() - known.phone - passed) < TOLERANCE_MS;
    return isSure ? known.server + passed : null;
  }

  /**
   * For what can't wait for the next answer: the server's time or, once the phone has slept, an
   * earlier one. Null only until the first answer.
   */
  static earliest(): number | null {
    const { known } = ServerClock;
    return known && known.server + performance.now() - known.steady;
  }
}
