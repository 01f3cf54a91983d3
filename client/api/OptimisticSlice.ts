import type { Entry } from "./cache/CacheEntry";
import { Turns } from "./cache/Turns";
import { isRefusedWith } from "./refusals";
import { Session } from "./Session";
import type { StoreSlice } from "./store/slices";

interface Change<Value> {
  readonly session: Session;
  readonly apply: (value: Value) => Value;
}

/**
 * Shows changes before the server has taken them. One that it doesn't take is shown no longer,
 * while those made before and after it stay.
 */
export class OptimisticSlice<Value> {
  private readonly turns = new Turns();
  /** As the server holds it, without the changes that wait for an answer. */
  private base: Value | null = null;
  private waiting: readonly Change<Value>[] = [];
  private shown: Value | null = null;

  /** The cache entry follows, for other readers would bring the old value back to the screens. */
  constructor(
    private readonly slice: Pick<StoreSlice<Value>, "value" | "change">,
    private readonly cache?: Entry<Value>,
  ) {}

  /**
   * Changes are sent one after another: overtaking each other, they would leave the server with
   * another value than the one shown. `apply` returns a new value and leaves the given one alone.
   */
  async save<Answer extends { success: boolean | null }>(
    apply: (value: Value) => Value,
    send: () => Promise<Answer | null>,
  ): Promise<Answer | null> {
    const change = { session: Session.current, apply };
    this.follow();
    this.waiting = [...this.waiting, change];
    this.show();
    let isTaken = false;
    try {
      const answer = await this.turns.take("save", async () => {
        change.session.check();
        return send();
      });
      isTaken = answer?.success !== false;
      return answer;
    } catch (error) {
      // The server has the value already.
      isTaken = isRefusedWith(error, "ERROR_SETTINGS_NOCHANGE");
      throw error;
    } finally {
      this.settle(change, isTaken);
    }
  }

  private settle(change: Change<Value>, isTaken: boolean): void {
    this.waiting = this.waiting.filter((each) => each !== change);
    if (change.session.isCurrent) {
      this.follow();
      if (isTaken && this.base !== null) {
        this.base = change.apply(this.base);
      }
      this.show();
    }
  }

  /** Something newer, such as a reload, may have replaced what was shown here. */
  private follow(): void {
    if (this.slice.value !== this.shown) {
      this.base = this.slice.value;
    }
  }

  private show(): void {
    if (this.base === null) {
      // Whoever reads it next has to ask the server.
      this.cache?.delete();
      return;
    }
    let value: Value = this.base;
    for (const { session, apply } of this.waiting) {
      value = session.isCurrent ? apply(value) : value;
    }
    this.cache?.set(value);
    this.slice.change(value);
    this.shown = this.slice.value;
  }
}
