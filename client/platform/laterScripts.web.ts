/**
 * Fetches the scripts of all that lies behind the log-in, which
 * the page names (`tools/speedUpStart.js`). They don't run
 * yet: that would hold up a visitor who begins to type.
 */
export function fetchLaterScripts(): void {
  for (const link of document.querySelectorAll<HTMLLinkElement>("link[rel=later]")) {
    link.rel = "preload";
  }
}
