import { Translation } from "../../../core/texts/Translation";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { FilterEntry } from "../../../model/searches";
import { chosenOptions } from "./chosenOptions";

/** The language of the phone by its name, or by its code where no catalogue names it. */
export function findOwnLanguage(): string {
  const locale = TranslationHelper.getLocale();
  const [language = locale] = locale.split("_");
  try {
    return Translation.get(`mothertongue.${language}`);
  } catch {
    return locale;
  }
}

/**
 * The languages that the member searches in: their own, which always counts, and the chosen ones.
 */
export const searchLanguages = (language: FilterEntry | null, ownLanguage: string): string =>
  language ? [...new Set([ownLanguage, ...chosenOptions(language)])].join(", ") : "";
