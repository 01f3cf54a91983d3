import { Turns } from "../../core/Turns";
import { deletePath, listFiles, makeFolder, readText, writeText } from "../../platform/files";

interface Options {
  /** Whether texts stay in memory, so that only the first read of an entry touches its file. */
  readonly remembers: boolean;
}

function countUp(counts: Map<string, number>, name: string): void {
  counts.set(name, (counts.get(name) ?? 0) + 1);
}

/** Entries by name, each a file of its own. */
export class CacheFolder {
  private readonly turns = new Turns();
  private readonly memory = new Map<string, string>();
  private readonly deletions = new Map<string, number>();
  /** By prefix: how often all entries were deleted whose names begin with it. */
  private readonly sweeps = new Map<string, number>();

  constructor(
    private readonly path: string,
    private readonly options: Options = { remembers: false },
  ) {}

  /**
   * Without turns a read that runs beside a deletion could bring the deleted text back into the
   * memory, and a purge could miss a file that is just being written.
   */
  inTurn<Result>(name: string, operation: () => Promise<Result>): Promise<Result> {
    return this.turns.take(name, operation);
  }

  /** To be called within the entry's turn, as are `write` and `remove`. */
  async read(name: string): Promise<string | null> {
    const known = this.memory.get(name);
    if (known !== undefined) {
      return known;
    }
    const text = await readText(this.pathOf(name));
    if (text !== null) {
      this.remember(name, text);
    }
    return text;
  }

  async write(name: string, text: string): Promise<void> {
    try {
      await writeText(this.pathOf(name), text);
    } catch {
      // The folder is missing only before the first entry.
      await makeFolder(this.path);
      await writeText(this.pathOf(name), text);
    }
    this.remember(name, text);
  }

  async remove(name: string): Promise<boolean> {
    this.memory.delete(name);
    return deletePath(this.pathOf(name));
  }

  delete(name: string): Promise<boolean> {
    countUp(this.deletions, name);
    return this.inTurn(name, () => this.remove(name));
  }

  /** Grows whenever the entry is deleted: answers that were asked for before that are stale. */
  deletionsOf(name: string): number {
    let deletions = this.deletions.get(name) ?? 0;
    for (const [prefix, times] of this.sweeps) {
      deletions += name.startsWith(prefix) ? times : 0;
    }
    return deletions;
  }

  /** The names of the stored entries that begin with the prefix. */
  async names(prefix: string): Promise<string[]> {
    return (await listFiles(this.path)).filter((name) => name.startsWith(prefix));
  }

  /** Deletes all entries with the prefix but those `spared`, even one that is being written. */
  async deleteAll(prefix: string, spared: readonly string[] = []): Promise<void> {
    countUp(this.sweeps, prefix);
    const isMeant = (name: string) => name.startsWith(prefix) && !spared.includes(name);
    // Read before the stored names, which may lack an entry that is finished only meanwhile.
    const busy = [...this.turns.names()].filter(isMeant);
    const names = new Set([...busy, ...(await this.names(prefix)).filter(isMeant)]);
    await Promise.all([...names].map((name) => this.inTurn(name, () => this.remove(name))));
  }

  private pathOf(name: string): string {
    return `${this.path}/${name}`;
  }

  private remember(name: string, text: string): void {
    if (this.options.remembers) {
      this.memory.set(name, text);
    }
  }
}

// Installed phones hold files under these names.

/** What belongs to a member; emptied at every sign-out and after an upgrade. */
export const memberFolder = new CacheFolder("vanduNonPersistant");

/** What belongs to the phone; entries leave it only one by one. */
export const phoneFolder = new CacheFolder("vanduPersistant", { remembers: true });
