/** Shows the app's state to a developer. */
export interface Inspector {
  init(state: unknown): void;
  send(action: { readonly type: string }, state: unknown): void;
}

/** On a phone the toolkit's own inspector does this, in the builds that have it. */
export function openInspector(): Inspector | null {
  return null;
}
