import { refuse } from "../api/refusal";
import { type Account, isAccount, type Member } from "./members";
import type { World } from "./World";

const MATCH_SECONDS = 7 * 86_400;

/** Everything that one member has done towards another. */
interface Stance {
  vote: "YES" | "NO" | null;
  votedAt: number;
  isSuperLike: boolean;
  isBlocked: boolean;
  isHidden: boolean;
  /** 0 = never, or unseen because the visitor browses anonymously. */
  visitedAt: number;
  likedPhotos: ReadonlySet<number>;
  superLikedPhotos: ReadonlySet<number>;
  givesPrivateAccess: boolean;
  hasAskedPrivateAccess: boolean;
  hasAskedProfilePhoto: boolean;
  hasAskedInformation: boolean;
}

const indifferent: Stance = {
  vote: null,
  votedAt: 0,
  isSuperLike: false,
  isBlocked: false,
  isHidden: false,
  visitedAt: 0,
  likedPhotos: new Set(),
  superLikedPhotos: new Set(),
  givesPrivateAccess: false,
  hasAskedPrivateAccess: false,
  hasAskedProfilePhoto: false,
  hasAskedInformation: false,
};

interface Match {
  since: number;
  /** 0 once somebody has written. */
  expiresAt: number;
  isExpired: boolean;
}

/**
 * Likes, blocks and visits, kept as facts per direction. Everything that answers say about two
 * members (tokens, flags, matches) is worked out from them, so that no two answers can disagree.
 */
export class Relations {
  private readonly stances = new Map<Member, Map<Member, Stance>>();
  /** The same facts the other way round: who has done anything towards a member. */
  private readonly acquaintances = new Map<Member, Set<Member>>();

  constructor(private readonly world: World) {}

  of(from: Member, to: Member): Readonly<Stance> {
    return this.stances.get(from)?.get(to) ?? indifferent;
  }

  /** Records a fact without telling anybody; the operations below tell. */
  record(from: Member, to: Member, change: Partial<Stance>): void {
    const all = this.stances.get(from) ?? new Map<Member, Stance>();
    this.stances.set(from, all);
    all.set(to, { ...this.of(from, to), ...change });
    const others = this.acquaintances.get(to) ?? new Set<Member>();
    this.acquaintances.set(to, others);
    others.add(from);
  }

  /** Those towards whom `from` has done something for which `test` is true. */
  towards(from: Member, test: (stance: Stance) => boolean): Member[] {
    return [...(this.stances.get(from) ?? [])].flatMap(([to, stance]) =>
      test(stance) ? [to] : [],
    );
  }

  /** Those who have done something towards `to`. */
  from(to: Member, test: (stance: Stance) => boolean): Member[] {
    return [...(this.acquaintances.get(to) ?? [])].filter((from) => test(this.of(from, to)));
  }

  match(one: Member, other: Member): Match | null {
    const mine = this.of(one, other);
    const theirs = this.of(other, one);
    if (mine.vote !== "YES" || theirs.vote !== "YES") {
      return null;
    }
    const since = Math.max(mine.votedAt, theirs.votedAt);
    const end = since + MATCH_SECONDS;
    const expiresAt = this.world.threads.hasWords(one, other, end) ? 0 : end;
    return { since, expiresAt, isExpired: expiresAt > 0 && expiresAt <= this.world.clock.now() };
  }

  isMatch(one: Member, other: Member): boolean {
    return this.match(one, other)?.isExpired === false;
  }

  /** When the match ends, or has ended, because nobody writes; 0 = never, or there is none. */
  expiryOf(one: Member, other: Member): number {
    return this.match(one, other)?.expiresAt ?? 0;
  }

  /** Everybody whom `me` likes, the latest first. */
  liked(me: Member): Member[] {
    return this.towards(me, ({ vote }) => vote === "YES")
      .filter((other) => this.canMeet(me, other))
      .sort((a, b) => this.of(me, b).votedAt - this.of(me, a).votedAt || b.id - a.id);
  }

  matches(me: Member): Member[] {
    return this.liked(me).filter((other) => this.isMatch(me, other));
  }

  /** The relation as the client knows it, seen from `me`. */
  tokens(me: Member, other: Member): string[] {
    const mine = this.of(me, other);
    const theirs = this.of(other, me);
    const tokens: [string, boolean][] = [
      ["match", this.isMatch(me, other)],
      ["ivoteyes", mine.vote === "YES"],
      ["ivoteno", mine.vote === "NO"],
      ["isuperlike", mine.isSuperLike],
      ["othervoteyes", theirs.vote === "YES"],
      ["othersuperlike", theirs.isSuperLike],
      ["blocked", mine.isBlocked],
    ];
    return tokens.flatMap(([token, holds]) => (holds ? [token] : []));
  }

  /** Neither blocked nor hidden, in either direction, and still a member. */
  canMeet(me: Member, other: Member): boolean {
    if (isAccount(me) && me.isAlone) {
      return false;
    }
    if (other.isDeleted && !(isAccount(me) && me.remembersWhoLeft)) {
      return false;
    }
    const mine = this.of(me, other);
    return !mine.isBlocked && !mine.isHidden && !this.of(other, me).isBlocked;
  }

  /**
   * The member with this id. Whoever has left and whoever has blocked `me` are refused in the same
   * words.
   */
  reach(me: Account, id: number): Member {
    const other = this.world.member(id);
    const isKnown = other && (other === me || (!me.isAlone && !this.of(other, me).isBlocked));
    return isKnown ? other : refuse(410, "This member has left");
  }

  /** Likes the other member; false when the likes of the day are used up. */
  like(me: Member, other: Member): boolean {
    if (this.of(me, other).vote === "YES") {
      return true;
    }
    if (isAccount(me) && !this.world.limits.useLike(me)) {
      return false;
    }
    const wasMatch = this.isMatch(me, other);
    this.record(me, other, { vote: "YES", votedAt: this.world.clock.now() });
    if (!wasMatch && this.isMatch(me, other)) {
      this.world.threads.tellMatch(me, other);
    }
    this.world.counterChanged(me, other);
    return true;
  }

  dislike(me: Member, other: Member): void {
    this.record(me, other, { vote: "NO", votedAt: this.world.clock.now(), isSuperLike: false });
    this.world.counterChanged(me, other);
  }

  /** A super-like is a like too, and costs none of the day's likes. */
  superLike(me: Member, other: Member): void {
    const wasMatch = this.isMatch(me, other);
    this.record(me, other, { vote: "YES", votedAt: this.world.clock.now(), isSuperLike: true });
    if (!wasMatch && this.isMatch(me, other)) {
      this.world.threads.tellMatch(me, other);
    }
    this.world.counterChanged(me, other);
  }

  setBlocked(me: Account, other: Member, isBlocked: boolean): void {
    this.record(me, other, { isBlocked });
    this.world.counterChanged(me, other);
  }

  setHidden(me: Account, other: Member, isHidden: boolean): void {
    this.record(me, other, { isHidden });
    this.world.counterChanged(me);
  }

  visit(me: Account, other: Member): void {
    if (me === other || me.browsesAnonymously) {
      return;
    }
    this.record(me, other, { visitedAt: this.world.clock.now() });
    this.world.counterChanged(other);
  }
}
