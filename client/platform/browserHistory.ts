import { emitHostEvent } from "./host";
import type { Traveller } from "./pageHistory";

/** What each entry of the browser's history remembers. */
interface Entry {
  /** How many entries of ours lie below it. */
  readonly step: number;
  /** The page load that wrote it. */
  readonly load: number;
}

const LOAD = performance.timeOrigin;

/** What the page's title is before the first screen has one. */
const PRODUCT = document.title;

/** Who wants to hear of "back" before the screens do, a dialog for example. */
const listeners: (() => boolean)[] = [];
let traveller: Traveller | null = null;

/** The addresses of the screens on top of each other, none before the app has shown one. */
let pages: readonly string[] = [];

/** The steps of the first and of the visible screen. */
let first = 0;
let top = 0;
/** Where the browser stands: on the visible screen, or on the spare entry above it. */
let step = 0;

let hasBegun = false;
/** The first screen's entry is known only once it is known how many screens lie on top. */
let isAligned = false;
/** The browser is on its way to another entry, and tells when it has arrived. */
let isTravelling = false;

function entryOf(state: unknown): Entry | null {
  return typeof state === "object" && state !== null && "step" in state ? (state as Entry) : null;
}

/** `#/matches/profile?userid=12` in the address of the page stands for the same path in the app. */
function linkInAddress(): string | null {
  const [, path] = /^#\/(.+)$/.exec(window.location.hash) ?? [];
  return path ? `vandu://${path}` : null;
}

function write(method: "pushState" | "replaceState"): void {
  const page = pages[Math.min(step - first, pages.length - 1)];
  // What came with a link may be the keys of an account: it goes before anybody can see it.
  const address = page === undefined ? window.location.hash.split("?")[0] : `#/${page}`;
  const { pathname, search } = window.location;
  const entry: Entry = { step, load: LOAD };
  window.history[method](entry, "", pathname + search + address);
}

/**
 * Gives the browser one entry for each screen. While somebody listens for "back" there is one more
 * to use up, since the browser asks nobody before it leaves the page.
 */
function settle(): void {
  if (isTravelling) return;
  if (pages.length > 0) {
    if (!isAligned) first = Math.max(0, top - pages.length + 1);
    isAligned = true;
    top = first + pages.length - 1;
  }
  const wanted = listeners.length > 0 ? top + 1 : top;
  if (step > wanted) {
    isTravelling = true;
    window.history.go(wanted - step);
    return;
  }
  write("replaceState");
  while (step < wanted) {
    step += 1;
    write("pushState");
  }
}

/** Somebody wrote an address into the browser or pressed a link: the app decides what comes of it. */
function followAddress(): void {
  const link = linkInAddress();
  step += 1;
  write("replaceState");
  if (link) emitHostEvent("DEEP_LINKING", JSON.stringify({ url: link }));
  settle();
}

/** Opens what the browser shows in its address: a screen that was left, or one before a reload. */
function reopen(): void {
  const link = linkInAddress();
  if (link) traveller?.open(link);
  // A screen that can't be opened again leaves the address where the member still is.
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
  if (isTravelling) {
    isTravelling = false;
    settle();
  } else if (step > before) {
    reopen();
  } else if ([...listeners].reverse().some((listener) => listener())) {
    settle();
  } else if (step < first || entry.load !== LOAD) {
    top = step;
    isAligned = false;
    reopen();
  } else if (!traveller?.goBack(Math.max(1, top - step))) {
    window.history.back();
  }
}

function begin(): void {
  if (hasBegun) return;
  hasBegun = true;
  step = entryOf(window.history.state)?.step ?? 0;
  first = step;
  top = step;
  window.addEventListener("popstate", onMove);
  if (!entryOf(window.history.state)) write("replaceState");
}

/** The link in the address that the page was opened with. Its query is gone from there afterwards. */
export function takeStartLink(): string | null {
  const link = linkInAddress();
  begin();
  return link;
}

export function showPages(addresses: readonly string[], title?: string): void {
  begin();
  pages = addresses;
  document.title = title ? `${title} - ${PRODUCT}` : PRODUCT;
  settle();
}

export function followHistory(next: Traveller): () => void {
  begin();
  traveller = next;
  return () => {
    if (traveller === next) traveller = null;
  };
}

/** The browser's back takes the place of the key. */
export function onBackKey(listener: () => boolean): () => void {
  begin();
  listeners.push(listener);
  settle();
  return () => {
    const place = listeners.lastIndexOf(listener);
    if (place < 0) return;
    listeners.splice(place, 1);
    settle();
  };
}

/** Goes to the page before; a browser lets no page close its own tab. */
export function leaveApp(): void {
  window.history.go(-step - 1);
}
