import type { GenericBuyAttempt } from "../model/products";
import { BaseApiModule } from "./BaseApiModule";
import { BoostCache } from "./cache/BoostCache";
import { SettingsCache } from "./cache/SettingsCache";

type BuyAttempt = Pick<GenericBuyAttempt, "success"> & { state: number | null };

/** The server answers `state`, `success` or both; afterwards they say the same. */
export function reconcile<Attempt extends BuyAttempt>(
  attempt: Attempt,
  { SUCCESS, NONE }: { readonly SUCCESS: number; readonly NONE: number },
): Attempt {
  if (attempt.state) {
    attempt.success = attempt.state === SUCCESS;
  } else {
    attempt.state = attempt.success ? SUCCESS : NONE;
  }
  return attempt;
}

/** For products that the server calls a success before they are paid: only the state tells. */
export function succeedWith<Attempt extends BuyAttempt>(attempt: Attempt, state: number): Attempt {
  attempt.success = attempt.state === state;
  return attempt;
}

/** The base of all modules that sell something. */
export class BasePurchaseModule extends BaseApiModule {
  /** Drops the settings, which hold credits and rights, and whoever has seen an earlier boost. */
  static async handleSuccessfulBuy(): Promise<void> {
    await SettingsCache.settings.delete();
    await BoostCache.seeingMeUsers.delete();
  }

  /** Ends a purchase. After a success nothing in the cache is older than it. */
  protected static async settle<Attempt extends BuyAttempt>(attempt: Attempt): Promise<Attempt> {
    if (attempt.success) {
      await this.handleSuccessfulBuy();
    }
    return attempt;
  }
}
