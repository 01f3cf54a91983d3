/** Runs operations that touch the same thing one after another, in the order in which they came. */
export class Turns {
  private readonly last = new Map<string, Promise<unknown>>();

  take<Result>(name: string, operation: () => Promise<Result>): Promise<Result> {
    const before = this.last.get(name);
    const turn = before ? before.then(operation) : operation();
    const end = turn
      .catch(() => {})
      .then(() => {
        if (this.last.get(name) === end) {
          this.last.delete(name);
        }
      });
    this.last.set(name, end);
    return turn;
  }

  /** The names for which operations are running or waiting. */
  names(): Iterable<string> {
    return this.last.keys();
  }
}
