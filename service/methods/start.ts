/*
 * Answers what the app asks around its start: its configuration, the page to open, links, places
 * and the way to the chat server. Most handlers build their answer from constants, the catalogue
 * or the world without changing anything; stats.log is one that writes to the account. startPageOf
 * is shared with the sign-in and user methods, so they agree on where a member goes next.
 */
import { locationRecord } from "../answers/profile";
import { ok } from "../answers/results";
import { linkOfShared } from "../answers/stories";
import { type Methods, method, openMethod } from "../api/method";
import { distanceKm, places } from "../catalogue/places";
import type * as Records from "../records";
import type { Account, MissingStep } from "../world/members";
import type { World } from "../world/World";

const SUGGESTED_PLACES = 10;
const KNOWN_PLACE_KM = 100;

/**
 * The order matters: configRecord offers the first entry, the Netherlands, as the default country.
 */
const phoneCountries: Records.Country[] = [
  { code: "NL", name: "Netherlands", callingCode: 31 },
  { code: "BE", name: "Belgium", callingCode: 32 },
  { code: "GB", name: "United Kingdom", callingCode: 44 },
  { code: "DE", name: "Germany", callingCode: 49 },
  { code: "US", name: "United States", callingCode: 1 },
];

/**
 * Builds the ordinary configuration afresh for each call, with the page addresses on the service's
 * own origin.
 */
function configRecord({ addresses: { origin } }: World): Records.Config {
  const page = (name: string) => `${origin}/pages/${name}`;
  return {
    translationsfilereact: `${origin}/translations?v=1`,
    appStoreUrl: page("store"),
    appStoreBrowserUrl: page("store"),
    rateUrl: page("rate"),
    helpdeskUrl: page("help"),
    aboutpages: {
      code: page("code"),
      terms: page("terms"),
      privacy: page("privacy"),
      safety: page("safety"),
      cookie: page("cookie"),
    },
    ornu: { terms: page("ornu-terms"), privacy: page("ornu-privacy") },
    supportedPhoneCountries: phoneCountries,
    defaultPhoneCountry: phoneCountries[0],
    isSanctionedCountry: false,
    qelCountriesAnonymous: [],
    adRefreshRate: 3,
    vanduWasSunsetted: false,
    vanduSunsetUrl: page("closed"),
  };
}

/**
 * The Record type demands a page for each MissingStep, so a new step without one doesn't compile.
 */
const stepPages: Record<MissingStep, string> = {
  phone: "vandu://signup/verification/phonenumber",
  profile: "vandu://completeprofile",
  email: "vandu://signup/emailstep",
  ornu: "vandu://signup/ornu",
  live: "vandu://livemeconfirm",
};

/** Where a member goes after signing in: to the missing step, if there is one. */
export const startPageOf = (me: Account): string =>
  me.missingStep ? stepPages[me.missingStep] : (me.startPage ?? "vandu://discover");

/** Pages of the public site that the app shows itself. */
const appPaths: Record<string, string> = {
  "/": "vandu://discover",
  "/discover": "vandu://discover",
  "/search": "vandu://search",
  "/inbox": "vandu://inbox",
  "/matches": "vandu://matches",
  "/settings": "vandu://myprofile/about/settings",
};

/** Links are looked up, never fetched: anybody can send any address. */
function resolveLink(world: World, link: string): string {
  // new URL throws on text such as "no link", so this test has to come first.
  if (!URL.canParse(link)) {
    return link;
  }
  // The origin covers scheme, host and port; a link that differs in one of them goes back
  // unchanged.
  const { origin, pathname } = new URL(link);
  if (origin !== world.addresses.origin) {
    return link;
  }
  // Only the path is matched, so "/profile/105?from=mail" gives 105 and loses its query, while
  // "/profile/105/" doesn't match.
  const memberId = /^\/profile\/(\d+)$/.exec(pathname)?.[1];
  if (memberId) {
    return `vandu://matches/profile?userid=${memberId}`;
  }
  // Shared links are tried before the fixed pages, and an unknown path returns the link as it
  // came.
  return linkOfShared(pathname) ?? appPaths[pathname] ?? link;
}

/**
 * In auth.getConfig the device's entries are spread last and so replace the ordinary ones; a
 * device without entries adds nothing.
 */
export const startMethods: Methods = {
  "auth.getConfig": openMethod({}, ({ world, deviceId }) => ({
    ...configRecord(world),
    ...world.deviceConfigs.get(deviceId),
  })),

  "auth.getStartPage": method({}, ({ me }) => ({ startPage: startPageOf(me) })),

  "stats.log": openMethod({ action: "text", params: "text?" }, ({ me, params }) => {
    // With "topic":"abc-womconsent" in the params, app is "abc" and the card "abc-consent" is
    // removed. Other params leave app undefined and change nothing.
    const [, app] = /"topic":"(\w+)-womconsent"/.exec(params.params ?? "") ?? [];
    if (me && app) {
      // One answer is enough.
      me.sisterCards = me.sisterCards.filter((card) => card !== `${app}-consent`);
    }
    return ok;
  }),

  "url.get": openMethod({ url: "text" }, ({ world, params }) => ({
    url: resolveLink(world, params.url),
  })),

  "location.suggest": openMethod({ city: "text", allCountries: "flag?" }, ({ params }) => {
    // Upper case and outer spaces don't count: " Am" finds Amsterdam. A blank text matches each
    // place, and the first ten are returned.
    const typed = params.city.trim().toLowerCase();
    return places
      .filter(({ name }) => name.toLowerCase().startsWith(typed))
      .slice(0, SUGGESTED_PLACES)
      .map((place) => ({ ...locationRecord(place), showCountryFlag: true }));
  }),

  "location.getNearestKnown": openMethod(
    { latitude: "number", longitude: "number" },
    ({ params }) => {
      // A place at exactly 100 km is left out. filter makes a new array, so the sort below doesn't
      // reorder the shared catalogue.
      const near = places.filter((place) => distanceKm(params, place) < KNOWN_PLACE_KM);
      near.sort((a, b) => distanceKm(params, a) - distanceKm(params, b));
      return near[0] ? locationRecord(near[0]) : {};
    },
  ),

  "pushnotifications.register": method({ deviceid: "text" }, () => ok),
  "pushnotifications.release": openMethod({ deviceid: "text" }, () => ok),
  "pushnotifications.doAction": method({ type: "text" }, () => ok),

  "messages.getChatServer": method({}, ({ world, me, session }): Records.ZorrinServer => {
    const { lastMessageId, eventSequence } = world.chat.position(me);
    // Each call issues a new chat key for the member and session. The last message's number is
    // sent under two names.
    return {
      server: `${world.addresses.chat}?key=${world.passKeys.issue(me, "chat", session)}`,
      lastmessageid: lastMessageId,
      chatsequenceid: lastMessageId,
      eventsequenceid: eventSequence,
    };
  }),
};
