import { createContext } from "react";

/** How far below the top of the screen the pages begin, in layout units. */
export const PageTop = createContext(0);
