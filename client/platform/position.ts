export interface Position {
  readonly longitude: number;
  readonly latitude: number;
}

/** Where the device is now. Fails when it can't tell. */
export async function currentPosition(): Promise<Position> {
  const { getCurrentPositionAsync } = await import("expo-location");
  return (await getCurrentPositionAsync()).coords;
}
