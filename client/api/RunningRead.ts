/** Reads of one thing may overtake each other: a late answer must not replace a newer one. */
export class RunningRead {
  /** In the order in which they were sent. */
  private static readonly running = new Map<string, RunningRead[]>();

  private outdatedBy: "nothing" | "change" | "newerRead" = "nothing";

  constructor(private readonly name: string) {
    RunningRead.running.set(name, [...RunningRead.of(name), this]);
  }

  get isOutdated(): boolean {
    return this.outdatedBy !== "nothing";
  }

  /** Nobody else has asked since the change: what the server had to tell is still to be read. */
  get isOutdatedByChange(): boolean {
    return this.outdatedBy === "change";
  }

  /** Call it after a change on the device: what was asked for before doesn't know of it. */
  static outdate(name: string): void {
    for (const read of RunningRead.of(name)) {
      read.outdatedBy = "change";
    }
  }

  private static of(name: string): readonly RunningRead[] {
    return RunningRead.running.get(name) ?? [];
  }

  /** Call it with the answer in hand. */
  outdateOlder(): void {
    const reads = RunningRead.of(this.name);
    for (const older of reads.slice(0, reads.indexOf(this))) {
      older.outdatedBy = "newerRead";
    }
  }

  end(): void {
    const others = RunningRead.of(this.name).filter((read) => read !== this);
    if (others.length > 0) {
      RunningRead.running.set(this.name, others);
    } else {
      RunningRead.running.delete(this.name);
    }
  }
}
