import type { AppRoot } from "./AppRoot";

/** Not an import: the app's code must wait for its texts, while its file need not. */
export const getAppRoot = (): typeof AppRoot => require("./AppRoot").AppRoot;
