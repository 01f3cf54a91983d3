import { Linking } from "react-native";

const WEB_ADDRESS = /^https?:/i;

/** Whether an app on the device opens such an address. */
export async function canOpenAddress(url: string): Promise<boolean> {
  // Android tells only of apps that the manifest names, which a member's browser may not be among.
  return WEB_ADDRESS.test(url) || Linking.canOpenURL(url);
}

/** Opens it outside the app; an address of the app's own comes back as "DEEP_LINKING". */
export async function openAddress(url: string): Promise<void> {
  await Linking.openURL(url);
}
