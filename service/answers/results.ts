import type { GenericApiSuccessResponse } from "../../client/model/results";
import type { Answer } from "../Answer";

/** The answer of calls that only say whether they were done. */
export const ok: Answer<GenericApiSuccessResponse> = { success: true };

export const notDone = (reason: string): Answer<GenericApiSuccessResponse> => ({
  success: false,
  reason,
});
