import { Turns } from "../../core/Turns";
import { isConnectionFailure } from "../../model/isConnectionFailure";
import { RunningRead } from "../RunningRead";
import { isRefusedWith } from "../refusals";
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
  /** Why nobody knows whether the server has taken a change; null once it has told what holds. */
  private doubt: unknown = null;

  /** An answer that comes while a change waits may be older than the change. */
  override success(told: Value | null): Value | null {
    this.doubt = null;
    return this.show(told);
  }

  private show(base: Value | null): Value | null {
    this.base = base;
    return super.success(this.waiting.reduce((value, change) => change(value), base));
  }

  protected override forget(): void {
    super.forget();
    this.base = null;
    this.waiting = [];
    this.doubt = null;
  }

  /**
   * Changes are sent one after another: overtaking each other, they would leave the server with
   * another value than the one shown. `onTaken` brings the cache up to date.
   */
  async save<Answer extends { success: boolean | null }>(
    change: Change<Value>,
    send: () => Promise<Answer | null>,
    onTaken?: () => unknown,
  ): Promise<Answer | null> {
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
        return send();
      });
      isTaken = answer?.success !== false;
      return answer;
    } catch (error) {
      // The server has the value already.
      isTaken = isRefusedWith(error, "ERROR_SETTINGS_NOCHANGE");
      if (isConnectionFailure(error) && session.isCurrent) {
        this.doubt = error;
      }
      throw error;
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
    if (this.doubt) {
      // The next showing asks.
      this.failed(this.doubt);
    }
  }

  /** Waits for the saves under way, however they end. */
  async saved(): Promise<void> {
    // A change is told before it is sent: who asks at once would overtake it.
    await null;
    await this.turns.take("save", async () => {});
  }
}
