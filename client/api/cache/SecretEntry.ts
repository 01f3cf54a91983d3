import { Turns } from "../../core/Turns";
import type { CacheKey } from "../../model/CacheKey";
import type { FieldType, ValueOf } from "../../model/fieldTypes";
import { Parser } from "../../model/Parser";
import { deleteSecret, readSecret, writeSecret } from "../../platform/secrets";
import type { Entry } from "./CacheEntry";
import type { CacheFolder } from "./CacheFolder";

interface Description<Type> {
  readonly key: CacheKey;
  readonly type: Type;
  /** The folder in which earlier versions of the app kept it as clear text. */
  readonly clearFolder: CacheFolder;
}

/** What the clear file of an earlier version holds, as JSON text; null when it can't be read. */
function textOfClearFile(file: string): string | null {
  try {
    const entry: { data?: unknown } | null = JSON.parse(file);
    return entry?.data == null ? null : JSON.stringify(entry.data);
  } catch {
    return null;
  }
}

/**
 * An entry that lies in the phone's protected store. It stays in memory too, for each request needs
 * it, and so that a member is signed in for this run even when the protected store fails.
 */
export class SecretEntry<Type extends FieldType> implements Entry<ValueOf<Type>> {
  private readonly turns = new Turns();
  /** JSON text; null for none, undefined until it was read. */
  private memory: string | null | undefined;
  /** What the protected store holds, as far as this run of the app knows. */
  private stored: string | null = null;

  constructor(private readonly description: Description<Type>) {}

  get(): Promise<ValueOf<Type> | null> {
    return this.guard("read", null, this.read());
  }

  /** Fails when the protected store does: what can't be read now is not missing. */
  read(): Promise<ValueOf<Type> | null> {
    const { key, type } = this.description;
    return this.turns.take(key, async () => {
      if (this.memory === undefined) {
        this.memory = await this.load();
      }
      try {
        return this.memory === null ? null : Parser.fromJsonStringToType(type, this.memory);
      } catch {
        console.error(`The secret ${key} can't be understood`);
        return null;
      }
    });
  }

  /** Takes over what another tab has stored meanwhile, and tells whether it has. */
  refresh(): Promise<boolean> {
    const { key } = this.description;
    const refreshed = this.turns.take(key, async () => {
      const stored = await readSecret(key);
      if (stored === null || stored === this.stored) {
        return false;
      }
      this.memory = stored;
      this.stored = stored;
      return true;
    });
    return this.guard("refresh", false, refreshed);
  }

  set(value: ValueOf<Type>): Promise<boolean> {
    const { key, type } = this.description;
    const written = this.turns.take(key, async () => {
      this.memory = Parser.fromTypeToJsonString(type, value);
      await this.store(this.memory);
      await this.removeClearFile();
      return true;
    });
    return this.guard("write", false, written);
  }

  delete(): Promise<boolean> {
    const { key } = this.description;
    const deleted = this.turns.take(key, async () => {
      this.memory = null;
      await this.removeClearFile();
      await deleteSecret(key);
      return true;
    });
    return this.guard("delete", false, deleted);
  }

  private guard<Result>(
    doing: string,
    otherwise: Result,
    operation: Promise<Result>,
  ): Promise<Result> {
    return operation.catch(() => {
      // The error itself may quote the secret.
      console.error(`Could not ${doing} the secret ${this.description.key}`);
      return otherwise;
    });
  }

  private async load(): Promise<string | null> {
    const { key, clearFolder } = this.description;
    const stored = await readSecret(key);
    this.stored = stored;
    const clearFile = await clearFolder.inTurn(key, () => clearFolder.read(key));
    if (clearFile === null) {
      return stored;
    }
    const text = stored ?? textOfClearFile(clearFile);
    if (text !== null && stored === null) {
      try {
        await this.store(text);
      } catch {
        console.error(`Could not protect the secret ${key} yet`);
        return text;
      }
    }
    await this.removeClearFile();
    return text;
  }

  private async store(text: string): Promise<void> {
    await writeSecret(this.description.key, text);
    this.stored = text;
  }

  private removeClearFile(): Promise<boolean> {
    const { key, clearFolder } = this.description;
    return clearFolder.inTurn(key, () => clearFolder.remove(key));
  }
}
