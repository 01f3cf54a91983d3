import type { FieldType } from "../../model/fieldTypes";
import { CacheEntry, type EntryDescription } from "./CacheEntry";

/**
 * The cache of all further pages, which keeps none of them. If one can't be loaded, the first page
 * is deleted, too: the list has changed, or the member may not see it any longer.
 */
class FurtherPage<Type extends FieldType> extends CacheEntry<Type> {
  async get(): Promise<null> {
    return null;
  }

  async set(): Promise<boolean> {
    return true;
  }
}

/** The first page of a list, whatever its length. */
export class FirstPageEntry<Type extends FieldType> extends CacheEntry<Type> {
  private readonly furtherPage: CacheEntry<Type>;

  constructor(description: EntryDescription<Type>) {
    super(description);
    this.furtherPage = new FurtherPage(description);
  }

  /** What a read of the page that begins at `start` takes as its cache. */
  forPage(start: number): CacheEntry<Type> {
    return start === 0 ? this : this.furtherPage;
  }
}
