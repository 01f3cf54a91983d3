/** Reads of one thing may overtake each other: a late answer must not replace a newer one. */
export class RunningRead {
  /** The reads of each thing, in the order in which they were sent. */
  private static readonly running = new Map<string, RunningRead[]>();

  private outdatedBy: "nothing" | "change" | "newerRead" = "nothing";

  constructor(private readonly name: string) {
    RunningRead.running.set(name, [...RunningRead.of(name), this]);
  }

  get isOutdated(): boolean {
    return this.outdatedBy !== "nothing";
  }

  /**
   * A change on the device has outdated the read, and no newer read has answered since: the server
   * has to be asked again.
   */
  get isOutdatedByChange(): boolean {
    return this.outdatedBy === "change";
  }

  /** To be called after a change on the device: reads that began before don't know of it. */
  static outdate(name: string): void {
    for (const read of RunningRead.of(name)) {
      read.outdatedBy = "change";
    }
  }

  private static of(name: string): readonly RunningRead[] {
    return RunningRead.running.get(name) ?? [];
  }

  /** To be called when the answer has come. */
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
