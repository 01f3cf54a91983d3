import { Path } from "../../core/Path";
import { GenericPaywallRequestType } from "../../model/payments";
import type { PathDefinition, PathRouter } from "./PathRouter";
import type { Params, Place } from "./Place";
import { pathMapping as placeOfPath } from "./pathTable";

const { GENERIC_PAYWALL_REQUEST_PREMIUM: PREMIUM } = GenericPaywallRequestType;

/**
 * The keys of accounts, here and at other services, and the addresses
 * of their owners. A browser must neither show nor store them.
 */
const SECRETS = ["accessToken", "code", "email", "lk", "rk"];

/**
 * The declared parameters as pairs of a query, or null when the place can't be opened with them.
 */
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
      // A tab that was opened by a press doesn't have the text that a link to it brings.
      pairs.push(`${encodeURIComponent(key)}=`);
    }
  }
  return pairs;
}

/**
 * Whether a paywall sells anything but premium. Its address can't
 * tell: after a reload, the member would pay for premium instead.
 */
const sellsSomethingElse = ({ pathMapping, params }: Place): boolean =>
  pathMapping === placeOfPath[Path.PATH_PAYWALL] && (params.type ?? PREMIUM) !== PREMIUM;

/**
 * The address that a browser shows for a place, such as
 * "matches/profile?userid=12". It has only declared parameters. Null when the
 * place can't be opened without a secret, or would turn into another one.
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
    // The best address has the most parameters. Among equals, it is the one
    // without parents: opened again, it leaves the screens below as they are.
    const rank = query.length - definition.parents.length / 10;
    if (!best || rank > best.rank) {
      best = { address: [definition.path, query.join("&")].filter(Boolean).join("?"), rank };
    }
  }
  return best?.address ?? null;
}

/**
 * One address for each place on the way back. A place without one shows that of the place below.
 */
export function addressesOf(router: PathRouter, places: readonly Place[]): string[] {
  const addresses: string[] = [];
  for (const place of places) {
    addresses.push(addressOf(router, place) ?? addresses.at(-1) ?? "");
  }
  return addresses;
}
