/**
 * One promise for each open page that sells. Until it settles, no alert may cover the page, and
 * nobody may look for open purchases: that would take the newest one out of the page's hands.
 */
const underWay = new Set<Promise<void>>();

/** Returns the function that ends the purchase. */
export function beginPurchase(): () => void {
  let end = () => {};
  const purchase = new Promise<void>((resolve) => {
    end = resolve;
  });
  underWay.add(purchase);
  return () => {
    underWay.delete(purchase);
    end();
  };
}

export const isPurchaseUnderWay = (): boolean => underWay.size > 0;

/**
 * Waits until no purchase is under way. For the phone, the store's own sheet covers the app like
 * another app: coming back from it must not start the look for open purchases.
 */
export async function purchasesAreOver(): Promise<void> {
  while (isPurchaseUnderWay()) {
    await Promise.all(underWay);
  }
}
