/**
 * Gets what lies behind the log-in, as the page has named it. It isn't run yet: that would hold up whoever
 * begins to type.
 */
export function fetchLaterScripts(): void {
  for (const link of document.querySelectorAll<HTMLLinkElement>("link[rel=later]")) {
    link.rel = "preload";
  }
}
