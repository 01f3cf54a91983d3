import { canOpenAddress, openAddress } from "../platform/addresses";

/**
 * Opens an address outside the app, if anything on the device can. The member stays where they are.
 * True when it has opened.
 */
export async function openOutside(url: string): Promise<boolean> {
  try {
    if (await canOpenAddress(url)) {
      await openAddress(url);
      return true;
    }
  } catch (error) {
    console.error("Could not open a page outside the app", error);
  }
  return false;
}
