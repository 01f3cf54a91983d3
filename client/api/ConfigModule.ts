import { TranslationHelper } from "../core/texts/TranslationHelper";
import { Config } from "../model/configuration";
import { DeviceConstants } from "../platform/constants";
import { getText } from "../platform/http";
import { BaseApiModule } from "./BaseApiModule";
import { ConfigCache } from "./cache/ConfigCache";
import { RuleCache } from "./cache/RuleCache";
import { SearchCache } from "./cache/SearchCache";
import { configSlice } from "./store/slices";

const RETRY_PAUSE_MS = 2000;

interface Texts {
  [section: string]: unknown;
}

/** An error page may be JSON too: kept as texts, it would hide the real ones for good. */
async function download(url: string): Promise<Texts> {
  const { status, text } = await getText(url);
  const texts: unknown = status >= 200 && status < 300 ? JSON.parse(text) : null;
  if (typeof texts !== "object" || texts === null || Array.isArray(texts)) {
    throw new Error(`The address of the translations answered ${status} without a table`);
  }
  await ConfigCache.translations.set(texts as Texts);
  await ConfigCache.translationsUrl.set(url);
  return texts as Texts;
}

/** What the service tells everybody, and the texts with which it replaces the shipped ones. */
export class ConfigModule extends BaseApiModule {
  private static running: Promise<Config | null> | null = null;

  /** At the start and before the log-in several ask at the same time: one call serves them all. */
  static get(attempts = 1): Promise<Config | null> {
    ConfigModule.running ??= ConfigModule.read(attempts).finally(() => {
      ConfigModule.running = null;
    });
    return ConfigModule.running;
  }

  private static async read(attempts: number): Promise<Config | null> {
    const { language } = DeviceConstants;
    const isNewLanguage = (await ConfigCache.language.get()) !== language;
    const read = () =>
      this._call({
        method: "auth.getConfig",
        returns: Config,
        cache: ConfigCache.config,
        slice: configSlice,
        force: isNewLanguage,
        isForAnyone: true,
        isUrgent: true,
      });
    // The call goes out at once. Whoever reads one of the texts from now on finds it deleted.
    const [config] = await Promise.all([
      this._retry(attempts, read, RETRY_PAUSE_MS),
      isNewLanguage && ConfigModule.changeLanguage(language),
    ]);
    return config;
  }

  /** Stores the language last: if the app ends before, its next start deletes the old texts. */
  private static async changeLanguage(language: string): Promise<void> {
    await Promise.all([
      ConfigCache.translations.delete(),
      // These entries hold texts of the server, too, and never expire.
      RuleCache.file.delete(),
      SearchCache.advancedOptions.delete(),
    ]);
    await ConfigCache.language.set(language);
  }

  /** Puts the texts of the service in use. Without any, those that the app ships stay. */
  static async getTranslations(): Promise<void> {
    const sources = [
      () => ConfigCache.translations.get(),
      async () => ConfigModule.from(await ConfigCache.translationsUrl.get()),
      async () => ConfigModule.from((await ConfigModule.get())?.translationsfilereact),
    ];
    for (const source of sources) {
      try {
        const texts = await source();
        if (texts) {
          TranslationHelper.setTranslations(texts);
          return;
        }
      } catch (error) {
        console.error("Could not get the translations of the service", error);
      }
    }
  }

  private static async from(url: string | null | undefined): Promise<Texts | null> {
    return url ? download(url) : null;
  }
}
