export class BuyDialogRule {
  /** Whoever has no free one left agrees to the price first. */
  static shouldShowBuyDialog(hasFree?: boolean | null): boolean {
    return hasFree !== true;
  }
}
