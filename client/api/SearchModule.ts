import { listOf } from "../model/fieldTypes";
import { FirstInSearchCardData } from "../model/firstInSearch";
import { GenericApiSuccessResponse } from "../model/results";
import { FoundMember, SearchCard, SearchCardType } from "../model/searches";
import { BaseApiModule } from "./BaseApiModule";
import { SearchCache, type SearchOrder } from "./cache/SearchCache";
import { SearchFilterModule } from "./SearchFilterModule";

/** Tells the server which cards this app can show. */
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
  /** One page of the members whom the saved filter finds. */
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
      // Even an empty result has the card that ends the list. Without it the caller expects more.
      throw new Error("The server has answered no search results");
    }
    return cards.flatMap(withData);
  }

  /** The member has seen the card that asks whether they like the app: it doesn't come again. */
  static setAppReviewCardSeen() {
    return this._api({
      method: "search.setAppReviewCard",
      returns: GenericApiSuccessResponse,
      onSuccess: SearchCache.deleteResults,
    });
  }
}
