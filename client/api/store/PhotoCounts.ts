/** Counts the photos that the member is uploading and importing. */
export interface PhotoCounts {
  readonly uploadStarted: number;
  readonly uploadSuccess: number;
  readonly uploadFailed: number;
  /**
   * Successes and failures together: a failed photo has come to its end, too.
   */
  readonly uploadDone: number;
  readonly importStarted: number;
  readonly importSuccess: number;
  readonly importFailed: number;
  readonly importDone: number;
  readonly totalStarted: number;
  readonly totalSuccess: number;
  readonly totalFailed: number;
  readonly totalDone: number;
  /**
   * True while no photo is pending, so also before the first one starts.
   */
  readonly finished: boolean;
}

/** The counts that actions change; the others follow from them. */
const COUNT_OF_ACTION = {
  ACTION_PHOTO_UPLOAD_STARTED: "uploadStarted",
  ACTION_PHOTO_UPLOAD_SUCCESS: "uploadSuccess",
  ACTION_PHOTO_UPLOAD_FAILED: "uploadFailed",
  ACTION_PHOTO_IMPORT_STARTED: "importStarted",
  ACTION_PHOTO_IMPORT_SUCCESS: "importSuccess",
  ACTION_PHOTO_IMPORT_FAILED: "importFailed",
} as const;

export interface PhotoAction {
  readonly type: keyof typeof COUNT_OF_ACTION;
  /**
   * How many photos to add to the count, not a new total.
   */
  readonly count: number;
}

export const NO_PHOTOS: PhotoCounts = {
  uploadStarted: 0,
  uploadSuccess: 0,
  uploadFailed: 0,
  uploadDone: 0,
  importStarted: 0,
  importSuccess: 0,
  importFailed: 0,
  importDone: 0,
  totalStarted: 0,
  totalSuccess: 0,
  totalFailed: 0,
  totalDone: 0,
  finished: true,
};

/**
 * With 3 uploads started, 1 success and 1 failure, 2 are done and the batch goes on. An import
 * that starts now joins it and makes 4 started. Once all 4 are done, the next start begins again
 * from zero.
 */
export function countPhotos(counts: PhotoCounts, { type, count }: PhotoAction): PhotoCounts {
  const changed = COUNT_OF_ACTION[type];
  const isStart = changed === "uploadStarted" || changed === "importStarted";
  // A new batch forgets the one that has finished.
  const base = isStart && counts.finished ? NO_PHOTOS : counts;
  // The sums copied from `base` are out of date here; those worked out below replace them.
  const next = { ...base, [changed]: base[changed] + count };
  const totalStarted = next.uploadStarted + next.importStarted;
  const totalSuccess = next.uploadSuccess + next.importSuccess;
  const totalFailed = next.uploadFailed + next.importFailed;
  // A late success or failure may push this above the number started, and the batch still counts
  // as finished.
  const totalDone = totalSuccess + totalFailed;
  return {
    ...next,
    uploadDone: next.uploadSuccess + next.uploadFailed,
    importDone: next.importSuccess + next.importFailed,
    totalStarted,
    totalSuccess,
    totalFailed,
    totalDone,
    finished: totalStarted <= totalDone,
  };
}
