import { Chunk, type Load, onceLoaded } from "./Chunk";
import { loadMemberScreens } from "./loadMemberScreens";

type MemberScreens = typeof import("./memberScreens");

/**
 * All that lies behind the log-in. A first `get()`
 * ahead of time has it ready when the member arrives.
 */
export const memberScreens = new Chunk<MemberScreens>(loadMemberScreens);

/** Something that comes with the screens of members: `later((all) => all.WebView)`. */
export const later =
  <Part>(pick: (all: MemberScreens) => Part): Load<Part> =>
  () =>
    onceLoaded(memberScreens.get(), pick);
