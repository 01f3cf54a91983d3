import { secondsSince } from "../../core/texts/dateTexts";
import { Translation } from "../../core/texts/Translation";
import { ViewHelper } from "../../core/texts/ViewHelper";
import type { Person } from "../../model/members";

const MONTH_S = 30 * 24 * 60 * 60;

/** For the middle of a sentence. The other letters stay: German writes its nouns with a capital. */
const withSmallStart = (text: string) => ViewHelper.strtolower(text.charAt(0)) + text.slice(1);

export function lastSeenText(user: Person): string {
  const lastOnline = user.profileDetails?.lastOnline;
  const isLongAgo = !lastOnline || secondsSince(lastOnline) >= MONTH_S;
  const timeAgo = isLongAgo ? "" : withSmallStart(ViewHelper.ago(lastOnline));
  const key = `messages.conversation_header_onlineAgo${isLongAgo ? "_long" : ""}`;
  return Translation.get(key, { user, timeAgo });
}
