/*
 * Serves rules, counters, the search filter and the time-out of the signed-in member. Filter and
 * time-out live on the account itself, so what one call saves, the next one reads.
 */
import { countersRecord } from "../answers/counters";
import { ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import { refuse } from "../api/refusal";
import type * as Records from "../records";
import { changedFilter } from "../world/searchFilter";

/** What the client asks for right after every sign-in and return to the foreground. */
export const afterSignInMethods: Methods = {
  "user.getRuleFile": method({}, ({ world }) => world.rules.file()),

  "user.getOwnRules": method({}, ({ world, me }) => world.rules.own(me)),

  "user.getRules": method({ userid: "number" }, ({ world, me, params }) => {
    const other = world.relations.reach(me, params.userid);
    return world.rules.towards(me, other);
  }),

  "counters.get": method({}, ({ world, me }) => countersRecord(world, me)),

  "search.getFilter": method(
    {},
    ({ me }): Records.SearchFilter => ({ ...me.filter, hereTo: me.hereTo }),
  ),

  "search.saveFilter": method({ filter: "map" }, ({ world, me, params }) => {
    // Without a `hereTo` the current one stays. Text that is no number becomes NaN, which isn't in
    // the list below and is refused.
    const hereTo = Number(params.filter.hereTo ?? me.hereTo);
    const filter = changedFilter(me.filter, params.filter);
    if (!filter || ![1, 2, 3].includes(hereTo)) {
      refuse(310, "This filter can't be saved");
    }
    // Assigned only after both checks, so a refused call changes neither value. The stories start
    // over last, when the new filter is in place.
    me.filter = filter;
    me.hereTo = hereTo;
    world.stories.startOver(me);
    return ok;
  }),

  "timeout.getStats": method({}, ({ me }): Records.Timeout => {
    if (!me.timeout) {
      return { type: "", show: false };
    }
    // Viewing a time-out only turns `show` off; its type, hours and end are still reported.
    const { type, hours, until, isSeen } = me.timeout;
    return { type, hoursblocked: hours, endTime: until, show: !isSeen };
  }),

  "timeout.hasViewed": method({}, ({ me }) => {
    if (me.timeout) {
      me.timeout.isSeen = true;
    }
    return ok;
  }),

  "timeout.shownAtChatAttempt": method({}, () => ok),
};
