/**
 * Hides the logo that the page itself shows until the app can draw. On phones the host does that.
 */
export function hideStartView(): void {}

/**
 * Shows in the page that the app can't be loaded, with a button to try again. A phone has the app.
 */
export function showStartFailure(): void {}

/** Keeps the start screen in front until the next page has all its pictures. A phone has them. */
export async function keepStartUntilPageIsWhole(): Promise<void> {}
