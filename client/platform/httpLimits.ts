/** After this time without any answer a call has failed. */
export const ANSWER_LIMIT_MS = 60_000;
/** The same for a call that sends a file, which takes its time on a slow connection. */
export const UPLOAD_LIMIT_MS = 5 * 60_000;
/**
 * The same for small calls for which the member has to wait:
 * if the server is silent, it is better to ask again soon.
 */
export const QUICK_LIMIT_MS = 10_000;
