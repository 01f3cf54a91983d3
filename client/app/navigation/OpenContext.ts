import { createContext } from "react";

/**
 * Opens a path, a link, or a route by its name. `isCovered` tells that the page
 * which asks lies below another one: it may no longer lead the member away.
 */
export type Open = (
  target: string,
  params?: Readonly<Record<string, unknown>>,
  isCovered?: boolean,
) => void;

/** How the screens and tab bars of the root navigator open each other. */
export const OpenContext = createContext<Open>(() => {
  throw new Error("There is no root navigator");
});
