import { Image } from "expo-image";

const arrived = new Set<string>();

/**
 * Whether the picture was shown since the start or the last sign-out: then it comes back at once.
 */
export const hasArrived = (address: string): boolean => arrived.has(address);

export function noteArrival(address: string): void {
  arrived.add(address);
}

/** Deletes the pictures that the phone keeps of what the member has seen. */
export async function forgetImages(): Promise<void> {
  arrived.clear();
  try {
    await Promise.all([Image.clearDiskCache(), Image.clearMemoryCache()]);
  } catch (error) {
    console.error("Could not delete the stored pictures", error);
  }
}
