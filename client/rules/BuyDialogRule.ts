export class BuyDialogRule {
  /** Without a free super-like, the member has to agree to the price first. */
  static shouldShowBuyDialog(hasFree?: boolean | null): boolean {
    return hasFree !== true;
  }
}
