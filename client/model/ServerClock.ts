/** More than an answer takes on its way. */
const TOLERANCE_MS = 5_000;

/** One moment on three clocks, in milliseconds. */
interface Moment {
  readonly server: number;
  /** The phone's own, which may be wrong by hours, and be put right at any time. */
  readonly phone: number;
  /** Nobody can change this one, but it may rest while the phone sleeps. */
  readonly steady: number;
}

/** The server's time, as its answers tell it. */
export class ServerClock {
  private static known: Moment | null = null;

  /** `date` stands in the head of an answer that has just arrived. */
  static hear(date: string | null): void {
    const server = Date.parse(date ?? "");
    const now = ServerClock.now();
    // Each is late by its own way. Only the quickest counts, or the time left would jump to and fro.
    if (now === null ? server : server > now || server < now - TOLERANCE_MS) {
      ServerClock.known = { server, phone: Date.now(), steady: performance.now() };
    }
  }

  /**
   * Null as long as nothing tells it: a browser may hide it, and when the phone has slept or its clock was
   * changed, the next answer has to come first.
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
}
