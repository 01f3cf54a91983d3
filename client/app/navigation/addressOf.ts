import type { PathRouter } from "./PathRouter";
import type { Place } from "./Place";

/** Keys of accounts and of the member's accounts elsewhere. No browser may show or remember them. */
const SECRETS = ["accessToken", "code", "email", "lk", "rk"];

const isShort = (value: unknown): value is string | number =>
  typeof value === "string" || typeof value === "number";

/**
 * What a browser shows in its address for a place, without the scheme: "matches/profile?userid=12".
 * Only declared parameters are in there. Null when the place can't be opened without a secret.
 */
export function addressOf(router: PathRouter, { pathMapping, params }: Place): string | null {
  const addresses = router.all
    .filter((definition) => definition.pathMapping === pathMapping && !definition.isAlias)
    .map(({ path, placeholders }) => {
      const pairs: string[] = [];
      for (const [key, { name, isRequired, type }] of Object.entries(placeholders)) {
        const value = params[name];
        if (isShort(value) && !SECRETS.includes(name)) {
          pairs.push(`${encodeURIComponent(key)}=${encodeURIComponent(value)}`);
        } else if (isRequired) {
          // A tab that was only pressed lacks the text that a link to it brings.
          if (type !== String || SECRETS.includes(name)) return null;
          pairs.push(`${encodeURIComponent(key)}=`);
        }
      }
      return {
        address: pairs.length > 0 ? `${path}?${pairs.join("&")}` : path,
        told: pairs.length,
      };
    })
    .filter((found) => found !== null)
    .sort((a, b) => b.told - a.told);
  return addresses[0]?.address ?? null;
}

/** One address for each place on the way back. A place without one shows that of the place below. */
export function addressesOf(router: PathRouter, places: readonly Place[]): string[] {
  const addresses: string[] = [];
  for (const place of places) {
    addresses.push(addressOf(router, place) ?? addresses.at(-1) ?? "");
  }
  return addresses;
}
