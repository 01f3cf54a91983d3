// Teaches the page to load files of their own with `import()`.
import "expo";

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
