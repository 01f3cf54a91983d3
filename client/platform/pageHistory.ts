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

/**
 * Makes the back key close the screens one by one,
 * unless somebody else handles it. The result ends it.
 */
export function followHistory({ goBack, onBackAtRoot }: Traveller): () => void {
  return onBackKey(() => {
    if (!goBack(1)) {
      onBackAtRoot();
    }
    return true;
  });
}

/** Shows the addresses of the open screens, and the title of the last one. Phones show neither. */
export function showPages(_addresses: readonly string[], _title?: string): void {}

/** Shows the address of the start link until there is a screen. */
export function showStartPage(_address: string): void {}

/**
 * The addresses of the screens that were open before a
 * browser reloaded the page, the first screen first.
 */
export const takeLastPages = (): readonly string[] => [];
