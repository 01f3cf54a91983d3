import type { StatusBarLook } from "../platform/statusBar";

type PageParams = Readonly<Record<string, unknown>>;

/**
 * What the navigator has to know of a screen before it has loaded it. Options stand in a small file
 * beside the screen, so that they don't bring the screen itself into the start of the app.
 */
export interface ScreenOptions {
  /** Names the screen on its tab, in the stack's bar and in a browser's title and history. */
  readonly title?: (params: PageParams) => string;
  /** Whether the stack draws its bar with title and back button. Most screens draw their own. */
  readonly hasHeader?: boolean;
  /** Dark on light, where nothing else is asked for. */
  readonly statusBar?: StatusBarLook | ((params: PageParams) => StatusBarLook);
}
