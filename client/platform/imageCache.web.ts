/** Some screens of a list full of faces. */
const MOST_KEPT = 200;

const kept = new Map<string, HTMLImageElement>();

/**
 * A browser drops a picture soon after its last view is gone, and shows a gap while it reads the
 * picture again. So the newest ones stay here: in a copy, since a view holds the whole card that it was on.
 */
export function keepImage(address: string, view: HTMLImageElement): void {
  kept.delete(address);
  kept.set(address, view.cloneNode() as HTMLImageElement);
  if (kept.size > MOST_KEPT) {
    const [oldest = ""] = kept.keys();
    kept.delete(oldest);
  }
}

/** What the browser itself stores follows the rules that the pictures are sent with. */
export async function forgetImages(): Promise<void> {
  kept.clear();
}
