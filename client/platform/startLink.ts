import { Linking } from "react-native";
import { emitHostEvent } from "./host";

const asText = (url: string) => JSON.stringify({ url });

Linking.addEventListener("url", ({ url }) => emitHostEvent("DEEP_LINKING", asText(url)));

/**
 * What the app starts with where no host application hands it a link: the phone's own, if one has opened
 * the app. Later ones arrive as "DEEP_LINKING".
 */
export async function startProperties(): Promise<{ readonly deepLinking?: string }> {
  const url = await Linking.getInitialURL().catch((error: unknown) => {
    console.warn("The phone doesn't tell what has opened the app", error);
    return null;
  });
  return url ? { deepLinking: asText(url) } : {};
}
