import { type Account, isAccount, type Member, type SisterCard } from "./members";
import { Random } from "./Random";
import type { World } from "./World";

const DAY_SECONDS = 86_400;
/** People who like the member come within this first share of all. */
const ADMIRER_SHARE = 0.3;
/** No client has older ones on its stack. */
const STORIES_PER_MEMBER = 1000;

/** The explore game of one member. */
interface Game {
  /**
   * The step of the game at which somebody was seen. They come after those who weren't seen, in
   * this order.
   */
  seen: Map<Member, number>;
  /** When somebody was skipped; they come back the next day. */
  skipped: Map<Member, number>;
  /** Counts each delivery and each look. */
  steps: number;
  /** The members shown by the stories that this member has got, by the identifier of the story. */
  stories: Map<string, Member>;
}

/** A kind of story that is dealt only to a member who asks for it by its identifier. */
export type SpecialStory = "live" | "smart";

/**
 * Deals the members whom somebody meets in explore, until they have decided on them. It doesn't
 * remember whom it has dealt, since the answer may have been lost: the client leaves out whom it
 * has already.
 */
export class Stories {
  private readonly games = new Map<Account, Game>();

  constructor(private readonly world: World) {}

  /** The next few members with an identifier for each delivery; none when nobody is left. */
  deal(me: Account, amount: number): { identifier: string; member: Member }[] {
    const members = this.waiting(me).slice(0, amount);
    return members.map((member) => {
      const identifier = `${member.id}-${++this.gameOf(me).steps}`;
      this.handOut(me, member, identifier);
      return { identifier, member };
    });
  }

  /** The cards of the sister apps, with an identifier for each delivery. */
  dealCards(me: Account): { identifier: string; card: SisterCard }[] {
    const game = this.gameOf(me);
    return me.sisterCards.map((card) => ({ card, identifier: `${card}-${++game.steps}` }));
  }

  /** Deals a story that was asked for. */
  dealSpecial(me: Account, member: Member, kind: SpecialStory): string {
    const identifier = Stories.identifierOf(kind, member);
    this.handOut(me, member, identifier);
    return identifier;
  }

  static identifierOf(kind: SpecialStory, member: Member): string {
    return `${kind}-${member.id}`;
  }

  /** The member to whose story a link of this kind leads. */
  memberOfLink(identifier: string, kind: SpecialStory): Member | null {
    return this.world.member(Number(new RegExp(`^${kind}-(\\d+)$`).exec(identifier)?.[1]));
  }

  /** The member shown by a story that `me` has got. */
  memberOf(me: Account, identifier: string): Member | null {
    return this.gameOf(me).stories.get(identifier) ?? null;
  }

  /** Somebody whom the member has seen, and not skipped, comes again after the others. */
  markSeen(me: Account, member: Member): void {
    const game = this.gameOf(me);
    game.seen.set(member, ++game.steps);
  }

  skip(me: Account, member: Member): void {
    this.gameOf(me).skipped.set(member, this.world.clock.now());
  }

  /** With another search filter the game begins anew. */
  startOver(me: Account): void {
    const { seen, skipped } = this.gameOf(me);
    seen.clear();
    skipped.clear();
  }

  private handOut(me: Account, member: Member, identifier: string): void {
    const { stories } = this.gameOf(me);
    stories.set(identifier, member);
    if (stories.size > STORIES_PER_MEMBER) {
      const [oldest] = stories.keys();
      stories.delete(oldest as string);
    }
  }

  /** Everybody who could still come, the next one first. */
  private waiting(me: Account): Member[] {
    const { seen, skipped } = this.gameOf(me);
    const now = this.world.clock.now();
    const { relations } = this.world;
    const isLeft = (other: Member) =>
      relations.of(me, other).vote === null &&
      (skipped.get(other) ?? 0) <= now - DAY_SECONDS &&
      other.photos.some(({ type, video }) => type !== "PRIVATE" && !video);
    const place = (other: Member) => {
      const seenAt = seen.get(other);
      if (seenAt !== undefined) {
        return 1 + seenAt;
      }
      // Two who try the app together find each other at once.
      if (isAccount(other)) {
        return -3;
      }
      if (relations.of(other, me).isSuperLike) {
        return -2;
      }
      if (Math.max(other.boostUntil, other.pickMeUntil) > now) {
        return -1;
      }
      const chance = new Random(`${me.id}:${other.id}`).next();
      return relations.of(other, me).vote === "YES" ? chance * ADMIRER_SHARE : chance;
    };
    return this.world.discovery
      .candidates(me)
      .filter(isLeft)
      .map((other) => ({ other, place: place(other) }))
      .sort((a, b) => a.place - b.place)
      .map(({ other }) => other);
  }

  private gameOf(me: Account): Game {
    const game = this.games.get(me) ?? {
      seen: new Map(),
      skipped: new Map(),
      steps: 0,
      stories: new Map(),
    };
    this.games.set(me, game);
    return game;
  }
}
