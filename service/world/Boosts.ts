import { openers } from "../catalogue/talk";
import type { Account, Member } from "./members";
import { Random } from "./Random";
import type { World } from "./World";

const BOOST_SECONDS = 15 * 60;
const SECONDS_PER_VIEWER = 25;
// Every third viewer visits the member, every eighth likes them, and every twentieth writes. The
// first one likes them, too.
const VISITS = 3;
const LIKES = 8;
const MESSAGES = 20;

export interface Viewer {
  member: Member;
  at: number;
}

interface Boost {
  since: number;
  /** In the order in which they come; the later ones haven't come yet. */
  viewers: Viewer[];
  /** How many of them the last poll has told of. */
  reported: number;
}

/** Makes a member be seen for a while: the community comes by, and some like or write. */
export class Boosts {
  private readonly boosts = new Map<Account, Boost>();

  constructor(private readonly world: World) {}

  /** Starts a boost or makes a running one longer. `ago` = it has been running for so long. */
  start(me: Account, ago = 0): void {
    const now = this.world.clock.now();
    const running = me.boostUntil > now ? this.boosts.get(me) : undefined;
    const boost = running ?? { since: now - ago, viewers: [], reported: 0 };
    this.boosts.set(me, boost);
    const from = running ? me.boostUntil : boost.since;
    me.boostUntil = from + BOOST_SECONDS;
    const known = new Set(boost.viewers.map(({ member }) => member));
    const random = new Random(`boost ${me.id} ${boost.since}`);
    const { discovery, relations, threads } = this.world;
    const others = discovery.community(me).filter((member) => !known.has(member));
    const isKnown = (member: Member) =>
      threads.hasWords(me, member) || relations.of(me, member).vote !== null;
    // New people whom the member looks for come first.
    const rank = (member: Member) =>
      2 * Number(isKnown(member)) + Number(!discovery.fits(me, member));
    const coming = random.shuffle(others).sort((a, b) => rank(a) - rank(b));
    coming.slice(0, BOOST_SECONDS / SECONDS_PER_VIEWER).forEach((member, index) => {
      const viewer = { member, at: from + (index + 1) * SECONDS_PER_VIEWER };
      const place = boost.viewers.push(viewer);
      this.world.agenda.at(viewer.at, () => this.react(me, viewer, place));
    });
  }

  isRunning(me: Account): boolean {
    return me.boostUntil > this.world.clock.now();
  }

  /** Those who have seen the member since the boost began. */
  viewers(me: Account): Viewer[] {
    const now = this.world.clock.now();
    return (this.boosts.get(me)?.viewers ?? []).filter(({ at }) => at <= now);
  }

  /** The viewers whom no poll has told of yet. */
  takeNewViewers(me: Account): Viewer[] {
    const boost = this.boosts.get(me);
    if (!boost) {
      return [];
    }
    const viewers = this.viewers(me);
    const fresh = viewers.slice(boost.reported);
    boost.reported = viewers.length;
    return fresh;
  }

  /** When the last boost began; null = there was none. */
  since(me: Account): number | null {
    return this.boosts.get(me)?.since ?? null;
  }

  private react(me: Account, { member, at }: Viewer, place: number): void {
    const { relations, threads } = this.world;
    if (!relations.canMeet(me, member)) {
      return;
    }
    if (place % VISITS === 0) {
      relations.record(member, me, { visitedAt: at });
    }
    if (place % LIKES === 1 && relations.of(member, me).vote === null) {
      relations.like(member, me);
    }
    if (place % MESSAGES === 0 && !threads.hasWords(me, member)) {
      threads.send(member, me, { text: openers[place % openers.length] as string });
    }
    this.world.counterChanged(me);
  }
}
