/** Who listens to something. One function may listen twice and end each by itself. */
export class Listeners<Listener> {
  private readonly entries = new Set<{ readonly listener: Listener }>();

  /** Returns what ends it. */
  add(listener: Listener): () => void {
    const entry = { listener };
    this.entries.add(entry);
    return () => {
      this.entries.delete(entry);
    };
  }

  /** Whoever ends while an event runs doesn't hear of it any more: its screen may be gone. */
  forEach(tell: (listener: Listener) => void): void {
    for (const entry of [...this.entries]) {
      if (this.entries.has(entry)) {
        tell(entry.listener);
      }
    }
  }
}
