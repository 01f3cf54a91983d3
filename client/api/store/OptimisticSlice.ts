import { isSame } from "../../core/isSame";
import { Turns } from "../../core/Turns";
import { GenericApiSuccessResponse } from "../../model/results";
import { RunningRead } from "../RunningRead";
import { orWhenRefused } from "../refusals";
import { Session } from "../Session";
import { StoreSlice } from "./StoreSlice";

/** Returns a new value and leaves the given one alone; null as long as the server has told none. */
type Change<Value> = (value: Value | null) => Value | null;

/**
 * Shows changes before the server has taken them. One that it doesn't take is shown no longer,
 * while those made before and after it stay.
 */
export class OptimisticSlice<Value> extends StoreSlice<Value> {
  private readonly turns = new Turns();
  /** As the server holds it, without the changes that wait for an answer. */
  private base: Value | null = null;
  private waiting: readonly Change<Value>[] = [];
  /** Why the server couldn't tell what holds; null once it has. */
  private failure: unknown = null;

  /** An answer that comes while a change waits may be older than the change. */
  override success(told: Value | null): Value | null {
    this.failure = null;
    return this.show(told);
  }

  override failed(error: unknown): void {
    this.failure = error;
    super.failed(error);
  }

  private show(base: Value | null): Value | null {
    this.base = base;
    const shown = super.success(this.waiting.reduce((value, change) => change(value), base));
    if (this.failure !== null) {
      // A change that is shown doesn't tell of the rest: the next showing asks.
      super.failed(this.failure);
    }
    return shown;
  }

  /** Whether a change holds on the server, which is asked for that. */
  readonly holds = async (change: Change<Value>): Promise<boolean> => {
    await this.ask(true);
    return this.base !== null && isSame(this.base, change(this.base));
  };

  protected override forget(): void {
    super.forget();
    this.base = null;
    this.waiting = [];
    this.failure = null;
  }

  /**
   * Changes are sent one after another: overtaking each other, they would leave the server with
   * another value than the one shown. `isTaken` is for the call. `onTaken` brings the cache up to date.
   */
  async save(
    change: Change<Value>,
    send: (isTaken: () => Promise<boolean>) => Promise<GenericApiSuccessResponse | null>,
    onTaken?: () => unknown,
  ): Promise<GenericApiSuccessResponse | null> {
    const session = Session.current;
    // Never the same function twice: each save ends its own change.
    const own: Change<Value> = (value) => change(value);
    this.waiting = [...this.waiting, own];
    if (own(this.base) !== null) {
      this.show(this.base);
    }
    let isTaken = false;
    try {
      const answer = await this.turns.take("save", async () => {
        session.check();
        const sent = send(() => this.holds(change));
        // The server has the value already.
        return orWhenRefused(sent, "ERROR_SETTINGS_NOCHANGE", () =>
          Object.assign(new GenericApiSuccessResponse(), { success: true }),
        );
      });
      isTaken = answer?.success !== false;
      return answer;
    } finally {
      if (session.isCurrent) {
        this.waiting = this.waiting.filter((each) => each !== own);
        if (isTaken) {
          onTaken?.();
        }
        this.settle(isTaken ? change(this.base) : this.base);
      }
    }
  }

  private settle(base: Value | null): void {
    if (base === null) {
      // Only the server knows what holds now.
      this.load();
      return;
    }
    // A read under way doesn't know of it and asks again.
    RunningRead.outdate(this.key);
    this.show(base);
  }

  /** Waits for the saves under way, however they end. */
  async saved(): Promise<void> {
    // A change is told before it is sent: who asks at once would overtake it.
    await null;
    await this.turns.take("save", async () => {});
  }
}
