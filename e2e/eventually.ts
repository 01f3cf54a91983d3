const AGAIN_AFTER_MS = 50;
const LIMIT_MS = 60_000;

/** Repeats a check until it succeeds, since a page may take some time to follow. */
export async function eventually<Found>(
  check: () => Promise<Found>,
  limitMs = LIMIT_MS,
): Promise<Found> {
  const end = Date.now() + limitMs;
  for (;;) {
    try {
      return await check();
    } catch (error) {
      if (Date.now() > end) {
        throw error;
      }
    }
    await new Promise((resolve) => setTimeout(resolve, AGAIN_AFTER_MS));
  }
}
