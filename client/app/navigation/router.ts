import { PathRouter } from "./PathRouter";
import { pathMapping, pathStack } from "./pathTable";

/** Knows all paths of the app. */
export const router = new PathRouter(pathMapping, pathStack);
