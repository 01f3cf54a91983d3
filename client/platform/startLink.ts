import { Linking } from "react-native";
import { emitHostEvent } from "./host";

const asText = (url: string) => JSON.stringify({ url });

/** From now on, the links that the phone reports arrive as "DEEP_LINKING", like the host's own. */
export function hearLinksOfPhone(): void {
  Linking.addEventListener("url", ({ url }) => emitHostEvent("DEEP_LINKING", asText(url)));
}

/**
 * The start properties of an app without a host application: the link that has opened the app, if
 * there is one.
 */
export async function startProperties(): Promise<{ readonly deepLinking?: string }> {
  const url = await Linking.getInitialURL().catch((error: unknown) => {
    console.warn("The phone doesn't tell what has opened the app", error);
    return null;
  });
  return url ? { deepLinking: asText(url) } : {};
}
