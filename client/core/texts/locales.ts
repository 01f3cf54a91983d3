import { hasCatalogue } from "../../translations";

/** The source texts, which stand in for whatever a locale lacks. */
export const BASE_CATALOGUE = "middle";
export const DEFAULT_LOCALE = "en";

/** Phones still report these two languages by their old codes. */
const RENAMED_LANGUAGES = new Map([
  ["iw", "he"],
  ["in", "id"],
]);

/** The locale in which a device of this language shows the app. */
export function chooseLocale(language: string): string {
  const code = RENAMED_LANGUAGES.get(language) ?? language;
  return hasCatalogue(code) ? code : DEFAULT_LOCALE;
}

/** Languages that address women in other words have a second catalogue for them. */
export function chooseCatalogue(locale: string, isFemale: boolean): string {
  const female = `${locale}_f`;
  if (isFemale && hasCatalogue(female)) {
    return female;
  }
  return hasCatalogue(locale) ? locale : DEFAULT_LOCALE;
}

/**
 * The catalogues that a locale needs at the start: the base isn't one, since texts hardly ever come
 * from it.
 */
export function ownCatalogues(locale: string): string[] {
  return [...new Set([chooseCatalogue(locale, false), chooseCatalogue(locale, true)])];
}
