export interface Position {
  readonly longitude: number;
  readonly latitude: number;
}

/** A device may take a while indoors. Some never answer at all. */
const PATIENCE_MS = 15_000;

/** Where the device is now. Fails when it can't tell in time. */
export async function currentPosition(): Promise<Position> {
  const { getCurrentPositionAsync } = await import("expo-location");
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(
      () => reject(new Error("The device does not tell where it is")),
      PATIENCE_MS,
    );
  });
  try {
    return (await Promise.race([getCurrentPositionAsync(), tooLate])).coords;
  } finally {
    clearTimeout(timer);
  }
}
