import { PathRouter } from "./PathRouter";
import { pathMapping, pathStack, stepsOfFlows } from "./pathTable";

/** Knows all paths of the app. */
export const router = new PathRouter(pathMapping, pathStack, stepsOfFlows);
