import type { AppRoot } from "./AppRoot";
import type { StartProperties } from "./start/startRoad";

/**
 * Imports would run the app's code too early: this file loads beside the texts, which that code
 * needs.
 */
export async function getAppRoot(properties: StartProperties): Promise<typeof AppRoot> {
  await require("./start/askAhead").askAhead(properties);
  return require("./AppRoot").AppRoot;
}
