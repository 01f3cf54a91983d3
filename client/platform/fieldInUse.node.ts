/**
 * In Node there is no focus, so the answer is null.
 */
export const fieldInUse = (): unknown => null;
