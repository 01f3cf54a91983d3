import { takeStartLink } from "./browserHistory";

/** The link that the page was opened with; later ones arrive as "DEEP_LINKING". */
export async function startProperties(): Promise<{ readonly deepLinking?: string }> {
  const url = takeStartLink();
  return url ? { deepLinking: JSON.stringify({ url }) } : {};
}
