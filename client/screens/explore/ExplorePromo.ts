/** An entry of the stack that shows an offer to the member rather than another member. */
export class ExplorePromo {
  static readonly TYPE_PICKME = "pickme";

  readonly identifier: string;

  constructor(readonly type: string) {
    this.identifier = type;
  }
}
