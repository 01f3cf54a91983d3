/*
 * Answers the search calls of the signed-in member with pages of cards, and keeps the advanced
 * filter. A search begins at start 0, where discovery takes a new look; later pages read on
 * without one. Adding and removing an option share one path, as a removal is an entry with no
 * selected options.
 */
import { ok } from "../answers/results";
import { firstInSearchRecord, searchCards } from "../answers/search";
import { type Methods, method } from "../api/method";
import { refuse } from "../api/refusal";
import type * as Records from "../records";
import { advancedFilterEntries, withEntry } from "../world/advancedFilter";
import { type SearchOrder, searchOrders } from "../world/Discovery";
import type { Account } from "../world/members";
import type { World } from "../world/World";

const isOrder = (text: string): text is SearchOrder =>
  (searchOrders as readonly string[]).includes(text);

function choose(world: World, me: Account, entry: Record<string, unknown>) {
  // When withEntry has no result, refuse throws before the assignment, so the old filter stays and
  // the stories don't start over.
  me.advancedFilter =
    withEntry(me.advancedFilter, entry) ?? refuse(310, "This filter can't be saved");
  world.stories.startOver(me);
  return ok;
}

export const searchMethods: Methods = {
  "search.get": method(
    { start: "number", limit: "number", order: "text", searchVersion: "number?" },
    ({ world, me, params: { start, limit, order } }): Records.SearchCard[] => {
      // Since refuse never returns, this check also narrows order to SearchOrder for the call of
      // searchCards.
      if (!isOrder(order) || start < 0 || limit < 1) {
        refuse(400, "No such results");
      }
      if (start === 0) {
        world.discovery.look(me);
      }
      return searchCards(world, me, order, { start, limit });
    },
  ),

  "search.getFirstInSearchCard": method({}, ({ world, me }) => firstInSearchRecord(world, me)),

  "search.setAppReviewCard": method({}, ({ me }) => {
    me.hasReviewCard = false;
    return ok;
  }),

  "filter.getAdvancedOptions": method({}, ({ me }) =>
    me.isAlone ? [] : advancedFilterEntries(me.advancedFilter),
  ),

  "filter.addFilterOption": method({ entry: "map" }, ({ world, me, params }) =>
    choose(world, me, params.entry),
  ),

  "filter.removeFilterOption": method({ id: "number", name: "text" }, ({ world, me, params }) =>
    choose(world, me, { ...params, selectedOptions: [] }),
  ),
};
