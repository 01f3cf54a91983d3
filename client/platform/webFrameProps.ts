import type { ReactElement } from "react";

export interface WebFrameProps {
  readonly uri: string;
  /** Browsers don't let a page choose how they name themselves. */
  readonly userAgent: string;
  /** Covers the page until it has loaded. */
  readonly loading: ReactElement;
  /** Browsers don't tell whether a page could be loaded: there this is never shown. */
  readonly renderFailure: (reload: () => void) => ReactElement;
  /** Told the title of each page. Browsers keep it to the page, so there it is the page's host. */
  readonly onTitle?: (title: string) => void;
  /** Told the whole address of each page that has loaded. Browsers keep it to the page. */
  readonly onAddress?: (address: string) => void;
}
