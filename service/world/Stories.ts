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
   * Those who are on the member's stack already: the client would show somebody twice if it got
   * them twice.
   */
  delivered: Set<Member>;
  /**
   * The step of the game at which somebody was seen. They come after those who weren't seen, in
   * this order.
   */
  seen: Map<Member, number>;
  /** When somebody was skipped; they come back the next day. */
  skipped: Map<Member, number>;
  /** Counts each delivery and each look. */
  steps: number;
  /** Consents asked for since the client began its stack: one answer is enough. */
  asked: Set<SisterCard>;
  /** The members shown by the stories that this member has got, by the identifier of the story. */
  stories: Map<string, Member>;
}

/** A kind of story that is dealt only to a member who asks for it by its identifier. */
export type SpecialStory = "live" | "smart";

/** Deals the members whom somebody meets in explore, each of them once. */
export class Stories {
  private readonly games = new Map<Account, Game>();

  constructor(private readonly world: World) {}

  /** The next few members with an identifier for each delivery; none when nobody is left. */
  deal(me: Account, amount: number): { identifier: string; member: Member }[] {
    const game = this.gameOf(me);
    const members = this.waiting(me).slice(0, amount);
    return members.map((member) => {
      const identifier = `${member.id}-${++game.steps}`;
      this.handOut(me, member, identifier);
      return { identifier, member };
    });
  }

  /** The cards of the sister apps, with an identifier for each delivery. */
  dealCards(me: Account): { identifier: string; card: SisterCard }[] {
    const game = this.gameOf(me);
    const cards = me.sisterCards.filter((card) => !game.asked.has(card));
    for (const card of cards.filter((each) => each.endsWith("consent"))) {
      game.asked.add(card);
    }
    return cards.map((card) => ({ card, identifier: `${card}-${++game.steps}` }));
  }

  /** Deals a story that was asked for. Whom it shows isn't dealt a second time. */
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

  markSeen(me: Account, member: Member): void {
    const game = this.gameOf(me);
    game.seen.set(member, ++game.steps);
  }

  skip(me: Account, member: Member): void {
    this.gameOf(me).skipped.set(member, this.world.clock.now());
  }

  /**
   * For somebody whom the member hasn't skipped: only the time ran out, perhaps on a phone that lay
   * on the table. They come again after the others.
   */
  letPass(me: Account, member: Member): void {
    this.markSeen(me, member);
    this.gameOf(me).delivered.delete(member);
  }

  /** The client begins a new stack: everybody whom the member hasn't decided on comes again. */
  resume(me: Account): void {
    const { delivered, asked } = this.gameOf(me);
    delivered.clear();
    asked.clear();
  }

  /** With another search filter the game begins anew. */
  startOver(me: Account): void {
    const { delivered, seen, skipped } = this.gameOf(me);
    for (const each of [delivered, seen, skipped]) {
      each.clear();
    }
  }

  private handOut(me: Account, member: Member, identifier: string): void {
    const { delivered, stories } = this.gameOf(me);
    delivered.add(member);
    stories.set(identifier, member);
    if (stories.size > STORIES_PER_MEMBER) {
      const [oldest] = stories.keys();
      stories.delete(oldest as string);
    }
  }

  /** Everybody who could still come, the next one first. */
  private waiting(me: Account): Member[] {
    const { delivered, seen, skipped } = this.gameOf(me);
    const now = this.world.clock.now();
    const { relations } = this.world;
    const isLeft = (other: Member) =>
      !delivered.has(other) &&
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
      delivered: new Set(),
      seen: new Map(),
      skipped: new Map(),
      steps: 0,
      asked: new Set(),
      stories: new Map(),
    };
    this.games.set(me, game);
    return game;
  }
}
