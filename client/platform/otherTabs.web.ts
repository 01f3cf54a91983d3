import { storedSession, storeNextSession } from "./browserSession";

let session = storedSession();

export function isLeftBehind(): boolean {
  return storedSession() !== session;
}

export function leaveOthersBehind(): void {
  storeNextSession();
  session = storedSession();
}

/**
 * What this tab shows and remembers belongs to the last
 * member, while the stored tokens are the next one's.
 */
function startAgain(): void {
  if (!isLeftBehind()) {
    return;
  }
  const { pathname, search } = window.location;
  // The next member must not see which screens were open.
  window.history.replaceState(null, "", pathname + search);
  window.location.reload();
}

/**
 * Makes this tab start again when somebody signs in or out in another one. To be
 * called before any token is read here: a sign-in right after that would be missed.
 */
export function followOtherTabs(): void {
  window.addEventListener("storage", startAgain);
  // A page that the browser keeps for its back button hears of nothing meanwhile.
  window.addEventListener("pageshow", startAgain);
}

/** The result gives the lock back. */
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
  // A browser without locks for the page doesn't let it
  // store anything either, so its tabs share nothing.
  const giveBack = await takeLock(name).catch(() => () => {});
  try {
    return await operation();
  } finally {
    giveBack();
  }
}
