/**
 * One for each page that sells, for as long as the member is there. Nothing may come between: an alert
 * would cover the page, and a look for open purchases would take the newest one out of its hands.
 */
const underWay = new Set<Promise<void>>();

/** Returns what ends it. */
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

/** Waits until none is under way; the store's own sheet counts as a way out of the app and back. */
export async function purchasesAreOver(): Promise<void> {
  while (isPurchaseUnderWay()) {
    await Promise.all(underWay);
  }
}
