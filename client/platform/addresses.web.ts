import { emitHostEvent } from "./host";

const OWN_SCHEME = "vandu:";
const WEB_SCHEMES: readonly string[] = ["http:", "https:"];
/** A browser hands these to another program, and stays on the page. */
const OUTSIDE_SCHEMES: readonly string[] = ["mailto:", "tel:", "sms:"];

const schemeOf = (url: string) => /^[a-z][a-z\d+.-]*:/i.exec(url.trim())?.[0].toLowerCase() ?? "";

/** Only schemes that are known to be harmless: "javascript:" in a message must never run. */
export async function canOpenAddress(url: string): Promise<boolean> {
  const scheme = schemeOf(url);
  return [OWN_SCHEME, ...WEB_SCHEMES, ...OUTSIDE_SCHEMES].includes(scheme);
}

export async function openAddress(url: string): Promise<void> {
  const scheme = schemeOf(url);
  if (scheme === OWN_SCHEME) {
    emitHostEvent("DEEP_LINKING", JSON.stringify({ url }));
  } else if (WEB_SCHEMES.includes(scheme)) {
    window.open(url, "_blank", "noopener,noreferrer");
  } else if (OUTSIDE_SCHEMES.includes(scheme)) {
    window.location.assign(url);
  } else {
    throw new Error("A browser can't open this kind of address");
  }
}
