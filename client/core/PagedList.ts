import { isSame } from "./isSame";
import { Presenter } from "./Presenter";

type Key = string | number;

export interface Page<Row> {
  readonly rows: readonly Row[];
  readonly hasMore: boolean;
  /** What the server wants back when asked for the next page, such as the time of its list. */
  readonly stamp?: number;
}

/** How far a list has come. Each server method takes one of these to find the next page. */
export interface Progress<Row> {
  /** Rows that the server has sent, less those removed since. */
  readonly offset: number;
  readonly pages: number;
  /** How many rows the server has dropped since, for methods that count whole pages. */
  readonly dropped: number;
  readonly rows: readonly Row[];
  /** The `stamp` of the page that came last; 0 when the first one is asked for. */
  readonly stamp: number;
}

interface ListSource<Row> {
  /** What is listed, for the log: "the members you like". */
  readonly name: string;
  readonly keyOf: (row: Row) => Key;
  /** Loads the page that follows what is there already: the first one at the beginning. */
  readonly load: (progress: Progress<Row>) => Promise<Page<Row>>;
  /** The first page as it was last time, shown until the server has answered. */
  readonly loadCached?: () => Promise<Page<Row> | null>;
  /** For servers that tell whether there is a newer first page; null when there isn't. */
  readonly loadNews?: (stamp: number) => Promise<Page<Row> | null>;
  /**
   * The server is told which rows are there, not how many, and sends others: none is skipped,
   * however its list moves meanwhile.
   */
  readonly isAskedByRows?: boolean;
  /**
   * The value by which the server sorts, greatest first. It shows how far down a fresh first page
   * reaches. Without it, the rows that this page shares with the list show it.
   */
  readonly rankOf?: (row: Row) => number;
  /** Tells the member that the list couldn't be refreshed: the old rows would pass for new ones. */
  readonly tellFailure?: (error: unknown) => void;
  /** Sorts or groups the rows after each change. Otherwise they stand as the server sends them. */
  readonly arrange?: (rows: readonly Row[]) => readonly Row[];
}

interface ListState<Row> {
  readonly rows: readonly Row[];
  /** False until there are rows to show, or until it is certain that there are none. */
  readonly isLoaded: boolean;
  readonly hasMore: boolean;
  /** The member has pulled for a fresh list and waits for it. */
  readonly isRefreshing: boolean;
  /** The first page could not be loaded. Rows that are there stay. */
  readonly hasFailed: boolean;
  /** The next page could not be loaded. */
  readonly hasMoreFailed: boolean;
  /** A fresh first page waits for the member to ask for it. */
  readonly hasNews: boolean;
}

const BEGINNING = { offset: 0, pages: 0, dropped: 0, rows: [], stamp: 0 };

const NOTHING = {
  rows: [],
  isLoaded: false,
  hasMore: false,
  isRefreshing: false,
  hasFailed: false,
  hasMoreFailed: false,
  hasNews: false,
};

interface Removal<Row> {
  /**
   * The list's clock at the removal: pages that were asked for before may still hold the row.
   * Infinite while the server is removing it, since no page can be trusted until then.
   */
  at: number;
  /** The row to put back when the server refuses; null when a later page has to bring it. */
  row: Row | null;
  /** The rows that stood below it. */
  readonly followers: readonly Row[];
}

/**
 * The time from one request for the first page to the next. Answers to requests of an earlier round
 * are dropped.
 */
class Round {
  isLoadingFirst = false;
  isLoadingMore = false;
  /** The member has reached the end of the list meanwhile. The view tells of that only once. */
  isMoreWanted = false;
}

/** Without a limit, a server that only repeats rows would be asked for ever. */
const MOST_PAGES_WITHOUT_NEWS = 3;

/**
 * A list that comes page by page. What the member did after a page was asked for stands: a late
 * answer brings no removed row back and undoes no change.
 */
export class PagedList<Row> extends Presenter<ListState<Row>> {
  private offset = 0;
  private pages = 0;
  private dropped = 0;
  private stamp = 0;
  private round = new Round();

  /** Counts requests, removals and changes, so that they can be told from what came before. */
  private clock = 0;
  private askedAt = 0;
  private news: { readonly page: Page<Row>; readonly asked: number } | null = null;
  private removed = new Map<Key, Removal<Row>>();
  private readonly changed = new Map<Key, number>();
  /** Rows that came by `put`, and that no page has held yet, with the clock at that time. */
  private readonly told = new Map<Key, number>();
  /** For each call of `drop`, the clock when the server had dropped the row; infinite until then. */
  private readonly unlisted: { at: number }[] = [];

  constructor(private readonly source: ListSource<Row>) {
    super(NOTHING);
  }

  get keyOf(): (row: Row) => Key {
    return this.source.keyOf;
  }

  /** The first page, for a list that is shown for the first time, or once more after a failure. */
  readonly load = async (): Promise<void> => {
    this.change({ hasFailed: false });
    const fresh = this.loadFirst("replace");
    await this.showCached(this.round);
    await fresh;
  };

  /**
   * For each showing of the page: loads the list if that has failed before, or if only the stored
   * page is there.
   */
  protected readonly ensure = (): void => {
    const isThere = this.state.isLoaded && this.pages > 0;
    if (!isThere && !this.round.isLoadingFirst) {
      this.load();
    } else if (this.state.hasMoreFailed) {
      this.retryMore();
    }
  };

  /**
   * For each showing, like `ensure`, of a list that also changes without the member: its rows are
   * brought up to date.
   */
  protected readonly renew = (): void => {
    if (!this.round.isLoadingFirst) {
      const isThere = this.state.isLoaded && this.pages > 0;
      isThere ? this.update() : this.load();
    }
  };

  /** Loads the first page again; further ones follow as the member scrolls. */
  readonly refresh = async (): Promise<void> => {
    this.change({ isRefreshing: true });
    await this.loadFirst("replace");
  };

  /** Merges a fresh first page into the rows that are there: the member keeps their place. */
  readonly update = (): Promise<void> => this.loadFirst("merge");

  /**
   * Asks for a fresh first page without showing it: if it is worth a look, the member is told that
   * there is news. If the list was loaded anew meanwhile, the answer is dropped.
   */
  protected async lookForNews(isWorthIt: (fresh: readonly Row[]) => boolean): Promise<void> {
    const { round, clock, stamp } = this;
    const page = await this.loadNews();
    const isCurrent = round === this.round && stamp === this.stamp && !round.isLoadingFirst;
    if (page && isCurrent && isWorthIt(page.rows)) {
      this.news = { page, asked: clock };
      this.change({ hasNews: true });
    }
  }

  private loadNews(): Promise<Page<Row> | null> {
    const { load, loadNews } = this.source;
    return loadNews && this.pages > 0 ? loadNews(this.stamp) : load(BEGINNING);
  }

  /** The rows that the member sees, and those of a fresh page that waits for them. */
  protected get allRows(): readonly Row[] {
    return [...this.state.rows, ...(this.news?.page.rows ?? [])];
  }

  readonly showNews = (): void => {
    if (this.news) {
      this.round = new Round();
      this.takeFirst(this.news.page, this.news.asked, "replace");
    }
  };

  /** For another filter: nothing of the old list stays, nor of what was asked for it. */
  readonly restart = (): Promise<void> => {
    this.removed = new Map();
    this.changed.clear();
    this.told.clear();
    this.news = null;
    this.pages = 0;
    this.round = new Round();
    this.change(NOTHING);
    return this.load();
  };

  /**
   * The next page, for a member who comes near the end. After a failure it waits for `retryMore`:
   * each change at the foot of a list counts as coming near, so that it would ask without a pause.
   */
  readonly more = async (): Promise<void> => {
    const { isLoaded, hasMore, hasMoreFailed } = this.state;
    const { round } = this;
    if (!isLoaded || !hasMore || hasMoreFailed || round.isLoadingMore) {
      return;
    }
    if (round.isLoadingFirst) {
      round.isMoreWanted = true;
      return;
    }
    round.isLoadingMore = true;
    try {
      let pagesWithoutNews = 0;
      for (;;) {
        const { isEnough, isNews } = await this.addPage(round);
        pagesWithoutNews = isNews ? 0 : pagesWithoutNews + 1;
        if (isEnough) {
          return;
        }
        if (pagesWithoutNews === MOST_PAGES_WITHOUT_NEWS) {
          this.change({ hasMore: false });
          return;
        }
      }
    } catch (error) {
      console.error(`Could not load more of ${this.source.name}`, error);
      if (round === this.round) {
        this.change({ hasMoreFailed: true });
      }
    } finally {
      round.isLoadingMore = false;
    }
  };

  /** Asks again for the next page, which has failed before. */
  readonly retryMore = (): Promise<void> => {
    this.change({ hasMoreFailed: false });
    return this.more();
  };

  /**
   * Takes a row out at once. It comes back in its place when `work`, the server's part of the
   * removal, fails.
   */
  remove(key: Key, work?: Promise<unknown>): void {
    const { removed } = this;
    const { rows } = this.state;
    const place = rows.findIndex((row) => this.keyOf(row) === key);
    const row = rows[place];
    const removedAt = ++this.clock;
    // A row that isn't there was removed before, or a page that is on its way may still bring it.
    const known = row === undefined ? removed.get(key) : null;
    const removal = known ?? { at: 0, row: row ?? null, followers: rows.slice(place + 1) };
    removal.at = Math.max(removal.at, work ? Number.POSITIVE_INFINITY : removedAt);
    removed.set(key, removal);
    if (row !== undefined) {
      this.moveUp();
      this.show(rows.filter((other) => other !== row));
    }
    work?.then(
      () => this.noteEnd(removal, removedAt),
      () => {
        // The list may show another filter by now, to which the row doesn't belong.
        if (removed === this.removed) {
          this.putBack(key);
        }
      },
    );
    if (row !== undefined && this.state.rows.length === 0 && this.state.hasMore) {
      // Nobody can scroll to the next page of an empty list.
      this.change({ isLoaded: false });
      this.loadFirst("replace");
    }
  }

  /** Changes a row, or adds one of which the server has just told. */
  put(row: Row): void {
    const key = this.keyOf(row);
    this.told.set(key, this.clock + 1);
    this.removed.delete(key);
    if (!this.alter(key, () => row)) {
      this.changed.set(key, ++this.clock);
      this.show([row, ...this.state.rows]);
    }
  }

  /** Changes a row where it stands, unless it has gone meanwhile. */
  alter(key: Key, change: (row: Row) => Row): boolean {
    const { rows } = this.state;
    const isThere = rows.some((row) => this.keyOf(row) === key);
    if (isThere) {
      this.changed.set(key, ++this.clock);
      this.show(rows.map((row) => (this.keyOf(row) === key ? change(row) : row)));
    }
    return isThere;
  }

  /** For a row that still shows here, but that the server takes off its list with this work. */
  drop(work: Promise<unknown>): void {
    const droppedAt = ++this.clock;
    const drop = { at: Number.POSITIVE_INFINITY };
    this.unlisted.push(drop);
    this.moveUp();
    work.then(
      () => this.noteEnd(drop, droppedAt),
      () => {
        drop.at = droppedAt;
      },
    );
  }

  /**
   * The rest of the server's list has moved up. It is better to count one row too many, which is
   * sent twice, than one too few: a row would never be seen.
   */
  private moveUp(): void {
    this.offset--;
    this.dropped++;
  }

  /** The server has removed a row: pages that came since it began may still have counted it. */
  private noteEnd(removal: { at: number }, begunAt: number): void {
    removal.at = ++this.clock;
    if (this.askedAt > begunAt) {
      this.moveUp();
    }
  }

  /** Puts a removed row back, above the first of its followers that is still there. */
  private putBack(key: Key): void {
    const removal = this.removed.get(key);
    this.removed.delete(key);
    const keys = this.state.rows.map(this.keyOf);
    if (removal?.row == null || keys.includes(key)) {
      return;
    }
    const { row, followers } = removal;
    const next = followers.find((other) => keys.includes(this.keyOf(other)));
    const place = next === undefined ? keys.length : keys.indexOf(this.keyOf(next));
    // The row is in its place before `arrange` runs, which may treat one in a new place as new.
    this.change({
      rows: [...this.state.rows.slice(0, place), row, ...this.state.rows.slice(place)],
    });
    this.rearrange();
  }

  private async showCached(round: Round): Promise<void> {
    const page = await this.source.loadCached?.().catch((error: unknown) => {
      console.error(`Could not read the stored page of ${this.source.name}`, error);
      return null;
    });
    if (page?.rows.length && round === this.round && !this.state.isLoaded) {
      // Rows that came by `put` meanwhile are newer.
      const { rows } = this.state;
      const known = new Set(rows.map(this.keyOf));
      const stored = page.rows.filter((row) => !known.has(this.keyOf(row)));
      this.show([...rows, ...stored], { isLoaded: true });
    }
  }

  private async loadFirst(way: "replace" | "merge"): Promise<void> {
    const { clock } = this;
    const { isMoreWanted, isLoadingMore } = this.round;
    const round = new Round();
    this.round = round;
    round.isLoadingFirst = true;
    round.isMoreWanted = isMoreWanted || isLoadingMore;
    try {
      this.askedAt = ++this.clock;
      const page = await (way === "merge" ? this.loadNews() : this.source.load(BEGINNING));
      if (round !== this.round) {
        return;
      }
      if (page) {
        this.takeFirst(page, clock, way);
      } else {
        // Nothing is newer, so a page that still waits for the member is out of date. And this
        // request may have replaced a refresh, whose spinner has to end.
        this.news = null;
        this.change({ isRefreshing: false, hasFailed: false, hasNews: false });
      }
    } catch (error) {
      console.error(`Could not load ${this.source.name}`, error);
      if (round === this.round) {
        if (this.state.isLoaded && this.state.isRefreshing) {
          this.source.tellFailure?.(error);
        }
        this.change({ hasFailed: true, isRefreshing: false });
      }
    }
    round.isLoadingFirst = false;
    if (round === this.round && round.isMoreWanted) {
      round.isMoreWanted = false;
      this.more();
    }
  }

  private takeFirst(page: Page<Row>, asked: number, way: "replace" | "merge"): void {
    const { keyOf } = this;
    const { rankOf = () => 0 } = this.source;
    const shown = new Map(this.state.rows.map((row) => [keyOf(row), row]));
    const fresh = new Map<Key, Row>();
    for (const row of page.rows) {
      const key = keyOf(row);
      if (!this.wasRemovedSince(asked, key)) {
        const known = shown.get(key);
        // A row that hasn't changed stays the same object, so that it isn't drawn again.
        const isKept =
          known &&
          // A change since the request is newer than the page, unless the list heard of it late:
          // then the page has the row in a higher rank.
          ((this.wasChangedSince(asked, key) && rankOf(known) >= rankOf(row)) ||
            isSame(known, row));
        fresh.set(key, isKept ? known : row);
      }
    }
    const newest = [...fresh.values()];
    // If the fresh page is the only one, rows that it doesn't hold have gone.
    const reached = way === "merge" && this.pages > 0 && page.hasMore ? this.reachedBy(newest) : [];
    const isMerged = reached.length > 0;
    const isTold = (row: Row) => (this.told.get(keyOf(row)) ?? 0) > asked;
    const hasGone = (row: Row) => !fresh.has(keyOf(row)) && !isTold(row);
    const gone = new Set((isMerged ? reached : this.state.rows).filter(hasGone));
    const older = this.state.rows.filter((row) => !fresh.has(keyOf(row)) && !gone.has(row));
    const unlisted = this.unlisted.filter(({ at }) => at > asked).length;
    const removed = page.rows.filter((row) => this.wasRemovedSince(asked, keyOf(row))).length;
    // The next page follows the fresh one, even if older rows are there already: nobody knows how
    // far the server's list has moved below, and somebody in between would never be seen.
    this.offset = fresh.size - unlisted;
    this.pages = 1;
    this.dropped = removed + unlisted;
    if (!isMerged) {
      for (const removal of this.removed.values()) {
        removal.row = null;
      }
    }
    this.news = null;
    this.noteSent(page);
    this.show(isMerged ? [...newest, ...older] : [...older, ...newest], {
      isLoaded: true,
      hasMore: page.hasMore,
      isRefreshing: false,
      hasFailed: false,
      hasMoreFailed: false,
      hasNews: false,
    });
  }

  /**
   * The listed rows that a fresh first page covers: those of them that it lacks have gone. None
   * when the page doesn't join on to the older rows, or has another order: merged, the list would
   * have a gap.
   */
  private reachedBy(newest: readonly Row[]): readonly Row[] {
    const { keyOf } = this;
    const { rankOf } = this.source;
    const { rows } = this.state;
    if (rankOf) {
      const lowest = Math.min(...newest.map(rankOf));
      const reached = rows.filter((row) => rankOf(row) > lowest);
      return reached.every((row) => this.told.has(keyOf(row))) ? [] : reached;
    }
    const keys = newest.map(keyOf);
    const places = rows.map((row) => keys.indexOf(keyOf(row)));
    const common = places.filter((place) => place >= 0);
    const inOrder = [...common].sort((a, b) => a - b);
    const count = places.findLastIndex((place) => place >= 0) + 1;
    const joinsOn = count === rows.length || common.at(-1) === keys.length - 1;
    return joinsOn && isSame(common, inOrder) ? rows.slice(0, count) : [];
  }

  /**
   * `isEnough` is false when the page brought nothing new, or may have skipped some rows, although
   * there is more.
   */
  private async addPage(round: Round) {
    const { clock, offset, pages, dropped, stamp } = this;
    this.askedAt = ++this.clock;
    const start = Math.max(0, offset);
    const { rows } = this.state;
    const page = await this.source.load({ offset: start, pages, dropped, rows, stamp });
    if (round !== this.round) {
      return { isEnough: true, isNews: false };
    }
    this.noteSent(page);
    const { keyOf } = this;
    const known = new Set(this.state.rows.map(keyOf));
    const news = page.rows.filter((row) => {
      const key = keyOf(row);
      const isNew = !known.has(key) && !this.wasRemovedSince(clock, key);
      known.add(key);
      return isNew;
    });
    // Rows that were removed meanwhile have moved the rest up: this page may have skipped some.
    const mayHaveSlipped = this.offset < offset && !this.source.isAskedByRows;
    if (!mayHaveSlipped) {
      this.offset = start + page.rows.length;
      this.pages = pages + 1;
    }
    const hasMore = page.hasMore || mayHaveSlipped;
    this.show([...this.state.rows, ...news], { hasMore });
    // After an update, pages repeat the rows that are there, before they bring others.
    const isOnTheWay = page.rows.length > 0 && this.offset < this.state.rows.length;
    const isNews = news.length > 0 || mayHaveSlipped || isOnTheWay;
    return { isEnough: !hasMore || (news.length > 0 && !mayHaveSlipped), isNews };
  }

  private noteSent({ rows, stamp = 0 }: Page<Row>): void {
    this.stamp = stamp;
    for (const row of rows) {
      this.told.delete(this.keyOf(row));
      const removal = this.removed.get(this.keyOf(row));
      if (removal) {
        // The server may still refuse the removal: then this newer copy comes back.
        removal.row = row;
      }
    }
  }

  private wasRemovedSince(asked: number, key: Key): boolean {
    return (this.removed.get(key)?.at ?? 0) > asked;
  }

  private wasChangedSince(asked: number, key: Key): boolean {
    return (this.changed.get(key) ?? 0) > asked;
  }

  /** Arranges the rows anew, when something else has changed on which their order depends. */
  protected rearrange(): void {
    this.show(this.state.rows);
  }

  private show(rows: readonly Row[], rest: Partial<ListState<Row>> = {}): void {
    this.change({ ...rest, rows: this.source.arrange?.(rows) ?? rows });
  }
}
