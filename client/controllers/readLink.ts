import { Path } from "../core/Path";
import { readQuery } from "../core/readQuery";
import type { RememberToken } from "../model/signIns";

/** Keys that sign a member in. They go into one request, never into a log or an address. */
interface LinkKeys {
  readonly lk: string;
  readonly rk: string;
}

export interface IncomingLink {
  /** Null if the link has none, or if they belong to the member who is signed in here. */
  readonly keys: LinkKeys | null;
  readonly startPage: string | null;
  /** Further parameters of the start page. */
  readonly params: { readonly webUrl?: string };
}

export const isWebUrl = (url: string) => /^https?:/i.test(url);

/** Whether the link may sign somebody in. */
export function hasKeys(url: string): boolean {
  const { lk, rk } = readQuery(url);
  return Boolean(lk && rk);
}

const queryOf = (url: string) => /\?([^#]*)/.exec(url)?.[1] ?? "";

export function withoutKeys(url: string): string {
  const kept = queryOf(url)
    .split("&")
    .filter((pair) => !/^(lk|rk)=/.test(pair));
  return url.replace(/\?[^#]*/, kept.join("") ? `?${kept.join("&")}` : "");
}

/** Keys in a link that names no account count as those of the member. */
function isForSomebodyElse(remembered: RememberToken | null, accountId = ""): boolean {
  if (!remembered) {
    return true;
  }
  const { userId } = remembered;
  return Boolean(userId && accountId) && userId !== Number.parseInt(accountId, 10);
}

/** Reads an address of the app or of the web, knowing whom this phone remembers. */
export function readLink(
  url: string | null | undefined,
  remembered: RememberToken | null,
): IncomingLink {
  if (!url) {
    return { keys: null, startPage: null, params: {} };
  }
  const { lk, rk, auid } = readQuery(url);
  const keys = lk && rk && isForSomebodyElse(remembered, auid) ? { lk, rk } : null;
  // A web page of the service may need the keys, to sign the member in; a page of the app doesn't.
  return isWebUrl(url)
    ? { keys, startPage: Path.PATH_WEBVIEW, params: { webUrl: url } }
    : { keys, startPage: withoutKeys(url), params: {} };
}
