import type * as Records from "../records";

/** The answer of calls that only say whether they were done. */
export const ok: Records.GenericApiSuccessResponse = { success: true };

export const notDone = (reason: string): Records.GenericApiSuccessResponse => ({
  success: false,
  reason,
});
