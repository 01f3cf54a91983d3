import { Listeners } from "../platform/Listeners";

type Change<Value> = (value: Value) => Value;

interface Noted<Value> {
  readonly at: number;
  readonly change: Change<Value>;
}

/**
 * Changes that the member has made to something of which the app holds several copies, such as
 * another member in a list, on a profile and in a conversation. It keeps no copy itself, since each
 * of them knows what the others lack: whoever shows one lays the changes over it with `over`.
 */
export class Changes<Key, Value> {
  private readonly noted = new Map<Key, readonly Noted<Value>[]>();
  private readonly pressed = new Map<Key, readonly Change<Value>[]>();
  private readonly watchers = new Listeners<(key: Key) => void>();
  private time = 0;

  /**
   * The time by this object's own count. Keep it with a copy that you ask the server for: the copy
   * includes all changes from before.
   */
  get now(): number {
    return this.time;
  }

  /**
   * The copy with the changes that are newer. `asked` is what `now` was when it was asked for;
   * without it all changes count as newer.
   */
  over(key: Key, copy: Value, asked = 0): Value {
    const news = (this.noted.get(key) ?? []).filter(({ at }) => at > asked);
    const changes = [...news.map(({ change }) => change), ...(this.pressed.get(key) ?? [])];
    return changes.reduce((value, change) => change(value), copy);
  }

  /** Shows a change that the server is being asked for, until the returned function is called. */
  show(key: Key, change: Change<Value>): () => void {
    // Each press gets a function of its own: two presses for the same change end separately.
    const own: Change<Value> = (value) => change(value);
    this.pressed.set(key, [...(this.pressed.get(key) ?? []), own]);
    this.tell(key);
    return () => {
      const others = this.pressed.get(key)?.filter((each) => each !== own) ?? [];
      this.pressed.set(key, others);
      this.tell(key);
    };
  }

  /** Keeps a change that the server has taken. */
  note(key: Key, change: Change<Value>): void {
    const noted = { at: ++this.time, change };
    this.noted.set(key, [...(this.noted.get(key) ?? []), noted]);
    this.tell(key);
  }

  /** Calls the watcher with the key of each thing that looks different now. */
  readonly watch = (watcher: (key: Key) => void): (() => void) => this.watchers.add(watcher);

  private tell(key: Key): void {
    this.watchers.forEach((watcher) => {
      watcher(key);
    });
  }
}
