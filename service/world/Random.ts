/** Random numbers that can be repeated: the same seed gives the same numbers. */
export class Random {
  /**
   * Each draw moves this on, so repeatable results need the same draws in the same order.
   */
  private state = 0;

  constructor(seed: string) {
    for (const letter of seed) {
      this.state = Math.imul(this.state ^ letter.charCodeAt(0), 0x9e3779b1);
      this.state ^= this.state >>> 15;
    }
  }

  /** At least 0 and less than 1. */
  next(): number {
    // `| 0` wraps the sum to 32 bits, which the shifts and `Math.imul` below work on.
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  whole(from: number, to: number): number {
    // Both ends are included: for 1 to 4, a draw of 0.99 gives 1 + floor(3.96) = 4.
    return from + Math.floor(this.next() * (to - from + 1));
  }

  chance(share: number): boolean {
    return this.next() < share;
  }

  pick<T>(list: readonly T[]): T {
    const index = this.whole(0, list.length - 1);
    if (index < 0) {
      throw new Error("Nothing to pick from");
    }
    return list[index] as T;
  }

  shuffle<T>(list: readonly T[]): T[] {
    // The caller's list stays as it is; only the copy is reordered.
    const shuffled = [...list];
    for (let last = shuffled.length - 1; last > 0; last--) {
      const other = this.whole(0, last);
      [shuffled[last], shuffled[other]] = [shuffled[other] as T, shuffled[last] as T];
    }
    return shuffled;
  }
}
