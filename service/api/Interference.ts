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
  | { kind: "status"; status: number };

/** What the test control does to the next call of a method; the first three keep it from being done. */
export type Failure =
  | { kind: "code"; code: number; reason?: string; data?: Record<string, unknown> }
  | { kind: "signedOut" }
  | { kind: "lost" }
  | AnswerFailure;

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
  private failures: { method: string; failure: Failure; times: number }[] = [];
  private held = new Map<string, HeldAnswer>();
  private calls: ReceivedCall[] | null = null;

  /** Starts keeping the calls; without a reader they would only fill the memory. */
  watch(): void {
    this.calls ??= [];
  }

  received(): ReceivedCall[] {
    return this.calls ?? [];
  }

  forget(): void {
    this.failures = [];
    for (const answer of this.held.values()) {
      answer.release();
    }
    this.held.clear();
    if (this.calls) {
      this.calls = [];
    }
  }

  failNext(method: string, failure: Failure, times = 1): void {
    this.failures.push({ method: method.toLowerCase(), failure, times });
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

  takeFailure(method: string): Failure | null {
    const next = this.failures.find((each) => each.method === method.toLowerCase());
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
