// These two files make `import()` work in the page, and reload what has changed
// during development. All of "expo" would do the same, but every visitor would
// have to load it. With `import`, the compiler would check their sources, too.
require("expo/src/async-require/setup");
require("expo/src/async-require");

/** The query of the page's address. For browsers only. */
export function pageQuery(): { readonly [name: string]: string } {
  return Object.fromEntries(new URLSearchParams(window.location.search));
}

/** The element of the page that the app fills. */
export function pageRoot(): HTMLElement | null {
  return document.getElementById("root");
}

/**
 * Screen readers choose their voice by the language, and browsers whether they offer a translation.
 */
export function setPageLanguage(locale: string): void {
  document.documentElement.lang = locale;
}
