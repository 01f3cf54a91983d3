import type { Scenario } from "../scenario";
import { emailOf, scenarios } from "../scenarios";
import { serviceSettings } from "../settings";
import { portraitPhotos, randomAnswers, settleCommunity } from "./community";
import type { Account } from "./members";
import { bornAtAge } from "./newMembers";
import { testCard } from "./Orders";
import { Pictures } from "./Pictures";
import { hashPassword, type PasswordHash } from "./passwords";
import { Random } from "./Random";
import { settleIn } from "./surroundings";
import { type Addresses, World } from "./World";

const DAY_SECONDS = 86_400;
const FIRST_ACCOUNT_ID = 1001;
const ANSWERED_QUESTIONS = 6;
const FIRST_CREDITS = 500;

// The demo accounts share one password, so they share its hash: hashing is slow on purpose.
let demoPassword: PasswordHash | null = null;

/** An account in the state that a scenario describes. */
export function addAccount(
  world: World,
  scenario: Scenario,
  { email, seed, id }: { email: string; seed: string; id?: number },
): Account {
  const { firstName, gender, age, isNewcomer, begin, change } = scenario;
  demoPassword ??= hashPassword(serviceSettings.demoPassword);
  const now = world.clock.now();
  const random = new Random(seed);
  const joinedAt = now - (isNewcomer ? 0 : 120 * DAY_SECONDS);
  const facts = {
    firstName,
    gender,
    bornAt: bornAtAge(age, now),
    about: "New in town and curious about everything.",
    answers: randomAnswers(random, ANSWERED_QUESTIONS),
    joinedAt,
    isListed: false,
    ...(id === undefined ? {} : { id }),
  };
  const me = world.prepare(facts, { email, password: demoPassword });
  // The last portraits are nobody's in the community.
  const portraits = Pictures.portraitsOf(gender).at(-1);
  me.photos = portraits ? portraitPhotos(me, portraits, true) : [];
  me.avatarId = me.photos[0]?.id ?? null;
  me.credits = FIRST_CREDITS;
  me.paymentMethods = [testCard];
  begin?.(me, world);
  if (isNewcomer) {
    world.admit(me);
    return me;
  }
  world.add(me);
  if (me.isAlone) {
    return me;
  }
  const cast = settleIn(world, me, random);
  change?.({ world, me, random, cast });
  return me;
}

/** The same seed and time give the same world; only tokens and keys are always new. */
export function createWorld(addresses: Addresses, seed: string, now: number | null): World {
  const world = new World(addresses, now);
  settleCommunity(world, seed);
  scenarios.forEach((scenario, index) => {
    const email = emailOf(scenario.name);
    addAccount(world, scenario, { email, seed: `${seed}:${email}`, id: FIRST_ACCOUNT_ID + index });
  });
  return world;
}
