import { LoginController } from "../../controllers/LoginController";
import { PathController } from "../../controllers/PathController";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";

// The member is logged in by now: no failure here may look like a failed log-in.

/**
 * Loads the member's data ahead, and finds the first page. A failure only means longer waits later.
 */
export async function findFirstPage(startPage: string): Promise<string> {
  try {
    await LoginController.preloadAfterLogin();
    return await PathController.parsePath(startPage);
  } catch (error) {
    console.error("Could not load the member's data after the log-in", error);
    return startPage;
  }
}

export async function openFirstPage(
  navigation: Navigation,
  open: () => Promise<void> | void,
): Promise<void> {
  try {
    await open();
  } catch (error) {
    console.error("Could not open the first page after the log-in", error);
    navigation.navigate(Path.PATH_GAME);
  }
}
