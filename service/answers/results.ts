import type { GenericApiSuccessResponse } from "../records";

/** The answer of calls that only say whether they were done. */
export const ok: GenericApiSuccessResponse = { success: true };

export const notDone = (reason: string): GenericApiSuccessResponse => ({ success: false, reason });
