import type { ScreenOptions } from "../../core/ScreenOptions";
import type { Params, Place } from "./Place";
import { RouteParams } from "./RouteParams";
import type { RouteEntry, Routes } from "./routeEntries";

/**
 * What the navigation library knows of a route. A navigator that isn't drawn yet may have no state.
 */
interface RouteState {
  readonly key?: string;
  readonly name: string;
  readonly params?: object;
  readonly state?: TreeState;
}

export interface TreeState {
  readonly routes: RouteState[];
  readonly index?: number;
}

type Kind = "switch" | "stack" | "tabs";

let keysGiven = 0;

const newKey = (name: string): string => {
  keysGiven++;
  return `${name}-${keysGiven}`;
};

const firstName = (routes: Routes): string => Object.keys(routes)[0] ?? "";

function enter(route: RouteState, entry: RouteEntry, names: string[], params: Params): RouteState {
  if (entry.kind === "screen") {
    return Object.keys(params).length > 0
      ? { ...route, params: RouteParams.changed(route, params) }
      : route;
  }
  return names.length > 0
    ? { ...route, state: openIn(entry.kind, entry.routes, route.state, names, params) }
    : route;
}

function openIn(
  kind: Kind,
  routes: Routes,
  state: TreeState | undefined,
  [name = "", ...names]: string[],
  params: Params,
): TreeState {
  const entry = routes[name];
  if (!entry) {
    throw new Error(`The tree has no route "${name}"`);
  }
  if (kind === "switch") {
    const [active] = state?.routes ?? [];
    const route = active?.name === name ? active : { name };
    return { ...state, routes: [enter(route, entry, names, params)], index: 0 };
  }
  if (kind === "tabs") {
    const tabs = state?.routes ?? [];
    const place = tabs.findIndex((tab) => tab.name === name);
    if (place < 0) {
      return {
        ...state,
        routes: [...tabs, enter({ name }, entry, names, params)],
        index: tabs.length,
      };
    }
    const opened = tabs.map((tab, at) => (at === place ? enter(tab, entry, names, params) : tab));
    return { ...state, routes: opened, index: place };
  }
  const first = firstName(routes);
  const screens = state?.routes ?? [{ name: first, key: newKey(first) }];
  const place = screens.findLastIndex(
    (route) => route.name === name && (entry.kind !== "screen" || RouteParams.fit(route, params)),
  );
  const below = place < 0 ? screens : screens.slice(0, place);
  const route = screens[place] ?? { name, key: newKey(name) };
  return { ...state, routes: [...below, enter(route, entry, names, params)], index: below.length };
}

/** The state in which the place is shown, or null when the tree has no such place. */
export function openPlace(sections: Routes, state: TreeState, place: Place): TreeState | null {
  const names = place.pathMapping.split("/");
  return entryAt(sections, names) ? openIn("switch", sections, state, names, place.params) : null;
}

function entryAt(routes: Routes, [name = "", ...names]: string[]): RouteEntry | undefined {
  const entry = Object.hasOwn(routes, name) ? routes[name] : undefined;
  if (!entry || names.length === 0) {
    return entry;
  }
  return entry.kind === "screen" ? undefined : entryAt(entry.routes, names);
}

/** The options of the screen at a place. */
export function optionsAt(sections: Routes, pathMapping: string): ScreenOptions {
  const entry = entryAt(sections, pathMapping.split("/"));
  return entry && entry.kind !== "stack" ? entry.options : {};
}

/** Finds a route by its name. Returns its place in the tree, or null. */
export function findRoute(routes: Routes, name: string, above = ""): string | null {
  for (const [own, entry] of Object.entries(routes)) {
    const found =
      own === name
        ? above + own
        : entry.kind !== "screen" && findRoute(entry.routes, name, `${above}${own}/`);
    if (found) {
      return found;
    }
  }
  return null;
}

/** The place that is shown within a route, down through its navigators. */
function shownPlace(route: RouteState, entry: RouteEntry | undefined, above = ""): Place {
  const pathMapping = above + route.name;
  if (!entry || entry.kind === "screen") {
    return { pathMapping, params: RouteParams.of(route) };
  }
  const { routes = [], index = 0 } = route.state ?? {};
  const shown = routes[index] ?? { name: firstName(entry.routes) };
  return shownPlace(shown, entry.routes[shown.name], `${pathMapping}/`);
}

/** The keys of all open screens, the one in front last. */
export function openScreens({ routes, index = 0 }: TreeState): string[] {
  const ordered = [
    ...routes.slice(0, index),
    ...routes.slice(index + 1),
    ...routes.slice(index, index + 1),
  ];
  return ordered.flatMap(({ key, name, state }) => (state ? openScreens(state) : [key ?? name]));
}

/** The places on the way back, the first screen of the section first and the visible one last. */
export function placesOf(sections: Routes, state: TreeState): Place[] {
  const section = state.routes[state.index ?? 0];
  const entry = section && sections[section.name];
  if (!section) {
    return [];
  }
  const screens = entry?.kind === "stack" ? section.state?.routes : undefined;
  return entry?.kind === "stack" && screens
    ? screens.map((route) => shownPlace(route, entry.routes[route.name], `${section.name}/`))
    : [shownPlace(section, entry)];
}
