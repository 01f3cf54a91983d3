/**
 * Loads on the call, not at import; browsers get the .web file instead.
 */
export const loadMemberScreens = () => import("./memberScreens");
