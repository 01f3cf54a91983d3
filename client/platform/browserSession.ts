import { randomId } from "./randomId";

/**
 * Holds a new random text after each sign-in and sign-out. The page itself also looks for this
 * entry: if there is one, it fetches the members' screens ahead (`tools/speedUpStart.js`).
 */
const SESSION_KEY = "vandu.session";

export function storedSession(): string | null {
  try {
    return localStorage.getItem(SESSION_KEY);
  } catch {
    // The member doesn't let this site store anything, so its tabs share nothing.
    return null;
  }
}

export function storeNextSession(): void {
  try {
    localStorage.setItem(SESSION_KEY, randomId());
  } catch {
    // The member doesn't let this site store anything.
  }
}
