/** Loads pictures that the next page will show. On a phone they are all there. */
export function fetchPackaged(_pictures: readonly unknown[]): void {}
