// Teach the page to load files of their own with `import()`, and while we develop to reload them. All of
// "expo" would do the same, and make every visitor wait for it. Imported, its sources would be checked with ours.
require("expo/src/async-require/setup");
require("expo/src/async-require");

/** What stands behind the question mark of the page's address. For browsers only. */
export function pageQuery(): { readonly [name: string]: string } {
  return Object.fromEntries(new URLSearchParams(window.location.search));
}

/** The element of the page that the app fills. */
export function pageRoot(): HTMLElement | null {
  return document.getElementById("root");
}

/** Screen readers choose their voice by it, and browsers what they offer to translate. */
export function setPageLanguage(locale: string): void {
  document.documentElement.lang = locale;
}
