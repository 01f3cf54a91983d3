import { storedSession } from "./browserSession";
import { emitHostEvent } from "./host";
import type { Traveller } from "./pageHistory";

/** What each entry of the browser's history remembers, also over a reload. */
interface Entry {
  /** The addresses of the screens from the first one to the one that the entry shows. */
  readonly pages: readonly string[];
  /** Higher than that of any entry below. */
  readonly step: number;
  /** In which it was shown. */
  readonly session: string | null;
}

/** What the page's title is before a screen has one. */
const PRODUCT = document.title;

/** Who wants to hear of "back" before the screens do, a dialog for example. */
const listeners: (() => boolean)[] = [];
let traveller: Traveller | null = null;

/** The addresses of the screens on top of each other, none before the app has shown one. */
let pages: readonly string[] = [];
let pagesBeforeReload: readonly string[] = [];
/** What the member came for, until there is a screen. */
let startPage: string | null = null;

/** The entry of the first screen. */
let first = 0;
/** That of the visible one. */
let top = 0;
/** Where the browser stands: there, or on the spare entry above. */
let step = 0;
/** The lowest entry that the browser has stood on since the page was loaded. */
let lowestSeen = 0;
/** The browser is on its way to another entry, and tells when it has arrived. */
let isTravelling = false;
let hasBegun = false;

function entryOf(state: unknown): Entry | null {
  return typeof state === "object" && state !== null && "step" in state ? (state as Entry) : null;
}

/**
 * Whom the last member looked at is nobody else's business, though the browser still knows the way there.
 * Before the first page, a link may just have signed somebody in: what they came for stays.
 */
const isOfOthers = (entry: Entry | null) =>
  entry !== null && entry.pages.length > 0 && entry.session !== storedSession();

/** `#/matches/profile?userid=12` in the address of the page stands for the same path in the app. */
function linkInAddress(): string | null {
  const [, path] = /^#\/(.+)$/.exec(window.location.hash) ?? [];
  return path ? `vandu://${path}` : null;
}

function write(method: "pushState" | "replaceState"): void {
  const shown = pages.slice(0, step - first + 1);
  const page = shown.at(-1) ?? startPage;
  // What came with a link may be the keys of an account: it goes before anybody can see it.
  const hash = page === null ? window.location.hash.split("?")[0] : `#/${page}`;
  const { pathname, search } = window.location;
  const entry: Entry = { pages: shown, step, session: storedSession() };
  window.history[method](entry, "", pathname + search + hash);
}

/**
 * Gives the browser one entry for each screen. While somebody listens for "back" there is one more
 * to use up, since the browser asks nobody before it leaves the page.
 *
 * A page that was loaded again may have been given the entry of its neighbour: the browser mixes
 * them up when one is added just then. So the way down ends where this page has been. One entry
 * further could lie outside the app.
 */
function settle(): void {
  if (isTravelling) {
    return;
  }
  if (pages.length > 0) {
    top = first + pages.length - 1;
  }
  const spare = listeners.length > 0 ? 1 : 0;
  if (step > top + spare) {
    if (step > lowestSeen) {
      isTravelling = true;
      window.history.back();
      return;
    }
    first += step - spare - top;
    top = step - spare;
  }
  write("replaceState");
  while (step < top + spare) {
    step++;
    write("pushState");
  }
}

/** Somebody wrote an address into the browser or pressed a link: the app decides what comes of it. */
function followAddress(): void {
  const link = linkInAddress();
  step++;
  write("replaceState");
  if (link) {
    emitHostEvent("DEEP_LINKING", JSON.stringify({ url: link }));
  }
  settle();
}

/** The browser's "forward": opens the screen again that was left. */
function reopen(entry: Entry): void {
  const link = isOfOthers(entry) ? null : linkInAddress();
  if (link) {
    traveller?.open(link);
  }
  // One that can't be opened again leaves the browser where the member still is.
  setTimeout(settle);
}

function onMove({ state }: PopStateEvent): void {
  const entry = entryOf(state);
  if (!entry) {
    followAddress();
    return;
  }
  const before = step;
  step = entry.step;
  lowestSeen = Math.min(lowestSeen, step);
  first = Math.min(first, step);
  if (isTravelling) {
    isTravelling = false;
    settle();
  } else if (step < before && [...listeners].reverse().some((listener) => listener())) {
    settle();
  } else if (pages.length === 0 && entry.pages.length > 0) {
    // The app is still starting, with the page that was just left.
    window.location.reload();
  } else if (step > before) {
    reopen(entry);
  } else if (!traveller?.goBack(Math.max(1, Math.min(top - step, pages.length - 1)))) {
    window.history.back();
  }
}

function begin(): void {
  if (hasBegun) {
    return;
  }
  hasBegun = true;
  window.addEventListener("popstate", onMove);
  const entry = entryOf(window.history.state);
  // Without one there may be entries of ours below all the same: the time is higher than theirs.
  step = entry?.step ?? Date.now();
  top = step;
  lowestSeen = step;
  pagesBeforeReload = entry?.pages ?? [];
  first = step - Math.max(0, pagesBeforeReload.length - 1);
  if (!entry) {
    write("replaceState");
  }
}

/** The link in the address that the page was opened with. Its query is gone from there afterwards. */
export function takeStartLink(): string | null {
  const link = isOfOthers(entryOf(window.history.state)) ? null : linkInAddress();
  begin();
  return link;
}

/** What lay on top of each other when the page was loaded again; told once. */
export function takeLastPages(): readonly string[] {
  const last = pagesBeforeReload;
  pagesBeforeReload = [];
  return last;
}

/** Puts back what is no secret of the start link, or a page loaded again now would forget it. */
export function showStartPage(address: string): void {
  begin();
  if (pages.length > 0 || pagesBeforeReload.length > 0) {
    return;
  }
  startPage = address;
  write("replaceState");
}

export function showPages(addresses: readonly string[], title?: string): void {
  begin();
  pages = addresses;
  document.title = title && !title.includes(PRODUCT) ? `${title} - ${PRODUCT}` : title || PRODUCT;
  settle();
}

export function followHistory(next: Traveller): () => void {
  begin();
  traveller = next;
  return () => {
    if (traveller === next) {
      traveller = null;
    }
  };
}

/** The browser's back takes the place of the key. */
export function onBackKey(listener: () => boolean): () => void {
  begin();
  listeners.push(listener);
  settle();
  return () => {
    const place = listeners.lastIndexOf(listener);
    if (place < 0) {
      return;
    }
    listeners.splice(place, 1);
    settle();
  };
}

/** Goes to the page before; a browser lets no page close its own tab. */
export function leaveApp(): void {
  window.history.go(first - step - 1);
}
