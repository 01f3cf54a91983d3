/**
 * Bundlers for the web prefer this file; later still picks by the names of memberScreens.
 */
export const loadMemberScreens = () => import("./browserScreens");
