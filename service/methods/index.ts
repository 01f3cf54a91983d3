/*
 * Joins the method tables of all the areas into one lookup, from the name a client calls to the
 * method that answers it. The maps are filled once, while the module loads, so a name that two
 * areas share stops the load instead of silently replacing a method. Lookups afterwards only read
 * the maps.
 */
import type { Method, Methods } from "../api/method";
import { activityMethods } from "./activity";
import { afterSignInMethods } from "./afterSignIn";
import { clipMethods } from "./clips";
import { conversationMethods } from "./conversations";
import { creditProductMethods } from "./creditProducts";
import { exploreMethods } from "./explore";
import { giftAndStickerMethods } from "./giftsAndStickers";
import { inboxMethods } from "./inbox";
import { invitationMethods } from "./invitations";
import { livePartnerMethods } from "./livePartner";
import { liveStreamMethods } from "./liveStreams";
import { logMethods } from "./logs";
import { messageBombMethods } from "./messageBombs";
import { paywallMethods } from "./paywall";
import { peopleMethods } from "./people";
import { photoMethods } from "./photos";
import { questionMethods } from "./questions";
import { registrationMethods } from "./registration";
import { searchMethods } from "./search";
import { settingsMethods } from "./settings";
import { signInMethods } from "./signIn";
import { startMethods } from "./start";
import { userMethods } from "./user";

const areas: Methods[] = [
  startMethods,
  signInMethods,
  afterSignInMethods,
  registrationMethods,
  userMethods,
  settingsMethods,
  peopleMethods,
  photoMethods,
  activityMethods,
  exploreMethods,
  liveStreamMethods,
  searchMethods,
  conversationMethods,
  inboxMethods,
  clipMethods,
  giftAndStickerMethods,
  invitationMethods,
  creditProductMethods,
  messageBombMethods,
  paywallMethods,
  questionMethods,
  livePartnerMethods,
  logMethods,
];

const byName = new Map<string, Method>();
const byLooseName = new Map<string, Method>();
for (const [name, method] of areas.flatMap((methods) => Object.entries(methods))) {
  if (byName.has(name)) {
    throw new Error(`Two methods are named ${name}`);
  }
  byName.set(name, method);
  // Names that differ only in case share one entry here, and the area later in the list wins it.
  // The order of the areas therefore decides which method a third spelling reaches.
  byLooseName.set(name.toLowerCase(), method);
}

export const methodNames: readonly string[] = [...byName.keys()];

/** Letter case counts only where two methods differ in nothing else. */
export function methodNamed(name: string): Method | null {
  // The exact name goes first. "invite.getcompletelist" misses there, but its lower-case form
  // leads to "Invite.getCompleteList".
  return byName.get(name) ?? byLooseName.get(name.toLowerCase()) ?? null;
}
