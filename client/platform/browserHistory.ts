import { storedSession } from "./browserSession";
import { emitHostEvent } from "./host";
import type { Traveller } from "./pageHistory";

/** What an entry of the browser's history stores. It survives a reload of the page. */
interface Entry {
  /** The addresses of the screens from the first one to the one that the entry shows. */
  readonly pages: readonly string[];
  /** The number of the entry. Each one has a higher number than those below it. */
  readonly step: number;
  /** The session in which the entry was made: see `browserSession.ts`. */
  readonly session: string | null;
}

/** The title of the page before a screen has one. */
const PRODUCT = document.title;

/** These are asked about "back" before the screens are. A dialog, for example, closes first. */
const listeners: (() => boolean)[] = [];
let traveller: Traveller | null = null;

/** The addresses of the open screens, the visible one last. Empty until the app has shown one. */
let pages: readonly string[] = [];
let pagesBeforeReload: readonly string[] = [];
/** The address of the page that the start link asks for, until there is a screen. */
let startPage: string | null = null;

/** The number of the first screen's entry. */
let first = 0;
/** The number of the visible screen's entry. */
let top = 0;
/** The number of the entry on which the browser is: `top`, or the spare entry above it. */
let step = 0;
/** The lowest number that the browser has been on since the page was loaded. */
let lowestSeen = 0;
/** The browser is on its way to another entry. `onMove` hears when it has arrived. */
let isTravelling = false;
let hasBegun = false;

function entryOf(state: unknown): Entry | null {
  return typeof state === "object" && state !== null && "step" in state ? (state as Entry) : null;
}

/**
 * Whether the entry shows pages that another member had opened: these must not open for the
 * next one. An entry without pages doesn't, even if a link has just signed in somebody else.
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
  // The query of a link may hold the keys of an account,
  // so it is removed before anybody can see it.
  const hash = page === null ? window.location.hash.split("?")[0] : `#/${page}`;
  const { pathname, search } = window.location;
  const entry: Entry = { pages: shown, step, session: storedSession() };
  window.history[method](entry, "", pathname + search + hash);
}

/**
 * Gives the browser one entry for each screen. While somebody listens for "back", there is a
 * spare entry on top: "back" then uses up that one, instead of leaving the screen or the app.
 *
 * If there are too many entries, the browser goes back, but never below an entry on
 * which it has been since the page was loaded. After a reload, the browser may have
 * mixed up neighbouring entries, and one further down could lie outside the app.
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

/** The member has typed an address or pressed a link. The app decides where it leads. */
function followAddress(): void {
  const link = linkInAddress();
  step++;
  write("replaceState");
  if (link) {
    emitHostEvent("DEEP_LINKING", JSON.stringify({ url: link }));
  }
  settle();
}

/** The browser's "forward": opens again the screen that was left. */
function reopen(entry: Entry): void {
  const link = isOfOthers(entry) ? null : linkInAddress();
  if (link) {
    traveller?.open(link);
  }
  // If the screen can't be opened again, this brings the browser back to the visible one.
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
    // The member has gone back while the app is still
    // starting: it has to start with the page before.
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
  // There may still be older entries of the app below. The time is higher than their numbers.
  step = entry?.step ?? Date.now();
  top = step;
  lowestSeen = step;
  pagesBeforeReload = entry?.pages ?? [];
  first = step - Math.max(0, pagesBeforeReload.length - 1);
  if (!entry) {
    write("replaceState");
  }
}

/**
 * Returns the link in the address with which the page was opened, and removes its query from there.
 */
export function takeStartLink(): string | null {
  const link = isOfOthers(entryOf(window.history.state)) ? null : linkInAddress();
  begin();
  return link;
}

/**
 * Returns the addresses of the screens that were open before a reload, but only at the first call.
 */
export function takeLastPages(): readonly string[] {
  const last = pagesBeforeReload;
  pagesBeforeReload = [];
  return last;
}

/**
 * Shows the start link in the address again, without its secrets. Otherwise
 * a page that is reloaded before the first screen is there would forget it.
 */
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

/** The browser's "back" takes the place of the key. */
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
