import { MatchesModule } from "../api/MatchesModule";
import { SettingsModule } from "../api/SettingsModule";
import { ProductId } from "../core/ProductId";
import type { Settings } from "../model/memberSettings";
import { RuleEngine, type RuleResult } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import { costOf } from "./costOf";
import { PurchaseController } from "./PurchaseController";
import { succeeded } from "./succeeded";

/** The members who like this one, and whom this one likes. */
export class MatchesController {
  static getMatches(start: number, limit: number, force: boolean) {
    return MatchesModule.get(start, limit, force);
  }

  /** Leads the member to what has to come before a conversation. */
  static canChat(userid: number): Promise<RuleResult> {
    return RuleEngine.enforceRule(userid, RuleId.ID_PROFILE_CHAT);
  }

  static getPickMeCost(settings: Settings): number {
    return costOf(ProductId.PICKME, settings);
  }

  static async buyPickMe(): Promise<boolean> {
    const settings = await SettingsModule.get();
    return succeeded(PurchaseController.buyPickMe(settings?.hasExplore === true, "matches", true));
  }
}
