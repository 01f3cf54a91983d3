import { CacheKey } from "../../model/CacheKey";
import { Settings } from "../../model/memberSettings";
import { ActivityCache } from "./ActivityCache";
import { CacheEntry } from "./CacheEntry";
import { RuleCache } from "./RuleCache";

/** The settings tell when rules that are stored beside them no longer hold. */
class SettingsEntry extends CacheEntry<typeof Settings> {
  async set(settings: Settings): Promise<boolean> {
    const isStored = await super.set(settings);
    const { ruleStateHash, rulesUrl } = settings;
    if (ruleStateHash && ruleStateHash !== (await RuleCache.stateHash.get())) {
      await RuleCache.deleteOwnAndPersons();
      // What these lists show of others depends on what the member may see.
      await ActivityCache.likes.delete();
      await ActivityCache.views.delete();
      await RuleCache.stateHash.set(ruleStateHash);
    }
    if (rulesUrl && rulesUrl !== (await RuleCache.fileUrl.get())) {
      await RuleCache.file.delete();
      await RuleCache.fileUrl.set(rulesUrl);
    }
    return isStored;
  }
}

export const SettingsCache = {
  settings: new SettingsEntry({ key: CacheKey.CACHE_SETTINGS, type: Settings }),
  hasRated: new CacheEntry({
    key: CacheKey.CACHE_SETTINGS_HAS_RATED,
    type: Boolean,
    isPersistent: true,
  }),
  /** When the member was last asked to rate the app, in milliseconds. */
  rateDialogTime: new CacheEntry({
    key: CacheKey.CACHE_SETTINGS_RATE_TIMESTAMP,
    type: Number,
    isPersistent: true,
  }),
};
