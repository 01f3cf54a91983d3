import { CacheKey } from "../../model/CacheKey";
import { Config } from "../../model/configuration";
import { CacheEntry } from "./CacheEntry";
import { ONE_MINUTE } from "./lifetimes";

/** A configuration may name another file of texts: the stored ones then go with the old address. */
class ConfigEntry extends CacheEntry<typeof Config> {
  async set(config: Config): Promise<boolean> {
    const [isStored, lastUrl] = await Promise.all([
      super.set(config),
      ConfigCache.translationsUrl.get(),
    ]);
    const url = config.translationsfilereact;
    if (url && url !== lastUrl) {
      // In this order: if the app ends in between, the next configuration deletes the old texts.
      await ConfigCache.translations.delete();
      await ConfigCache.translationsUrl.set(url);
    }
    return isStored;
  }
}

export const ConfigCache = {
  config: new ConfigEntry({ key: CacheKey.CACHE_CONFIG, type: Config, lifetime: ONE_MINUTE }),
  /** Texts of the service that replace the shipped ones, as they came. */
  translations: new CacheEntry({
    key: CacheKey.CACHE_CONFIG_TRANSLATIONS,
    type: Object,
    isPersistent: true,
  }),
  translationsUrl: new CacheEntry({
    key: CacheKey.CACHE_CONFIG_TRANSLATIONS_URL,
    type: String,
    isPersistent: true,
  }),
  /** The build that ran last; none after an installation. */
  latestRunAppVersion: new CacheEntry({
    key: CacheKey.CACHE_LATEST_RUN_APP_VERSION,
    type: String,
    isPersistent: true,
  }),
  /** "install" or "upgrade" until the service has heard of it. */
  newBuild: new CacheEntry({ key: "CACHE_NEW_BUILD", type: String, isPersistent: true }),
  /** The language of the phone when the app ran last. */
  language: new CacheEntry({
    key: CacheKey.CACHE_APPLICATION_LANGUAGE,
    type: String,
    isPersistent: true,
  }),
};
