import type { Inspector } from "./inspector";

declare global {
  /** The "Redux DevTools" extension, in browsers that have it. */
  var __REDUX_DEVTOOLS_EXTENSION__: undefined | { connect(options: { name: string }): Inspector };
}

export function openInspector(): Inspector | null {
  return globalThis.__REDUX_DEVTOOLS_EXTENSION__?.connect({ name: "Vandu" }) ?? null;
}
