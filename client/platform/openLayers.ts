/** What lies over the pages and waits for the member: dialogs, pickers, notices that stay. */
const layers = new Set<object>();
const listeners = new Set<() => void>();

function tell(): void {
  for (const listener of [...listeners]) {
    listener();
  }
}

export const hasOpenLayer = (): boolean => layers.size > 0;

/** Returns what ends it. */
export function openLayer(): () => void {
  const layer = {};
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
