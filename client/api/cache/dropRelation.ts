import { ActivityCache } from "./ActivityCache";
import { PersonCache } from "./PersonCache";
import { RuleCache } from "./RuleCache";

/** After a like: the profile and the lists would still show how things stood before it. */
export async function dropRelation(userid: number): Promise<void> {
  await PersonCache.of(userid).delete();
  await ActivityCache.whoYouLike.delete();
  await ActivityCache.matches.delete();
  // Whoever likes the member waits for an answer there, which may have been a super-like.
  await ActivityCache.likes.delete();
}

export async function dropAfterVote(userid: number, vote: "YES" | "NO"): Promise<void> {
  await dropRelation(userid);
  if (vote === "YES") {
    // One like less for today.
    await RuleCache.own.delete();
  }
}
