import { listOf } from "../model/fieldTypes";
import { FirstInSearchCardData } from "../model/firstInSearch";
import { GenericApiSuccessResponse } from "../model/results";
import { SearchCard, SearchCardType } from "../model/searches";
import { BaseApiModule } from "./BaseApiModule";
import { SearchCache, type SearchOrder } from "./cache/SearchCache";
import { SearchFilterModule } from "./SearchFilterModule";

/** The cards that this app can show. */
const SEARCH_VERSION = 2;

/** The data of all other cards is read by those who show them. */
function withData(card: SearchCard): SearchCard {
  return card.type === SearchCardType.FIRSTINSEARCH
    ? Object.assign(card.clone(), { data: FirstInSearchCardData.fromJson(card.data) })
    : card;
}

export class SearchModule extends BaseApiModule {
  /** One page of whom the saved filter finds. */
  static async get(start: number, limit: number, order: SearchOrder, force = false) {
    if (start === 0) {
      await SearchFilterModule.saved();
    }
    const cards = await this._call({
      method: "search.get",
      returns: listOf(SearchCard),
      types: { start: Number, limit: Number, order: String, searchVersion: Number },
      params: { start, limit, order, searchVersion: SEARCH_VERSION },
      cache: SearchCache.byOrder[order].forPage(start),
      force,
    });
    if (!cards) {
      // Without a card that ends the list, the caller would take it for a page still to come.
      throw new Error("The server has answered no search results");
    }
    return cards.map(withData);
  }

  /** The card that asks whether the member likes the app doesn't come again. */
  static setAppReviewCardSeen() {
    return this._api({
      method: "search.setAppReviewCard",
      returns: GenericApiSuccessResponse,
      onSuccess: SearchCache.deleteResults,
    });
  }
}
