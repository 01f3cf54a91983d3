import { Linking } from "react-native";

/** Whether an app on the device opens such an address. */
export function canOpenAddress(url: string): Promise<boolean> {
  return Linking.canOpenURL(url);
}

/** Opens it outside the app; an address of the app's own comes back as "DEEP_LINKING". */
export async function openAddress(url: string): Promise<void> {
  await Linking.openURL(url);
}
