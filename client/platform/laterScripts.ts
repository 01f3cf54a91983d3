/** Gets what lies behind the log-in; a phone has it all. */
export function fetchLaterScripts(): void {}
