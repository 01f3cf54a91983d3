import { isSame } from "../../core/isSame";
import { Turns } from "../../core/Turns";
import { GenericApiSuccessResponse } from "../../model/results";
import { RunningRead } from "../RunningRead";
import { orWhenRefused } from "../refusals";
import { Session } from "../Session";
import { StoreSlice } from "./StoreSlice";

/** Returns a new value and leaves the given one as it is; null while the server hasn't told any. */
type Change<Value> = (value: Value | null) => Value | null;

/**
 * Shows changes before the server has taken them. A change that the server refuses disappears,
 * while those made before and after it stay.
 */
export class OptimisticSlice<Value> extends StoreSlice<Value> {
  private readonly turns = new Turns();
  /** The value at the server, without the changes that wait for an answer. */
  private base: Value | null = null;
  private waiting: readonly Change<Value>[] = [];
  /** Why the value couldn't be loaded; null once it was. */
  private failure: unknown = null;

  /** The waiting changes are laid over the answer, which may be older than they are. */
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
      // The rest of the value is still unknown: marked as failed, it is loaded at the next showing.
      super.failed(this.failure);
    }
    return shown;
  }

  /** Asks the server whether it has a change. */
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
   * Changes are sent one after another: if they overtook each other, the server would keep another
   * value than the one shown. `send` passes `isTaken` on to its call. `onTaken` brings the cache up
   * to date.
   */
  async save(
    change: Change<Value>,
    send: (isTaken: () => Promise<boolean>) => Promise<GenericApiSuccessResponse | null>,
    onTaken?: () => unknown,
  ): Promise<GenericApiSuccessResponse | null> {
    const session = Session.current;
    // Each save gets a function of its own, so that it ends only its own change.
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
    // A read under way doesn't know of the change, and asks again.
    RunningRead.outdate(this.key);
    this.show(base);
  }

  /** Waits for the saves under way, however they end. */
  async saved(): Promise<void> {
    // Listeners hear of a change before it is sent: a search that they begin then has to wait, too.
    await null;
    await this.turns.take("save", async () => {});
  }
}
