import { Path } from "../../core/Path";
import { GenericPaywallRequestType } from "../../model/payments";
import type { PathDefinition, PathRouter } from "./PathRouter";
import type { Params, Place } from "./Place";
import { pathMapping as placeOfPath } from "./pathTable";

const { GENERIC_PAYWALL_REQUEST_PREMIUM: PREMIUM } = GenericPaywallRequestType;

/** Keys of accounts, here and elsewhere, and who owns them. No browser may show or remember them. */
const SECRETS = ["accessToken", "code", "email", "lk", "rk"];

/** The declared parameters as pairs of a query, or null when the place can't be opened with them. */
function queryFor({ placeholders }: PathDefinition, params: Params): string[] | null {
  const pairs: string[] = [];
  for (const [key, { name, isRequired, type }] of Object.entries(placeholders)) {
    const value = params[name];
    const isPlain = typeof value === "string" || typeof value === "number";
    const isSecret = SECRETS.includes(name);
    if (isPlain && !isSecret) {
      pairs.push(`${encodeURIComponent(key)}=${encodeURIComponent(value)}`);
    } else if (isRequired) {
      if (isSecret || type !== String) {
        return null;
      }
      // A tab that was only pressed lacks the text that a link to it brings.
      pairs.push(`${encodeURIComponent(key)}=`);
    }
  }
  return pairs;
}

/** By its address the paywall sells premium: loaded again, it would have the member pay for something else. */
const sellsSomethingElse = ({ pathMapping, params }: Place): boolean =>
  pathMapping === placeOfPath[Path.PATH_PAYWALL] && (params.type ?? PREMIUM) !== PREMIUM;

/**
 * What a browser shows in its address for a place: "matches/profile?userid=12". Only declared
 * parameters are in there. Null when it would take a secret to open the place, or lead to another.
 */
export function addressOf(router: PathRouter, place: Place): string | null {
  const { pathMapping, params } = place;
  if (sellsSomethingElse(place)) {
    return null;
  }
  let best: { readonly address: string; readonly rank: number } | null = null;
  for (const definition of router.all) {
    const query =
      definition.pathMapping === pathMapping && !definition.isAlias
        ? queryFor(definition, params)
        : null;
    if (!query) {
      continue;
    }
    // The one that tells most. Among equals the one without parents: opened again, it leaves the
    // screens below alone.
    const rank = query.length - definition.parents.length / 10;
    if (!best || rank > best.rank) {
      best = { address: [definition.path, query.join("&")].filter(Boolean).join("?"), rank };
    }
  }
  return best?.address ?? null;
}

/** One address for each place on the way back. A place without one shows that of the place below. */
export function addressesOf(router: PathRouter, places: readonly Place[]): string[] {
  const addresses: string[] = [];
  for (const place of places) {
    addresses.push(addressOf(router, place) ?? addresses.at(-1) ?? "");
  }
  return addresses;
}
