// How long entries of the file cache last, in seconds.
export const ONE_MINUTE = 60;
export const FIVE_MINUTES = 300;
export const HALF_AN_HOUR = 1800;
export const ONE_HOUR = 3600;
export const HALF_A_DAY = 43_200;
export const ONE_WEEK = 604_800;
/** Until it is deleted or its folder is emptied. */
export const FOREVER = 0;
