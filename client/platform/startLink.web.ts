import { takeStartLink } from "./browserHistory";

/** In a browser, `browserHistory` hears of links. */
export function hearLinksOfPhone(): void {}

/** The link that the page was opened with; later ones arrive as "DEEP_LINKING". */
export async function startProperties(): Promise<{ readonly deepLinking?: string }> {
  const url = takeStartLink();
  return url ? { deepLinking: JSON.stringify({ url }) } : {};
}
