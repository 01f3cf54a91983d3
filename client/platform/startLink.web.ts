import { emitHostEvent } from "./host";

/** `#/matches/profile?userid=12` in the address of the page stands for the same path in the app. */
function linkInAddress(): string | null {
  const path = /^#\/(.+)$/.exec(window.location.hash)?.[1];
  return path ? JSON.stringify({ url: `vandu://${path}` }) : null;
}

/** The link that the page was opened with; later ones arrive as "DEEP_LINKING". */
export function startProperties(): { readonly deepLinking?: string } {
  window.addEventListener("hashchange", () => {
    const link = linkInAddress();
    if (link) emitHostEvent("DEEP_LINKING", link);
  });
  const link = linkInAddress();
  return link ? { deepLinking: link } : {};
}
