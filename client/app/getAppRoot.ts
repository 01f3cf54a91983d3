import type { AppRoot } from "./AppRoot";

/**
 * An import would run the app's code too early: this file loads beside the texts, which that code
 * needs.
 */
export const getAppRoot = (): typeof AppRoot => require("./AppRoot").AppRoot;
