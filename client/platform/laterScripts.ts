/** Fetches the scripts of all that lies behind the log-in. A phone has them. */
export function fetchLaterScripts(): void {}
