// The `state` of a purchase attempt. `CONFIRM`: the server wants the member to agree to the price
// first, then the purchase is sent again. `NONE`: nothing was bought. One number can mean different
// things in two tables, so a state is only ever compared with the table of its own product.

/** What "spotlight.add" answers. */
export class SpotlightBuyState {
  static readonly UNKNOWN = 0;
  static readonly NO_PHOTO = 1;
  static readonly PHOTO_BEING_MODERATED = 2;
  static readonly SUCCESS = 3;
  static readonly CONFIRM = 4;
  static readonly NONE = 5;
}

/** What "Payment.addFirstInSearch" answers. */
export class FirstInSearchBuyState {
  static readonly SUCCESS = 6;
  static readonly CONFIRM = 7;
  static readonly NONE = 8;
  static readonly NO_PHOTO = 17;
  static readonly PHOTO_BEING_MODERATED = 18;
}

/** The outcome of a super-like; the purchase flow sets it, no server answer does. */
export class SuperLikeBuyState {
  static readonly NONE = 0;
  static readonly SUCCESS = 9;
  static readonly FREE_SUCCESS = 10;
}

/** What "boost.add" answers. */
export class BoostBuyState {
  static readonly SUCCESS = 11;
  static readonly CONFIRM = 12;
  static readonly NONE = 13;
  static readonly NO_PHOTO = 19;
  static readonly PHOTO_BEING_MODERATED = 20;
}

/** What "game.pickMe" answers. */
export class PickMeBuyState {
  static readonly SUCCESS = 14;
  static readonly CONFIRM = 15;
  static readonly NONE = 16;
  static readonly NO_PHOTO = 21;
  static readonly PHOTO_BEING_MODERATED = 22;
}

/** What "Messages.sendMessageBomb" answers. */
export class MessageBombBuyState {
  static readonly SUCCESS = 23;
  static readonly NONE = 24;
  static readonly NO_PHOTO = 25;
  static readonly PHOTO_BEING_MODERATED = 26;
  static readonly BOMB_PENDING = 27;
  static readonly WAITING_TIME_LEFT = 28;
}

/** How far a message bomb has come, as the server spells it. */
export class MessageBombStatusValue {
  static readonly MODERATING = "MODERATING";
  static readonly TARGETTING = "TARGETTING";
  static readonly EXPLODED = "EXPLODED";
  static readonly DEFUSED = "DEFUSED";
}
