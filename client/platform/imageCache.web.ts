/** Enough for some screens of a list full of faces. */
const MOST_KEPT = 200;

const kept = new Map<string, HTMLImageElement>();

/**
 * Keeps the newest pictures in memory. A browser drops a picture soon after its
 * last view has gone, and then shows a gap while it reads the picture again.
 * The view itself isn't kept, since it would keep the whole card around it.
 */
export function keepImage(address: string, view: HTMLImageElement): void {
  kept.delete(address);
  kept.set(address, view.cloneNode() as HTMLImageElement);
  if (kept.size > MOST_KEPT) {
    const [oldest = ""] = kept.keys();
    kept.delete(oldest);
  }
}

/** The browser's own cache is not for the app to empty: it follows the headers of the pictures. */
export async function forgetImages(): Promise<void> {
  kept.clear();
}
