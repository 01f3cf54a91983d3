export interface Params {
  readonly [name: string]: unknown;
}

/**
 * A place in the tree of routes, with the parameters of its screen.
 * `pathMapping` has the names of the routes, joined by "/".
 */
export interface Place {
  readonly pathMapping: string;
  readonly params: Params;
}
