import { Splash } from "../start/Splash";
import { landingRoutes } from "./landingRoutes";
import { loggedInRoutes } from "./loggedInRoutes";
import { type Routes, screen, stack } from "./routeEntries";

/**
 * Every screen of the app. One of the three sections is shown at a time, the first one at start.
 */
export const routeTree: Routes = {
  Splash: screen(() => Splash, { statusBar: { style: "light-content" } }),
  Landing: stack(landingRoutes),
  LoggedIn: stack(loggedInRoutes),
};
