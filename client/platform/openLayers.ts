import { Listeners } from "./Listeners";

/**
 * All that lies over the pages and waits for the member: dialogs, pickers,
 * menus and notices that stay. `within` holds the views around the layer,
 * which it doesn't cover. It is null for a notice, which covers nothing.
 */
const layers = new Set<{ readonly within: readonly object[] | null }>();
const listeners = new Listeners<() => void>();

function tell(): void {
  listeners.forEach((listener) => {
    listener();
  });
}

export const hasOpenLayer = (): boolean => layers.size > 0;

/**
 * Whether a layer covers the view. One within the view doesn't, nor does one of another root, which
 * the host may have mounted below. The first of the views around tells the root.
 */
export const isCovered = (view: object, around: readonly object[]): boolean =>
  [...layers].some(
    ({ within }) => within !== null && within[0] === around[0] && !within.includes(view),
  );

/** To be called when a layer opens. The result is to be called when it closes. */
export function openLayer(within: readonly object[] | null = null): () => void {
  const layer = { within };
  layers.add(layer);
  tell();
  return () => {
    layers.delete(layer);
    tell();
  };
}

/** Tells when layers come and go. The result ends it. */
export const onOpenLayers = (listener: () => void): (() => void) => listeners.add(listener);
