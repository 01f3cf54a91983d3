import { isSame } from "../../core/isSame";
import type { Params } from "./Place";

/** Tells pages apart that were opened with records too entangled to be compared. */
let entangled = 0;

/**
 * Opening a page again with equal parameters leads back to it. Operations don't count, since each
 * caller makes its own, nor do the empty values that every link brings along.
 */
function identityOf(params: Params): string {
  const entries = Object.entries(params)
    .filter(([, value]) => value != null && typeof value !== "function")
    .sort(([a], [b]) => (a < b ? -1 : 1));
  try {
    return entries.length > 0 ? JSON.stringify(entries) : "";
  } catch {
    entangled++;
    return String(entangled);
  }
}

interface Route {
  readonly params?: object;
}

/**
 * The parameters of a route, out of sight of the navigator library. It takes names such as "screen"
 * or "state" in them for orders to itself, which a link could give, and warns of every operation
 * and record that one screen hands to another.
 */
export class RouteParams {
  readonly #values: Params;
  readonly #identity: string;

  constructor(values: Params, identity = identityOf(values)) {
    this.#values = values;
    this.#identity = identity;
  }

  static of({ params }: Route): Params {
    return params instanceof RouteParams ? params.#values : {};
  }

  /** The route's parameters with others laid over them. It stays the page that it was opened as. */
  static changed({ params }: Route, values: Params): RouteParams {
    return params instanceof RouteParams
      ? new RouteParams({ ...params.#values, ...values }, params.#identity)
      : new RouteParams(values);
  }

  /**
   * Whether opening the page with these parameters leads to the route. A page that opens another names
   * itself as the one below with what its path declares. What its own opener has given it besides, such
   * as a copy of a profile, makes it no other page.
   */
  static fit(route: Route, values: Params): boolean {
    const { params } = route;
    if (params instanceof RouteParams && params.#identity === identityOf(values)) {
      return true;
    }
    const own = RouteParams.of(route);
    return Object.entries(values).every(
      ([name, value]) => typeof value === "function" || isSame(own[name] ?? null, value ?? null),
    );
  }
}
