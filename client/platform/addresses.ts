import { Linking } from "react-native";

const WEB_ADDRESS = /^https?:/i;

/** Whether the device can open this kind of address. */
export async function canOpenAddress(url: string): Promise<boolean> {
  // Android tells only of apps that the manifest names,
  // and the member's browser may not be one of them.
  return WEB_ADDRESS.test(url) || Linking.canOpenURL(url);
}

/**
 * Opens an address outside the app. One of the app's own comes back as the event "DEEP_LINKING".
 */
export async function openAddress(url: string): Promise<void> {
  await Linking.openURL(url);
}
