import type { ReactElement } from "react";

/**
 * Runs a script in the page. Browsers don't allow
 * that: there the page gets the script as a message.
 */
export type RunInPage = (script: string) => void;

export interface WebFrameProps {
  readonly uri: string;
  /** Only on phones: a browser doesn't let the app change this. */
  readonly userAgent: string;
  /** Only on phones: nobody is logged in to the page, and it remembers nothing afterwards. */
  readonly isForgetful?: boolean;
  /** Covers the page until it has loaded. */
  readonly loading: ReactElement;
  /** Only on phones: browsers don't tell when a page can't be loaded. */
  readonly renderFailure: (reload: () => void) => ReactElement;
  /**
   * Called with the title of each page. In a browser,
   * which doesn't tell it, that is the name of the host.
   */
  readonly onTitle?: (title: string) => void;
  /** Only on phones: called with the whole address of each page that has loaded. */
  readonly onAddress?: (address: string) => void;
  /** Only on phones: asked before a link in the page is followed. */
  readonly mayFollow?: (address: string) => boolean;
  /**
   * Called with each message of the page. If a link has led to a
   * page of another origin, that one is neither heard nor answered.
   */
  readonly onMessage?: (text: string, run: RunInPage) => void;
}
