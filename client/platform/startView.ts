/** Takes away what the page shows until the app can draw; on phones the host application does. */
export function hideStartView(): void {}

/** Says that the app can't be loaded and offers to try again; what a phone loads is installed. */
export function showStartFailure(): void {}

/** In a browser the pictures of the first page are still on their way when it is drawn. */
export async function keepStartUntilPageIsWhole(): Promise<void> {}
