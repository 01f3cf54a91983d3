import { type Account, type ActivityList, isAccount, type Member } from "./members";
import type { World } from "./World";

const OTHERS_PER_MEMBER = 100;
/** How many older states of a list are kept: clients may still be paging through one. */
const SNAPSHOTS_PER_LIST = 3;

export type ActivityKind =
  | "like"
  | "view"
  | "photolike"
  | "photosuperlike"
  | "photocomment"
  | "question"
  | "askquestion"
  | "gift"
  | "askphoto"
  | "askprofile"
  | "askprivate"
  | "givesprivate"
  | "newphoto"
  | "tip";

/** In the order in which they stand in a list. */
const groups = ["superlikes", "likes", "filteredout", "none"] as const;
export type ActivityGroup = (typeof groups)[number];

export interface ActivityEntry {
  id: string;
  kind: ActivityKind;
  group: ActivityGroup;
  from: Member;
  at: number;
  photoId: number | null;
  questionId: number | null;
}

type Facts = Pick<ActivityEntry, "kind" | "from"> & Partial<Omit<ActivityEntry, "id">>;

/** A list as it stood at a moment; the time names it. */
interface Snapshot {
  timestamp: number;
  entries: ActivityEntry[];
}

/**
 * What one member has: the entries of the third list, and what they have done with entries, by id.
 */
interface Desk {
  others: ActivityEntry[];
  answered: Set<string>;
  read: Set<string>;
  seen: Partial<Record<ActivityList, Set<string>>>;
  snapshots: Partial<Record<ActivityList, Snapshot[]>>;
}

/** The activity that concerns a member, in three lists: likes, visits and everything else. */
export class Activity {
  private readonly desks = new Map<Account, Desk>();
  private lastId = 0;

  constructor(private readonly world: World) {}

  list(me: Account, list: ActivityList): ActivityEntry[] {
    const { others, answered } = this.deskOf(me);
    const entries =
      list === "ACTIVITY_LIKES"
        ? this.likes(me)
        : list === "ACTIVITY_VIEWS"
          ? this.views(me)
          : others;
    return entries
      .filter(({ id, from }) => !answered.has(id) && this.world.relations.canMeet(me, from))
      .sort(
        (a, b) =>
          groups.indexOf(a.group) - groups.indexOf(b.group) ||
          b.at - a.at ||
          b.from.id - a.from.id ||
          b.id.localeCompare(a.id),
      );
  }

  countNew(me: Account, list: ActivityList): number {
    const seen = this.deskOf(me).seen[list];
    return this.list(me, list).filter(({ id, at }) => at > me.lastSeen[list] && !seen?.has(id))
      .length;
  }

  /** Everything that the list holds counts as seen. */
  markSeen(me: Account, list: ActivityList): void {
    this.deskOf(me).seen[list] = new Set(this.list(me, list).map(({ id }) => id));
    this.world.counterChanged(me);
  }

  /**
   * Adds to the list of everything that is neither a like nor a visit, for those who can read it.
   */
  add(to: Member, facts: Facts): void {
    if (!isAccount(to)) {
      return;
    }
    const { others } = this.deskOf(to);
    others.push({
      group: "none",
      at: this.world.clock.now(),
      photoId: null,
      questionId: null,
      ...facts,
      id: `more-${++this.lastId}`,
    });
    if (others.length > OTHERS_PER_MEMBER) {
      others.shift();
    }
    this.world.counterChanged(to);
  }

  /** Forgets everything, as if nobody had done anything yet. */
  clear(me: Account): void {
    this.desks.delete(me);
  }

  /**
   * The list as it stood at `timestamp`. Without one, or if that state is forgotten, the list as it
   * is now.
   */
  snapshot(me: Account, list: ActivityList, timestamp = 0): Snapshot {
    const snapshots = this.snapshotsOf(me, list);
    const known = snapshots.find((each) => each.timestamp === timestamp);
    if (known) {
      return known;
    }
    const last = snapshots.at(-1)?.timestamp ?? 0;
    // Two lists of the same second still need different timestamps.
    const now = Math.max(this.world.clock.now(), last + 1);
    const fresh = { timestamp: now, entries: this.list(me, list) };
    snapshots.push(fresh);
    if (snapshots.length > SNAPSHOTS_PER_LIST) {
      snapshots.shift();
    }
    return fresh;
  }

  /** Whether something has come since the list of that time. */
  hasNews(me: Account, list: ActivityList, timestamp: number): boolean {
    const shown = this.snapshotsOf(me, list).find((each) => each.timestamp === timestamp);
    const ids = shown && new Set(shown.entries.map(({ id }) => id));
    return this.list(me, list).some(({ id, at }) => (ids ? !ids.has(id) : at > timestamp));
  }

  /** Finds an entry also when a vote has just taken it off the list. */
  find(me: Account, list: ActivityList, id: string): ActivityEntry | null {
    const shown = this.snapshotsOf(me, list).flatMap(({ entries }) => entries);
    return [...this.list(me, list), ...shown].find((each) => each.id === id) ?? null;
  }

  isRead(me: Account, { id }: ActivityEntry): boolean {
    return this.deskOf(me).read.has(id);
  }

  markRead(me: Account, { id }: ActivityEntry): void {
    this.deskOf(me).read.add(id);
  }

  isAnswered(me: Account, { id }: ActivityEntry): boolean {
    return this.deskOf(me).answered.has(id);
  }

  markAnswered(me: Account, { id }: ActivityEntry): void {
    this.deskOf(me).answered.add(id);
    this.world.counterChanged(me);
  }

  /** Likes that wait for an answer. */
  private likes(me: Account): ActivityEntry[] {
    const { relations, discovery } = this.world;
    return relations
      .from(me, ({ vote }) => vote === "YES")
      .filter((from) => relations.of(me, from).vote === null)
      .map((from) => {
        const { votedAt, isSuperLike } = relations.of(from, me);
        const fits = discovery.fits(me, from);
        const group = isSuperLike ? "superlikes" : fits ? "likes" : "filteredout";
        return this.entry("like", from, votedAt, group);
      });
  }

  private views(me: Account): ActivityEntry[] {
    return this.world.relations
      .from(me, ({ visitedAt }) => visitedAt > 0)
      .map((from) => this.entry("view", from, this.world.relations.of(from, me).visitedAt, "none"));
  }

  /** The time is part of the id, so that somebody who comes again is news again. */
  private entry(
    kind: "like" | "view",
    from: Member,
    at: number,
    group: ActivityGroup,
  ): ActivityEntry {
    return {
      id: `${kind}-${from.id}-${at}`,
      kind,
      group,
      from,
      at,
      photoId: null,
      questionId: null,
    };
  }

  private snapshotsOf(me: Account, list: ActivityList): Snapshot[] {
    const { snapshots } = this.deskOf(me);
    const own = snapshots[list] ?? [];
    snapshots[list] = own;
    return own;
  }

  private deskOf(me: Account): Desk {
    const desk = this.desks.get(me) ?? {
      others: [],
      answered: new Set(),
      read: new Set(),
      seen: {},
      snapshots: {},
    };
    this.desks.set(me, desk);
    return desk;
  }
}
