/**
 * Never runs twice at a time. A burst of calls costs two runs: one at its start, and one after it
 * for all calls that came meanwhile.
 */
export function forBursts(run: () => Promise<void>): () => Promise<void> {
  let isRunning = false;
  let isWanted = false;
  return async () => {
    isWanted = true;
    if (isRunning) {
      return;
    }
    isRunning = true;
    try {
      while (isWanted) {
        isWanted = false;
        await run();
      }
    } finally {
      isRunning = false;
    }
  };
}
