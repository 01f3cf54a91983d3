import type { Account, ActivityList, Member } from "./types";
import type { World } from "./World";

const OTHERS_PER_MEMBER = 100;

export interface ActivityEntry {
  id: string;
  kind: "like" | "view" | string;
  from: Member;
  at: number;
  photoId: number | null;
  questionId: number | null;
}

/** What others did that concerns a member: three lists, the newest first. */
export class Activity {
  private readonly others = new Map<Account, ActivityEntry[]>();
  private readonly dismissed = new Map<Account, Set<string>>();
  private lastId = 0;

  constructor(private readonly world: World) {}

  list(me: Account, list: ActivityList): ActivityEntry[] {
    const entries =
      list === "ACTIVITY_LIKES"
        ? this.likes(me)
        : list === "ACTIVITY_VIEWS"
          ? this.views(me)
          : (this.others.get(me) ?? []);
    const dismissed = this.dismissed.get(me);
    return entries
      .filter(({ id, from }) => !dismissed?.has(id) && this.world.relations.canMeet(me, from))
      .sort((a, b) => b.at - a.at || b.from.id - a.from.id);
  }

  countNew(me: Account, list: ActivityList): number {
    return this.list(me, list).filter(({ at }) => at > me.lastSeen[list]).length;
  }

  /** Adds to the list of everything that is neither a like nor a visit. */
  add(
    me: Account,
    entry: Pick<ActivityEntry, "kind" | "from"> & Partial<Omit<ActivityEntry, "id">>,
  ): void {
    const entries = this.others.get(me) ?? [];
    this.others.set(me, entries);
    const defaults = { at: this.world.clock.now(), photoId: null, questionId: null };
    entries.push({ ...defaults, ...entry, id: `more-${++this.lastId}` });
    if (entries.length > OTHERS_PER_MEMBER) entries.shift();
  }

  dismiss(me: Account, activityId: string): void {
    const dismissed = this.dismissed.get(me) ?? new Set();
    this.dismissed.set(me, dismissed.add(activityId));
  }

  /** Likes that wait for an answer. */
  private likes(me: Account): ActivityEntry[] {
    const admirers = this.world.relations.from(me, ({ vote }) => vote === "YES");
    return admirers.flatMap((from) => {
      if (this.world.relations.of(me, from).vote !== null) return [];
      const at = this.world.relations.of(from, me).votedAt;
      return [{ id: `like-${from.id}`, kind: "like", from, at, photoId: null, questionId: null }];
    });
  }

  private views(me: Account): ActivityEntry[] {
    const visitors = this.world.relations.from(me, ({ visitedAt }) => visitedAt > 0);
    return visitors.map((from) => {
      const at = this.world.relations.of(from, me).visitedAt;
      // A new visit is a new entry, also after the last one was answered.
      return {
        id: `view-${from.id}-${at}`,
        kind: "view",
        from,
        at,
        photoId: null,
        questionId: null,
      };
    });
  }
}
