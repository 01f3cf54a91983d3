import type { CacheKey } from "../../model/CacheKey";
import type { FieldType, ValueOf } from "../../model/fieldTypes";
import { Parser } from "../../model/Parser";
import { type CacheFolder, memberFolder, phoneFolder } from "./CacheFolder";
import { FOREVER } from "./lifetimes";

/** What files may hold in place of the time at which an entry expires. */
const NEVER_EXPIRES: readonly unknown[] = [FOREVER, -1, undefined, null];

/** A value that is kept from one run of the app to the next. Its methods never fail. */
export interface Entry<Value> {
  /** Null when there is none, when it has expired, and when it can't be read. */
  get(): Promise<Value | null>;
  set(value: Value): Promise<boolean>;
  delete(): Promise<boolean>;
}

/** `CacheKey` names most of them. */
export type EntryName = CacheKey | "CACHE_APPLE_SIGN_IN_USER" | "CACHE_NEW_BUILD";

export interface EntryDescription<Type> {
  readonly key: EntryName;
  readonly type: Type;
  /** One of the `lifetimes`; for ever when absent. */
  readonly lifetime?: number;
  /** Belongs to the phone rather than to the member: it outlives a sign-out, and never expires. */
  readonly isPersistent?: boolean;
}

const secondsNow = () => Math.round(Date.now() / 1000);

/** An id may come from a link: nothing in it may lead to another file. */
export function fileNameOf(key: string, id: string | number): string {
  const safe = String(id).replace(/[^\w-]/gu, (character) => {
    return `~${character.codePointAt(0)?.toString(16)}~`;
  });
  return `${key}_${safe}`;
}

/** Removes an entry that has expired. Entries without a time, and other files, stay. */
export async function removeExpired(folder: CacheFolder, name: string): Promise<void> {
  await folder.inTurn(name, async () => {
    // The time stands at the end of the file. To parse all of it would take longer.
    const [, expiresAt] = /"ttl":(\d+)\}$/.exec((await folder.read(name)) ?? "") ?? [];
    if (Number(expiresAt) !== FOREVER && Number(expiresAt) < secondsNow()) {
      await folder.remove(name);
    }
  });
}

/** An entry of the file cache, converted by its declared type. */
export class CacheEntry<Type extends FieldType> implements Entry<ValueOf<Type>> {
  private readonly folder: CacheFolder;

  constructor(
    private readonly description: EntryDescription<Type>,
    private readonly name: string = description.key,
  ) {
    this.folder = description.isPersistent ? phoneFolder : memberFolder;
  }

  /** Grows with every deletion: an answer that was asked for before one must not be stored. */
  get deletions(): number {
    return this.folder.deletionsOf(this.name);
  }

  get(): Promise<ValueOf<Type> | null> {
    return this.inTurn("read", null, () => this.read());
  }

  set(value: ValueOf<Type>): Promise<boolean> {
    return this.inTurn("write", false, () => this.write(value));
  }

  delete(): Promise<boolean> {
    return this.guard("delete", false, this.folder.delete(this.name));
  }

  /**
   * Changes the stored value, in one step with reading it: between the two, another member could
   * have signed in. Null when there is no value to change.
   */
  update(change: (value: ValueOf<Type>) => void): Promise<ValueOf<Type> | null> {
    return this.inTurn("update", null, async () => {
      const value = await this.read();
      if (value !== null) {
        change(value);
        await this.write(value);
      }
      return value;
    });
  }

  private inTurn<Result>(
    doing: string,
    otherwise: Result,
    operation: () => Promise<Result>,
  ): Promise<Result> {
    return this.guard(doing, otherwise, this.folder.inTurn(this.name, operation));
  }

  private guard<Result>(
    doing: string,
    otherwise: Result,
    operation: Promise<Result>,
  ): Promise<Result> {
    return operation.catch(() => {
      // The error itself may quote what the entry holds.
      console.error(`Could not ${doing} the cache entry ${this.description.key}`);
      return otherwise;
    });
  }

  private async read(): Promise<ValueOf<Type> | null> {
    const text = await this.folder.read(this.name);
    const entry: { data?: unknown; ttl?: unknown } | null = text === null ? null : JSON.parse(text);
    if (!entry) {
      return null;
    }
    if (this.hasExpired(entry.ttl)) {
      await this.folder.remove(this.name);
      return null;
    }
    return Parser.fromValueToType(this.description.type, entry.data) ?? null;
  }

  /** More than the whole lifetime is left if the phone's clock was ahead at the writing. */
  private hasExpired(ttl: unknown): boolean {
    const { lifetime = FOREVER } = this.description;
    const secondsLeft = Number(ttl) - secondsNow();
    return (
      !NEVER_EXPIRES.includes(ttl) &&
      (secondsLeft < 0 || (lifetime !== FOREVER && secondsLeft > lifetime))
    );
  }

  private async write(value: ValueOf<Type>): Promise<boolean> {
    const { type, lifetime = FOREVER, isPersistent } = this.description;
    const data = Parser.fromTypeToValue(type, value);
    const ttl = isPersistent ? -1 : lifetime && secondsNow() + lifetime;
    try {
      await this.folder.write(this.name, JSON.stringify({ data, ttl }));
    } catch (error) {
      // On a phone without room, the older value that is stored would pass for the newest.
      await this.folder.remove(this.name);
      throw error;
    }
    return true;
  }
}

/** Entries of one kind, one for each member, conversation or filter. */
export class CacheEntries<Type extends FieldType> {
  constructor(private readonly description: EntryDescription<Type>) {}

  of(id: string | number): CacheEntry<Type> {
    return new CacheEntry(this.description, fileNameOf(this.description.key, id));
  }

  async deleteAll(): Promise<boolean> {
    const { key, isPersistent } = this.description;
    try {
      const folder = isPersistent ? phoneFolder : memberFolder;
      await folder.deleteAll(`${key}_`);
      return true;
    } catch {
      console.error(`Could not delete the cache entries ${key}`);
      return false;
    }
  }
}
