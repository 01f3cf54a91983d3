import type { Navigation } from "../../core/Navigation";
import type { ThemeName } from "../../ui/theme/currentTheme";

/** What news may do with the app around them. */
export interface Shell {
  readonly navigate: Navigation["navigate"];
  /** Names the page that the member sees, such as "LoggedIn/Home/Explore". */
  readonly currentPage: () => string;
  readonly changeTheme: (theme: ThemeName) => void;
  readonly showConfetti: (isShown: boolean) => void;
  /** To be called when the moderators have changed something about the member's own photos. */
  readonly updateUser: () => Promise<void>;
}
