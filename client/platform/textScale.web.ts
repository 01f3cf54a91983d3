/** Pages follow the browser's own text size. */
export function keepTextSizeOnIos(): void {}

/** Browsers enlarge whole pages. */
export const textScale = (): number => 1;
