/*
 * Defines accounts that start on the search page and differ in what `begin` writes on them. Their
 * `begin` functions set the start page through `openSearch` and then one more field.
 */
import { type Scenario, scenario } from "./scenario";
import type { Account } from "./world/members";
import { productIds } from "./world/Shop";

const MINUTE_SECONDS = 60;
const HOUR_SECONDS = 3600;
const DAY_SECONDS = 86_400;

const openSearch = (me: Account) => {
  me.startPage = "vandu://search";
};

/**
 * Returns a `begin` function, so that the length is fixed while the list is built: 5 *
 * HOUR_SECONDS stores 18,000, with no clock involved.
 */
const firstPlaceFor = (seconds: number) => (me: Account) => {
  openSearch(me);
  me.firstPlaceSeconds = seconds;
};

/** Accounts for what search can show besides the usual results. */
export const searchScenarios: Scenario[] = [
  scenario("search-offers", "opens with a search full of offers, each small and big", {
    begin: (me) => {
      openSearch(me);
      me.meetsManyPromos = true;
    },
  }),
  scenario("search-news", "finds others in search whenever she comes back after two minutes", {
    begin: (me) => {
      openSearch(me);
      me.searchChangesAt = 0;
    },
  }),
  scenario("search-first", "is first in search for five more hours", {
    begin: firstPlaceFor(5 * HOUR_SECONDS),
  }),
  scenario(
    "search-first-ending",
    "is first in search for one more minute, each time she opens it",
    {
      begin: firstPlaceFor(MINUTE_SECONDS),
    },
  ),
  scenario("search-first-daily", "is first in search every day", {
    begin: (me, world) => {
      openSearch(me);
      // Unlike `firstPlaceSeconds`, this is a point on the world's clock, 2,592,000 seconds ahead
      // of it.
      const until = world.clock.now() + 30 * DAY_SECONDS;
      me.dailyProducts = [{ productId: productIds.firstInSearch, until, isRenewed: true }];
    },
  }),
];
