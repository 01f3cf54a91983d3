import type { Account, Gender } from "./world/members";
import type { Random } from "./world/Random";
import type { Cast } from "./world/surroundings";
import type { World } from "./world/World";

export interface Stage {
  world: World;
  me: Account;
  random: Random;
  cast: Cast;
}

export interface Scenario {
  /** The name is also the first part of the account's e-mail address. */
  name: string;
  note: string;
  firstName: string;
  gender: Gender;
  age: number;
  /** Has just joined: there is no past yet. */
  isNewcomer?: boolean;
  /** Changes the account before it gets its past: likes, visits and conversations with others. */
  begin?: (me: Account, world: World) => void;
  /** Changes things after that. */
  change?: (stage: Stage) => void;
}

export const scenario = (
  name: string,
  note: string,
  more: Partial<Omit<Scenario, "name" | "note">> = {},
): Scenario => ({ name, note, firstName: "Robin", gender: "FEMALE", age: 30, ...more });

export const noPhoto = (me: Account) => {
  me.photos = [];
  me.avatarId = null;
};
