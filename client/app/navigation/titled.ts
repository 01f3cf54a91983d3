import type { ScreenOptions } from "../../core/ScreenOptions";
import { Translation } from "../../core/Translation";
import type { Person } from "../../model/members";

/** The options of a page that is called by the text of that key. */
export const titled = (key: string) => ({ title: () => Translation.get(key) });

/** Of one about a member, who may be given to it in that param; a link knows no more than the key. */
export const titledAfter = (param: "otherUser" | "user", key: string): ScreenOptions => ({
  title: ({ [param]: member }) =>
    (member as Partial<Person> | null | undefined)?.firstName || Translation.get(key),
});
