import { RunningRead } from "../RunningRead";
import type { PhotoAction } from "./PhotoCounts";
import { ReduxStore, type SliceKey, type Slices, type SliceValues } from "./ReduxStore";
import { INITIAL_SLICE, type Slice } from "./Slice";

/**
 * One object of the server, for all who read it: views through `useStored`, plain classes with
 * `last`, `watch` and `ensure`.
 */
export class StoreSlice<Value> {
  private kept: Value | null = null;
  private running: Promise<void> | null = null;

  constructor(
    readonly key: SliceKey,
    private readonly read: (state: Slices) => Slice<Value>,
    private readonly ask: () => Promise<void>,
  ) {
    // Before anybody else can subscribe: whoever hears of a change finds all slices up to date.
    ReduxStore.subscribe(() => this.keep());
  }

  private get slice(): Slice<Value> {
    return this.read(ReduxStore.getState());
  }

  /** As the server told it last; null after a failure. Readers want `last`. */
  get value(): Value | null {
    return this.slice.value;
  }

  /** Outlives a failed reload, so that no page loses its content to the network; not a sign-out. */
  get last(): Value | null {
    return this.kept;
  }

  /** Why there is nothing to show. */
  get error(): unknown {
    return this.kept === null ? this.slice.error : null;
  }

  private keep(): void {
    if (this.slice === INITIAL_SLICE) {
      this.kept = null;
      // What the last member waits for must not keep the next one from asking.
      this.running = null;
    } else {
      this.kept = this.value ?? this.kept;
    }
  }

  /** Tells when `last` or `error` has changed. Returns what ends it. */
  readonly watch = (listener: () => void): (() => void) => {
    let { last, error } = this;
    return ReduxStore.subscribe(() => {
      if (this.last !== last || this.error !== error) {
        ({ last, error } = this);
        listener();
      }
    });
  };

  /** Asks anew, once for all who wait. A failure is logged, and told in `error`. */
  readonly load = (): Promise<void> => {
    this.running ??= this.ask()
      .catch((error) => console.error(`Could not load ${this.key}`, error))
      .finally(() => {
        this.running = null;
      });
    return this.running;
  };

  /** Loads it when it isn't there or on its way. Call it when a page is shown. */
  readonly ensure = (): void => {
    if (this.value === null && !this.slice.loading) {
      this.load();
    }
  };

  loading(): void {
    ReduxStore.dispatch({ type: "ACTION_LOADING", key: this.key });
  }

  success(value: Value | null): void {
    ReduxStore.dispatch({ type: "ACTION_SUCCESS", key: this.key, value });
  }

  failed(error: unknown): void {
    ReduxStore.dispatch({ type: "ACTION_FAILED", key: this.key, error });
  }

  /** For what changes on the device. A read under way doesn't know of it and is dropped. */
  change(value: Value): void {
    RunningRead.outdate(this.key);
    this.success(value);
  }
}

/** The modules write to their slices, so that they can't be imported before these exist. */
const sliceOf = <Key extends SliceKey>(
  key: Key,
  ask: () => Promise<void>,
): StoreSlice<SliceValues[Key]> => new StoreSlice(key, (state) => state[key], ask);

export const configSlice = sliceOf("CACHE_CONFIG", async () => {
  await (await import("../ConfigModule")).ConfigModule.get();
});
export const countersSlice = sliceOf("CACHE_COUNTERS", async () => {
  await (await import("../CounterModule")).CounterModule.get();
});
export const settingsSlice = sliceOf("CACHE_SETTINGS", async () => {
  await (await import("../SettingsModule")).SettingsModule.get();
});
export const ownUserSlice = sliceOf("CACHE_USER_SELF", async () => {
  await (await import("../UserModule")).UserModule.getSelf();
});
export const ownFilterSlice = sliceOf("CACHE_USER_FILTER", async () => {
  await (await import("../UserModule")).UserModule.getFilter();
});
export const searchFilterSlice = sliceOf("CACHE_SEARCH_FILTER", async () => {
  await (await import("../SearchFilterModule")).SearchFilterModule.get();
});
export const advancedFilterSlice = sliceOf("CACHE_SEARCH_FILTER_ADVANCED", async () => {
  await (await import("../SearchFilterModule")).SearchFilterModule.getAdvancedOptions();
});
export const boostSlice = sliceOf("CACHE_BOOST_ASSIGNMENTS", async () => {
  await (await import("../BoostModule")).BoostModule.get();
});

const counting = (type: PhotoAction["type"]) => (count: number) => {
  ReduxStore.dispatch({ type, count });
};

/** Counts the photos that the member is uploading and importing. */
export const photoCounts = {
  uploadStarted: counting("ACTION_PHOTO_UPLOAD_STARTED"),
  uploadSuccess: counting("ACTION_PHOTO_UPLOAD_SUCCESS"),
  uploadFailed: counting("ACTION_PHOTO_UPLOAD_FAILED"),
  importStarted: counting("ACTION_PHOTO_IMPORT_STARTED"),
  importSuccess: counting("ACTION_PHOTO_IMPORT_SUCCESS"),
  importFailed: counting("ACTION_PHOTO_IMPORT_FAILED"),
};
