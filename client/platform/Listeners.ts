/** The functions that listen to something. One may be added twice, and is then removed twice. */
export class Listeners<Listener> {
  private readonly entries = new Set<{ readonly listener: Listener }>();

  get size(): number {
    return this.entries.size;
  }

  /** Returns the function that removes the listener. */
  add(listener: Listener): () => void {
    const entry = { listener };
    this.entries.add(entry);
    return () => {
      this.entries.delete(entry);
    };
  }

  /**
   * A listener that is removed while an event is being told doesn't hear it any more: its screen
   * may be gone.
   */
  forEach(tell: (listener: Listener) => void): void {
    for (const entry of [...this.entries]) {
      if (this.entries.has(entry)) {
        tell(entry.listener);
      }
    }
  }
}
