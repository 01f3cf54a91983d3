import { Random } from "../world/Random";

/** The answer to a call that was done, kept back until a test lets it go. */
class HeldAnswer {
  keep = () => {};
  release = () => {};
  readonly isKept = new Promise<void>((resolve) => {
    this.keep = resolve;
  });
  readonly isReleased = new Promise<void>((resolve) => {
    this.release = resolve;
  });
}

/** Ways to spoil the answer of a call that was done. */
export type AnswerFailure =
  | { kind: "held"; answer: HeldAnswer }
  | { kind: "brokenJson" }
  | { kind: "drop" }
  | { kind: "errorPage" };

/**
 * What the test control can do to the next call of a method. The first four keep the call from
 * being done.
 */
export type Failure =
  | { kind: "code"; code: number; reason?: string; data?: Record<string, unknown> }
  | { kind: "notDone" }
  | { kind: "signedOut" }
  | { kind: "lost" }
  | AnswerFailure;

/** A line on which calls and answers are late, and some get lost. */
interface BadLine {
  /** The same seed brings each member the same luck. */
  seed: string;
  /** The longest delay of a call, and again of its answer. */
  delayMs: number;
  /** The share of calls that get lost, half of them on their way here, half on their way back. */
  lost: number;
}

interface Luck {
  callMs: number;
  answerMs: number;
  failure: Failure | null;
}

interface ReceivedCall {
  method: string;
  params: Record<string, unknown>;
  memberId: number | null;
  deviceId: string;
}

const RECEIVED_CALLS = 5000;
const secretNames = /password|token|hash|receipt|^code$|^lk$|^rk$|authorisationcode|nonce/i;

/** Lets tests spoil answers and read what was called; does nothing until they do. */
export class Interference {
  private failures: { method: string; failure: Failure; times: number; given?: string }[] = [];
  private held = new Map<string, HeldAnswer>();
  private calls: ReceivedCall[] | null = null;
  private line: BadLine | null = null;
  /** How often each member has called each method over the bad line. */
  private readonly tries = new Map<string, number>();

  /**
   * Starts keeping the received calls. Without a test that reads them, they would only fill the
   * memory.
   */
  watch(): void {
    this.calls ??= [];
  }

  received(): ReceivedCall[] {
    return this.calls ?? [];
  }

  forget(): void {
    this.failures = [];
    this.useLine(null);
    for (const answer of this.held.values()) {
      answer.release();
    }
    this.held.clear();
    if (this.calls) {
      this.calls = [];
    }
  }

  /** Spoils the next calls of a method; with `given`, only those that have this parameter. */
  failNext(method: string, failure: Failure, times = 1, given?: string): void {
    this.failures.push({ method: method.toLowerCase(), failure, times, given });
  }

  /** Keeps back the answer to the next call of a method. */
  hold(method: string): void {
    const answer = new HeldAnswer();
    this.held.set(method.toLowerCase(), answer);
    this.failNext(method, { kind: "held", answer });
  }

  heldAnswer(method: string): HeldAnswer {
    const answer = this.held.get(method.toLowerCase());
    if (!answer) {
      throw new Error(`No answer to ${method} is held`);
    }
    return answer;
  }

  note(call: ReceivedCall): void {
    if (!this.calls) {
      return;
    }
    const params = Object.fromEntries(
      Object.entries(call.params).map(([name, value]) => [
        name,
        secretNames.test(name) ? "(secret)" : value,
      ]),
    );
    this.calls.push({ ...call, params });
    if (this.calls.length > RECEIVED_CALLS) {
      this.calls.shift();
    }
  }

  /** Null ends the bad line. */
  useLine(line: BadLine | null): void {
    this.line = line;
    this.tries.clear();
  }

  /**
   * The luck of a call depends only on the seed, the member, the method and how often they have
   * called it, so that a test can be repeated.
   */
  luckOf(memberId: number | null, method: string): Luck | null {
    if (!this.line || memberId === null) {
      return null;
    }
    const { seed, delayMs, lost } = this.line;
    const name = `${memberId}:${method.toLowerCase()}`;
    const tries = (this.tries.get(name) ?? 0) + 1;
    this.tries.set(name, tries);
    const random = new Random(`${seed}:${name}:${tries}`);
    const [callMs, answerMs] = [random.whole(0, delayMs), random.whole(0, delayMs)];
    const isLost = random.chance(lost);
    const kind = random.chance(0.5) ? "lost" : "drop";
    return { callMs, answerMs, failure: isLost ? { kind } : null };
  }

  takeFailure(method: string, params: ReceivedCall["params"]): Failure | null {
    const next = this.failures.find(
      (each) => each.method === method.toLowerCase() && (!each.given || each.given in params),
    );
    if (!next) {
      return null;
    }
    next.times--;
    if (next.times <= 0) {
      this.failures = this.failures.filter((each) => each !== next);
    }
    return next.failure;
  }
}
