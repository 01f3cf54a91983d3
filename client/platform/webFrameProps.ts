import type { ReactElement } from "react";

/** Runs a script in the page. A browser lets nobody do that: there the page is sent its text. */
export type RunInPage = (script: string) => void;

export interface WebFrameProps {
  readonly uri: string;
  /** Browsers don't let a page choose how they name themselves. */
  readonly userAgent: string;
  /** On phones the page finds nobody logged in, and remembers nobody. A browser keeps its own accounts. */
  readonly isForgetful?: boolean;
  /** Covers the page until it has loaded. */
  readonly loading: ReactElement;
  /** Browsers don't tell whether a page could be loaded: there this is never shown. */
  readonly renderFailure: (reload: () => void) => ReactElement;
  /** Told the title of each page. Browsers keep it to the page, so there it is the page's host. */
  readonly onTitle?: (title: string) => void;
  /** Told the whole address of each page that has loaded. Browsers keep it to the page. */
  readonly onAddress?: (address: string) => void;
  /** Asked before a link in the page is followed. Browsers keep links to the page. */
  readonly mayFollow?: (address: string) => boolean;
  /**
   * Hears what the page posts. Whatever else the frame shows, such as a page of another origin that a link
   * led to, is neither heard nor spoken to.
   */
  readonly onMessage?: (text: string, run: RunInPage) => void;
}
