import type { SearchOrder } from "../api/cache/SearchCache";
import { FirstInSearchModule } from "../api/FirstInSearchModule";
import { SearchFilterModule } from "../api/SearchFilterModule";
import { SearchModule } from "../api/SearchModule";
import type { FilterEntry, SearchFilter } from "../model/searches";
import { PurchaseController } from "./PurchaseController";

/** The search for other members, and its filter. */
export class SearchController {
  /** `force`: from the server, also when the first page has been stored. */
  static get(start: number, limit: number, order: SearchOrder, force = false) {
    return SearchModule.get(start, limit, order, force);
  }

  // The filter

  static getSearchFilter(force = false) {
    return SearchFilterModule.get(force);
  }

  static setSearchFilter(filter: SearchFilter) {
    return SearchFilterModule.set(filter);
  }

  static getSearchFilterAdvancedOptions(force = false) {
    return SearchFilterModule.getAdvancedOptions(force);
  }

  static addFilterOption(entry: FilterEntry): Promise<boolean> {
    return SearchFilterModule.addFilterOption(entry);
  }

  static removeFilterOption(entry: FilterEntry): Promise<boolean> {
    return SearchFilterModule.removeFilterOption(entry);
  }

  // What stands between the members

  static getFirstInSearchCard() {
    return FirstInSearchModule.getFirstInSearchCard();
  }

  /** The card shows the price, so that nobody is asked again. */
  static buyFirstInSearch(trigger: string) {
    return PurchaseController.buyFirstInSearch(trigger, true);
  }

  static buyDailyFirstInSearch(trigger: string) {
    return PurchaseController.buyDailyFirstInSearch(trigger);
  }

  static buyBoost(trigger: string) {
    return PurchaseController.buyBoost(trigger);
  }

  static buyPickMe(trigger: string) {
    return PurchaseController.buyPickMe(false, trigger);
  }

  /** `rule` names what the member gets to do with it. */
  static buyPremium(rule: string) {
    return PurchaseController.buyPremium(rule);
  }

  /** Only makes the member anonymous, since the same promotion may stand further down again. */
  static toggleAnonymous() {
    return PurchaseController.toggleAnonymous(true);
  }

  /** The member has answered whether they like the app. */
  static setAppReviewCardSeen() {
    return SearchModule.setAppReviewCardSeen();
  }
}
