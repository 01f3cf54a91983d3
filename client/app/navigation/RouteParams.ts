import { isSame } from "../../core/isSame";
import type { Params } from "./Place";

/** Numbers the pages whose parameters can't be written as a text. */
let entangled = 0;

/**
 * A text that is the same for equal parameters: a page that is opened again
 * with them leads back to the open one. Functions don't count, since each
 * caller makes new ones, nor do empty values, which each link brings along.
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
 * Hides the parameters of a route from the navigation library. It would take names such
 * as "screen" or "state" among them for its own commands, which a link could then give.
 * And it would warn of every function and record that one screen hands to another.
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

  /** Changes some parameters of a route. It stays the page that it was opened as. */
  static changed({ params }: Route, values: Params): RouteParams {
    return params instanceof RouteParams
      ? new RouteParams({ ...params.#values, ...values }, params.#identity)
      : new RouteParams(values);
  }

  /**
   * Whether the route is the page that is opened with these parameters. A page
   * names the one below itself only with what that page's path declares. Whatever
   * else the page below was given, such as a copy of a profile, doesn't count.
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
