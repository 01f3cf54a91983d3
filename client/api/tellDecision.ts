import type { MemberDecision } from "../core/AppEvents";
import { EventHandler } from "../core/EventHandler";

/** Whatever page shows the other member still shows them as before. */
export const tellDecision = (userId: number, action: MemberDecision["action"]): void =>
  EventHandler.emit("MEMBER_DECISION", { userId, action });

/** The same after a like, of which the server answers what the two are to each other now. */
export const tellLike = (userId: number, relation: readonly string[] | null | undefined): void =>
  tellDecision(userId, relation?.includes("match") ? "MATCH" : "LIKE");
