import { listOf } from "../model/fieldTypes";
import { FirstInSearchCardData } from "../model/firstInSearch";
import { GenericApiSuccessResponse } from "../model/results";
import { FoundMember, SearchCard, SearchCardType } from "../model/searches";
import { BaseApiModule } from "./BaseApiModule";
import { SearchCache, type SearchOrder } from "./cache/SearchCache";
import { SearchFilterModule } from "./SearchFilterModule";

/** The cards that this app can show. */
const SEARCH_VERSION = 2;

function readData({ type, data }: SearchCard): unknown {
  switch (type) {
    case SearchCardType.USER:
    case SearchCardType.USERBLUR:
      return FoundMember.fromJson(data);
    case SearchCardType.FIRSTINSEARCH:
      return FirstInSearchCardData.fromJson(data);
    default:
      return data;
  }
}

/** One card that can't be read must not keep the others from the member. */
function withData(card: SearchCard): SearchCard[] {
  try {
    return [Object.assign(card.clone(), { data: readData(card) })];
  } catch (error) {
    console.error("Could not read a card of the search results", error);
    return [];
  }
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
    return cards.flatMap(withData);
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
