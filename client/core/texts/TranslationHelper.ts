import { ApplicationConstants, DeviceConstants } from "../../platform/constants";
import { getCatalogue, loadCatalogue } from "../../translations";
import {
  BASE_CATALOGUE,
  chooseCatalogue,
  chooseLocale,
  DEFAULT_LOCALE,
  ownCatalogues,
} from "./locales";
import {
  CATALOGUE_GRAMMAR,
  type FindValue,
  fillTemplate,
  NOT_GIVEN,
  RULE_GRAMMAR,
  readField,
  splitTemplate,
  type Template,
} from "./template";

/** Translators' marks around a source text: "||id||text||", "%%text%%" while it has no id. */
const MARKED = /\|\|\d+\|\|(.*)\|\|/;
const UNTRANSLATED = /%%(.*)%%/;

function stripMark(text: string): string {
  if (text.includes("||") && MARKED.test(text)) {
    return text.replace(MARKED, "$1");
  }
  return text.includes("%%") ? text.replace(UNTRANSLATED, "$1") : text;
}

/** Section and key of "section.key". */
function splitKey(key: string): [section: string, name: string | undefined] {
  const [section = "", name] = key.split(".");
  return [section, name];
}

/** One table of texts. Lists look the same few up in every row, so each is split only once. */
class TextTable {
  private readonly templates = new Map<string, Template | null>();

  constructor(private readonly texts: unknown) {}

  find(key: string): Template | null {
    let template = this.templates.get(key);
    if (template === undefined) {
      template = this.split(key);
      this.templates.set(key, template);
    }
    return template;
  }

  notFound(key: string): Error {
    const [section, name] = splitKey(key);
    return readField(this.texts, section) === NOT_GIVEN
      ? new Error(`Translation feature[${section}] not found`)
      : new Error(`Translation key[${section}][${name}] not found`);
  }

  private split(key: string): Template | null {
    const [section, name = ""] = splitKey(key);
    const text = readField(readField(this.texts, section), name);
    return typeof text === "string"
      ? splitTemplate(text, CATALOGUE_GRAMMAR, () => `translation[${section}][${name}]`)
      : null;
  }
}

/** Owns every text that the app shows. Screens read them through `Translation`. */
export class TranslationHelper {
  private static locale = DEFAULT_LOCALE;
  private static isFemale = false;
  private static defaults = new Map<string, unknown>();
  private static downloaded = new TextTable(null);
  private static local = new TextTable(null);
  private static base = new TextTable(null);

  /** To be awaited before anything that shows a text is loaded: lookups can't wait. */
  static async start(): Promise<void> {
    const locale = chooseLocale(DeviceConstants.language);
    await Promise.all(ownCatalogues(locale).map(loadCatalogue));
    this.init();
  }

  /**
   * Loads the texts that stand in for those that the member's own catalogue lacks. That happens
   * hardly ever, and this catalogue is as large: so it comes only after the first page.
   */
  static async loadBase(): Promise<void> {
    try {
      await loadCatalogue(BASE_CATALOGUE);
      this.base = new TextTable(getCatalogue(BASE_CATALOGUE));
    } catch (error) {
      console.error("Could not load the texts that stand in for others", error);
    }
  }

  static init(): void {
    this.locale = chooseLocale(DeviceConstants.language);
    this.loadTables();
    this.setDefaultAssignments({
      __premiumName: this.get("shared.premiumname"),
      __vipName: this.get("shared.vipname"),
      __premiumNameUppercase: this.get("shared.premiumNameUppercase"),
      __siteName: ApplicationConstants.appName,
      __boostName: this.get("shared.boostname"),
      __boostNameUppercase: this.get("shared.boostnameUppercase"),
      __userGender: "MALE",
    });
  }

  /**
   * The text of "section.key" with its inserts filled. A table whose text is missing or can't be
   * filled leaves the lookup to the next one; the error of the last one is raised.
   */
  static get(key: string, values?: object | null): string {
    const find = this.finder(values);
    for (const table of [this.downloaded, this.local]) {
      const template = table.find(key);
      if (template) {
        try {
          return stripMark(fillTemplate(template, find));
        } catch {
          // The next table may hold a text that these values do fill.
        }
      }
    }
    const template = this.base.find(key);
    if (!template) {
      throw this.base.notFound(key);
    }
    return stripMark(fillTemplate(template, find));
  }

  /** A text of the server's rules with its inserts filled; empty when that fails. */
  static getRuleTranslation(text?: string | null, values?: object | null): string {
    try {
      if (!text) {
        throw new Error("Trying to translate empty rule translation");
      }
      const template = splitTemplate(text, RULE_GRAMMAR, () => "rule translation");
      return fillTemplate(template, this.finder(values));
    } catch (error) {
      console.error("Could not fill a text of the rules", error);
      return "";
    }
  }

  /** Installs the texts that the server sent, in any shape; they win over the built-in ones. */
  static setTranslations(table: unknown): void {
    if (table) {
      this.downloaded = new TextTable(table);
    }
  }

  /** Also drops the downloaded texts: they don't tell men and women apart. */
  static setIsFemale(isFemale: boolean): void {
    if (isFemale !== this.isFemale) {
      this.isFemale = isFemale;
      this.setDefaultAssignments({ __userGender: isFemale ? "FEMALE" : "MALE" });
      this.loadTables();
    }
  }

  /** These named values go into every text and win over those of the caller. */
  static setDefaultAssignments(values: { readonly [name: string]: unknown }): void {
    for (const [name, value] of Object.entries(values)) {
      this.defaults.set(name, value);
    }
  }

  /** The catalogues of the locale must have been loaded, or the base texts are shown. */
  static setLocale(locale: string): void {
    this.locale = locale;
    this.loadTables();
  }

  static getLocale(): string {
    return this.locale;
  }

  private static loadTables(): void {
    this.downloaded = new TextTable(null);
    this.local = new TextTable(getCatalogue(chooseCatalogue(this.locale, this.isFemale)));
    this.base = new TextTable(getCatalogue(BASE_CATALOGUE));
  }

  private static finder(values?: object | null): FindValue {
    const { defaults } = this;
    return (name) => defaults.get(name) ?? readField(values, name);
  }
}
