import type { ScreenOptions } from "../../core/ScreenOptions";
import { Translation } from "../../core/texts/Translation";
import type { Person } from "../../model/members";
import { RouteParams } from "./RouteParams";
import type { Routes } from "./routeEntries";

/** The options of a page whose title is the text with this key. */
export const titled = (key: string) => ({ title: () => Translation.get(key) });

/**
 * The options of a page about a member, whose name is its title. After a
 * link the member isn't known yet: then the title is the text with the key.
 */
export const titledAfter = (param: "otherUser" | "user", key: string): ScreenOptions => ({
  title: ({ [param]: member }) =>
    (member as Partial<Person> | null | undefined)?.firstName || Translation.get(key),
});

interface Route {
  readonly name: string;
  readonly params?: object;
  /** The state of the pages in it, once they have been drawn. */
  readonly state?: { readonly index?: number; readonly routes: readonly Route[] };
}

/**
 * The title of a page in a navigator with these routes.
 * Tabs without a title have that of the tab that is shown.
 */
export function titleOf(routes: Routes, route: Route): string {
  const entry = routes[route.name];
  const title = entry && "options" in entry ? entry.options.title?.(RouteParams.of(route)) : null;
  const inner = route.state?.routes[route.state.index ?? 0];
  return title || (entry && "routes" in entry && inner ? titleOf(entry.routes, inner) : "");
}
