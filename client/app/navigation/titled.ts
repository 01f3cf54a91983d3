import { Translation } from "../../core/Translation";

/** The options of a page that is called by the text of that key. */
export const titled = (key: string) => ({ title: () => Translation.get(key) });
