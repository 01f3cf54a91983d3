import { randomId } from "./randomId";

/**
 * Tells one sign-in or sign-out of this browser from the next. The page looks for it as well, to fetch
 * the members' screens ahead where somebody has signed in before.
 */
const SESSION_KEY = "vandu.session";

export function storedSession(): string | null {
  try {
    return localStorage.getItem(SESSION_KEY);
  } catch {
    // The member forbids this site to store anything, so its tabs share nothing.
    return null;
  }
}

export function storeNextSession(): void {
  try {
    localStorage.setItem(SESSION_KEY, randomId());
  } catch {
    // As above.
  }
}
