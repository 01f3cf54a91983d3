import type { Params } from "./Place";

/**
 * The parameters of a route, out of sight of the navigator library. It takes names such as "screen"
 * or "state" in them for orders to itself, which a link could give, and warns of every operation
 * and record that one screen hands to another.
 */
export class RouteParams {
  readonly #values: Params;

  constructor(values: Params) {
    this.#values = values;
  }

  static of(route: { readonly params?: object }): Params {
    return route.params instanceof RouteParams ? route.params.#values : {};
  }
}
