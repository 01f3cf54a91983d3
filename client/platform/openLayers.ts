/**
 * What lies over the pages and waits for the member: dialogs, pickers, menus, notices that stay. Each with the
 * views that it stands in; a notice leaves the pages free, and has none.
 */
const layers = new Set<{ readonly within: readonly object[] | null }>();
const listeners = new Set<() => void>();

function tell(): void {
  for (const listener of [...listeners]) {
    listener();
  }
}

export const hasOpenLayer = (): boolean => layers.size > 0;

/** Whether one lies over the view, rather than being a part of it. */
export const isCovered = (view: object): boolean =>
  [...layers].some(({ within }) => within !== null && !within.includes(view));

/** Returns what ends it. */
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
export function onOpenLayers(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
