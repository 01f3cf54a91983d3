import { Listeners } from "./Listeners";

type Change<Value> = (value: Value) => Value;

interface Noted<Value> {
  readonly at: number;
  readonly change: Change<Value>;
}

/**
 * What the member has changed, and nothing that the server has told: each of its copies holds another part,
 * and the newest would wipe what the others know. Whoever shows a copy lays the changes over it.
 */
export class Changes<Key, Value> {
  private readonly noted = new Map<Key, readonly Noted<Value>[]>();
  private readonly pressed = new Map<Key, readonly Change<Value>[]>();
  private readonly watchers = new Listeners<(key: Key) => void>();
  private time = 0;

  /** To be remembered with a copy that is asked for now: it knows of the changes until then. */
  get now(): number {
    return this.time;
  }

  /** The copy as it is by now. Without `asked` nobody knows when it was read. */
  over(key: Key, copy: Value, asked = 0): Value {
    const news = (this.noted.get(key) ?? []).filter(({ at }) => at > asked);
    const changes = [...news.map(({ change }) => change), ...(this.pressed.get(key) ?? [])];
    return changes.reduce((value, change) => change(value), copy);
  }

  /** For a press on its way to the server: shows until the result is called. */
  show(key: Key, change: Change<Value>): () => void {
    // One of its own for each press: the same one may be pressed twice.
    const own: Change<Value> = (value) => change(value);
    this.pressed.set(key, [...(this.pressed.get(key) ?? []), own]);
    this.tell(key);
    return () => {
      const others = this.pressed.get(key)?.filter((each) => each !== own) ?? [];
      this.pressed.set(key, others);
      this.tell(key);
    };
  }

  /** For what the server has taken. */
  note(key: Key, change: Change<Value>): void {
    const noted = { at: ++this.time, change };
    this.noted.set(key, [...(this.noted.get(key) ?? []), noted]);
    this.tell(key);
  }

  /** Tells whose copies look different now. */
  readonly watch = (watcher: (key: Key) => void): (() => void) => this.watchers.add(watcher);

  private tell(key: Key): void {
    this.watchers.forEach((watcher) => {
      watcher(key);
    });
  }
}
