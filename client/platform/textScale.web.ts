/** Pages follow the browser's own text size. */
export function keepTextSizeOnIos(): void {}
