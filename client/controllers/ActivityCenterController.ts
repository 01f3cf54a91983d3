import { ActivityCenterModule, type ActivityListType } from "../api/ActivityCenterModule";
import { ActivityMoreModule, LikesModule, ViewsModule } from "../api/activityLists";
import { RuleModule } from "../api/RuleModule";
import { SettingsModule } from "../api/SettingsModule";
import { ProductId } from "../core/ProductId";
import type { ActivityItem } from "../model/activities";
import type { Settings } from "../model/memberSettings";
import { RuleEngine, type RuleResult } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import { costOf } from "./costOf";
import { PurchaseController } from "./PurchaseController";
import { succeeded } from "./succeeded";

const LISTS = {
  ACTIVITY_VIEWS: ViewsModule,
  ACTIVITY_LIKES: LikesModule,
  ACTIVITY_MORE: ActivityMoreModule,
};

/** What others did that concerns the member: who liked them, who looked at them, and the rest. */
export class ActivityCenterController {
  /** `timestamp` is that of the page before; 0 for the first page. */
  static getData(
    type: ActivityListType,
    start: number,
    limit: number,
    timestamp: number,
    force: boolean,
  ) {
    return LISTS[type].get(start, limit, timestamp, force);
  }

  static hasNewActivity(type: ActivityListType, limit: number, timestamp: number) {
    return ActivityCenterModule.hasNewActivity(type, limit, timestamp);
  }

  static setAsRead(type: ActivityListType, activityId: string) {
    return ActivityCenterModule.setAsRead(type, activityId);
  }

  static setLastSeen(type: ActivityListType) {
    return ActivityCenterModule.setLastSeen(type);
  }

  static handleYesAction(type: ActivityListType, item: ActivityItem) {
    return ActivityCenterModule.handleYesAction(type, item);
  }

  static handleNoAction(type: ActivityListType, item: ActivityItem) {
    return ActivityCenterModule.handleNoAction(type, item);
  }

  static deleteCache(type: ActivityListType): Promise<boolean> {
    return LISTS[type].deleteCache();
  }

  /**
   * Whether a list may be read. Always asks the server anew, since purchases and its own counts
   * change the answer. A record is the rule that covers the list.
   */
  static async canSeeActivity(type: ActivityListType): Promise<RuleResult> {
    await RuleModule.deleteSelf();
    if (type === "ACTIVITY_MORE") {
      return true;
    }
    if (!(await RuleModule.getRuleFile())) {
      // Without the rule file everything counts as free.
      throw new Error("The rules can't be had");
    }
    return RuleEngine.enforceRuleSelf(
      type === "ACTIVITY_VIEWS" ? RuleId.ID_VIEW_VIEWS : RuleId.ID_VIEW_LIKESYOU,
    );
  }

  // What an empty list offers. The price stands beside the button, so that nobody is asked again.

  static buySpotlight(): Promise<boolean> {
    return succeeded(PurchaseController.buySpotlight("activity_more", true));
  }

  static buyBoost(): Promise<boolean> {
    return succeeded(PurchaseController.buyBoost("wholikesme", true));
  }

  static async buyPickMe(): Promise<boolean> {
    const settings = await SettingsModule.get();
    return succeeded(PurchaseController.buyPickMe(settings?.hasExplore === true, "views", true));
  }

  static readonly getSpotlightCost = (settings: Settings) => costOf(ProductId.SPOTLIGHT, settings);
  static readonly getBoostCost = (settings: Settings) => costOf(ProductId.BOOST, settings);
  static readonly getPickMeCost = (settings: Settings) => costOf(ProductId.PICKME, settings);
}
