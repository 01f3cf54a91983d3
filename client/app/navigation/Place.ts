export interface Params {
  readonly [name: string]: unknown;
}

/** A place in the tree of routes, their names joined by "/", with what its screen is given. */
export interface Place {
  readonly pathMapping: string;
  readonly params: Params;
}
