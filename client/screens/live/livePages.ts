import type { Settings } from "../../model/memberSettings";
import { BuildSettings } from "../../platform/constants";
import { originOf } from "../../platform/originOf";

/** Qel's live page where the member has it, else Ornu's. */
export function livePageOf(settings: Settings | null): string | null {
  const { qelLive, ornuLive } = settings ?? {};
  return (qelLive?.enabled ? qelLive.url : ornuLive?.url) || null;
}

/** Another address for the same page, so that the web view loads it anew. */
export const loadedAnew = (page: string, times: number): string =>
  `${page}${page.includes("?") ? "&" : "?"}r=${times}`;

const hostOf = (address: string) => originOf(address)?.replace(/^https?:\/\/|:\d+$/g, "");

/** Whether a link opens within the page. Other sites and offers of sibling apps open outside. */
export function staysInside(address: string, page: string): boolean {
  const host = hostOf(address);
  if (!host) {
    return true;
  }
  const own = hostOf(BuildSettings.webOrigin);
  const isOwn = host === own || host === hostOf(page) || host.endsWith(`.${own}`);
  return isOwn && !address.includes("xsell");
}
