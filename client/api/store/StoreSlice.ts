import { isSame } from "../../core/isSame";
import { RunningRead } from "../RunningRead";
import { ReduxStore, type SliceKey, type Slices } from "./ReduxStore";
import { INITIAL_SLICE, type Slice } from "./Slice";

/**
 * One object of the server, for all who read it: views through `useStored`, plain classes with
 * `last`, `watch` and `ensure`.
 */
export class StoreSlice<Value> {
  private seen: Slice<Value> = INITIAL_SLICE;
  private kept: Value | null = null;
  private running: Promise<void> | null = null;

  constructor(
    readonly key: SliceKey,
    private readonly read: (state: Slices) => Slice<Value>,
    /** Loads the value from the cache of the device, or from the server if `anew`. */
    protected readonly ask: (anew?: boolean) => Promise<void>,
  ) {
    // Slices subscribe before anybody else can: whoever hears of a change finds all up to date.
    ReduxStore.subscribe(() => this.keep());
  }

  private get slice(): Slice<Value> {
    return this.read(ReduxStore.getState());
  }

  /** The server's last answer; null after a failure. To show something, use `last`. */
  get value(): Value | null {
    return this.slice.value;
  }

  /**
   * The last value that was known. It stays after a failed reload, so that no page loses its
   * content, but not after a sign-out.
   */
  get last(): Value | null {
    return this.kept;
  }

  /** Why there is nothing to show. */
  get error(): unknown {
    return this.kept === null ? this.slice.error : null;
  }

  private keep(): void {
    const { slice } = this;
    if (slice === this.seen) {
      return;
    }
    this.seen = slice;
    if (slice === INITIAL_SLICE) {
      this.forget();
    } else if (slice.value !== null && !isSame(this.kept, slice.value)) {
      this.kept = slice.value;
    }
  }

  /** The member has signed out. */
  protected forget(): void {
    this.kept = null;
    // A call of the last member must not keep the next one from asking.
    this.running = null;
  }

  /** Calls the listener when `last` or `error` has changed. The result removes the listener. */
  readonly watch = (listener: () => void): (() => void) => {
    let { last, error } = this;
    return ReduxStore.subscribe(() => {
      if (this.last !== last || this.error !== error) {
        ({ last, error } = this);
        listener();
      }
    });
  };

  /** Loads the value, once for all who ask meanwhile. A failure is logged, and told by `error`. */
  readonly load = (): Promise<void> => {
    this.running ??= this.ask()
      .catch((error) => console.error(`Could not load ${this.key}`, error))
      .finally(() => {
        this.running = null;
      });
    return this.running;
  };

  /** Loads the value unless it is there or on its way. To be called whenever a page is shown. */
  readonly ensure = (): void => {
    // A sign-out empties the store before the member's pages have gone: these must not ask then.
    const mayAsk = ReduxStore.getState().CACHE_IS_LOGGED_IN || this.key === "CACHE_CONFIG";
    if (mayAsk && this.value === null && !this.slice.loading) {
      this.load();
    }
  };

  loading(): void {
    ReduxStore.dispatch({ type: "ACTION_LOADING", key: this.key });
  }

  /** Shows what the server has told, and returns what is shown. */
  success(value: Value | null): Value | null {
    ReduxStore.dispatch({ type: "ACTION_SUCCESS", key: this.key, value });
    return value;
  }

  failed(error: unknown): void {
    ReduxStore.dispatch({ type: "ACTION_FAILED", key: this.key, error });
  }

  /** Shows a change made on the device. A read under way doesn't know of it, and asks again. */
  change(value: Value): void {
    RunningRead.outdate(this.key);
    this.success(value);
  }
}
