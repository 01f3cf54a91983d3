import { onBackKey } from "./backKey";

/** Moves through the app's screens for the phone or the browser. */
export interface Traveller {
  /** False when so many screens can't be closed. */
  readonly goBack: (screens: number) => boolean;
  /** Opens what an entry of the browser's history shows. */
  readonly open: (link: string) => void;
  /** The back key was pressed on the first screen. A browser knows what to do there. */
  readonly onBackAtRoot: () => void;
}

/** Has the back key lead through the screens, once nobody else takes it. The result ends it. */
export function followHistory({ goBack, onBackAtRoot }: Traveller): () => void {
  return onBackKey(() => {
    if (!goBack(1)) {
      onBackAtRoot();
    }
    return true;
  });
}

/** The addresses of the screens on top of each other, and the title of the last; phones show none. */
export function showPages(_addresses: readonly string[], _title?: string): void {}

/** The address that the start link stands for, until there is a screen. */
export function showStartPage(_address: string): void {}

/** The addresses that a browser showed before its page was loaded again, of the first screen first. */
export const takeLastPages = (): readonly string[] => [];
