import type { ScreenOptions } from "../../core/ScreenOptions";
import { Translation } from "../../core/texts/Translation";
import type { Person } from "../../model/members";
import { RouteParams } from "./RouteParams";
import type { Routes } from "./routeEntries";

/** The options of a page that is called by the text of that key. */
export const titled = (key: string) => ({ title: () => Translation.get(key) });

/** Of one about a member, who may be given to it in that param; a link knows no more than the key. */
export const titledAfter = (param: "otherUser" | "user", key: string): ScreenOptions => ({
  title: ({ [param]: member }) =>
    (member as Partial<Person> | null | undefined)?.firstName || Translation.get(key),
});

interface Route {
  readonly name: string;
  readonly params?: object;
  /** Of the pages in it, once they have been drawn. */
  readonly state?: { readonly index?: number; readonly routes: readonly Route[] };
}

/** What a page is called in a navigator with these routes; tabs without a name, by the one that is shown. */
export function titleOf(routes: Routes, route: Route): string {
  const entry = routes[route.name];
  const title = entry && "options" in entry ? entry.options.title?.(RouteParams.of(route)) : null;
  const inner = route.state?.routes[route.state.index ?? 0];
  return title || (entry && "routes" in entry && inner ? titleOf(entry.routes, inner) : "");
}
