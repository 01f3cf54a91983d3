/** The server's numbers for what can be bought: the `productId` of a product in the settings. */
export class ProductId {
  static readonly CREDITS = 0;
  static readonly SPOTLIGHT = 2;
  static readonly PICKME = 5;
  static readonly BOOST = 38;
  static readonly FIRSTINSEARCH = 26;
  static readonly GIFT = 11;
  static readonly HIGHLIGHTEDMESSAGE = 19;
  static readonly MESSAGEBOMB = 46;
  static readonly STICKERS = 47;
  static readonly SUPERLIKE = 53;
  static readonly VIP = 54;
  static readonly SUPERLIKE_PHOTO = 55;
}
