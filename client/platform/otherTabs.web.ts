import { storedSession, storeNextSession } from "./browserSession";

let session = storedSession();

export function isLeftBehind(): boolean {
  return storedSession() !== session;
}

export function leaveOthersBehind(): void {
  storeNextSession();
  session = storedSession();
}

/** What a tab shows and remembers is the last member's, while the stored tokens are the next one's. */
function startAgain(): void {
  if (!isLeftBehind()) {
    return;
  }
  const { pathname, search } = window.location;
  // The screens that were open are nobody else's business.
  window.history.replaceState(null, "", pathname + search);
  window.location.reload();
}

/**
 * Has this tab start again when somebody signs in or out in another one. Begin before any token is
 * read here, or whoever signs in right after that is missed.
 */
export function followOtherTabs(): void {
  window.addEventListener("storage", startAgain);
  // A page that the browser keeps for its back button hears of nothing meanwhile.
  window.addEventListener("pageshow", startAgain);
}

/** Answers how to give the lock back. */
function takeLock(name: string): Promise<() => void> {
  return new Promise((resolve, reject) => {
    const hold = () => new Promise<void>((giveBack) => resolve(giveBack));
    navigator.locks.request(`vandu.${name}`, hold).catch(reject);
  });
}

export async function oneTabAtATime<Result>(
  name: string,
  operation: () => Promise<Result>,
): Promise<Result> {
  // Where a browser has no locks for the page, it doesn't store anything for its tabs to share either.
  const giveBack = await takeLock(name).catch(() => () => {});
  try {
    return await operation();
  } finally {
    giveBack();
  }
}
