/*
 * Lets a member look at, vote on, block, hide and report other members. The methods turn the sent
 * id into a member through the world's relations before they do anything else, so whoever can't be
 * reached fails there. Changes are made first and the relation is read afterwards, so the client
 * gets the state that its own call has brought about.
 */
import { personRecord } from "../answers/people";
import { ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import { refuse } from "../api/refusal";
import type * as Records from "../records";
import type { Account } from "../world/members";
import type { World } from "../world/World";

/** The number of reasons for a report: spam, the profile, a photo, a fake or something else. */
const REPORT_REASONS = 5;
/**
 * Reasons count from 0, so this is the last of the five.
 */
const OTHER_REASON = 4;

/**
 * Fixed to one locale, so 12345 reads "12,345" whatever the machine's own settings are.
 */
const formatted = (count: number) => count.toLocaleString("en-US");

function setBlocked(world: World, me: Account, id: number, isBlocked: boolean) {
  const other = world.relations.reach(me, id);
  if (other === me) {
    refuse(400, "Nobody can block themselves");
  }
  world.relations.setBlocked(me, other, isBlocked);
  // The relation must be read after the change above, or the client would be told the old one.
  return { success: true, relation: world.relations.tokens(me, other), userid: other.id };
}

function setHidden(world: World, me: Account, id: number, isHidden: boolean) {
  const other = world.relations.reach(me, id);
  if (other === me) {
    refuse(400, "Nobody can hide themselves");
  }
  world.relations.setHidden(me, other, isHidden);
  return ok;
}

/** Takes a report that says what it is about; "other" needs words. */
function takeReport(
  world: World,
  me: Account,
  report: { userid: number; reason: number; message: string | null },
): Records.ReportAbuseResponse {
  const other = world.relations.reach(me, report.userid);
  // Together with the upper bound below this lets through exactly 0, 1, 2, 3 and 4. Fractions such
  // as 2.5 and NaN fail at isInteger.
  const isReason = Number.isInteger(report.reason) && report.reason >= 0;
  const needsWords = report.reason === OTHER_REASON;
  if (!isReason || report.reason >= REPORT_REASONS) {
    refuse(400, "No such reason");
  }
  // Null and an empty message both count as no words.
  if (needsWords && !report.message) {
    refuse(400, "Tell us what is wrong");
  }
  // The checks stand before this line, so a refused report leaves the other's story in place.
  world.stories.skip(me, other);
  return { success: true, userid: other.id, relation: world.relations.tokens(me, other) };
}

export const peopleMethods: Methods = {
  "user.getprofile": method({ userid: "number" }, ({ world, me, params }): Records.Person => {
    const other = world.relations.reach(me, params.userid);
    // The visit is noted before the record is made, so the record is drawn up from the state after
    // it.
    world.relations.visit(me, other);
    return personRecord(world, me, other);
  }),

  "user.getPersistentCounters": method(
    { userid: "number" },
    ({ world, me, params }): Records.PersistentCounters => {
      const member = world.relations.reach(me, params.userid);
      const { likes, visits, matches } = world.discovery.popularity(member);
      return {
        formattedLikesCount: formatted(likes),
        formattedVisitorCount: formatted(visits),
        formattedMatchesCount: formatted(matches),
      };
    },
  ),

  "user.vote": method(
    { userid: "number", vote: "text" },
    ({ world, me, params }): Records.PersonVoteAttempt => {
      const other = world.relations.reach(me, params.userid);
      // Votes on oneself and on the helpdesk are refused with the same code as an unknown vote.
      const canVote = other !== me && !other.isHelpdesk;
      // The comparison is exact: "yes" in small letters is refused.
      if (!canVote || !["YES", "NO"].includes(params.vote)) {
        refuse(411, "This is no vote");
      }
      if (params.vote === "NO") {
        world.relations.dislike(me, other);
      } else if (!world.relations.like(me, other)) {
        // A like that isn't accepted ends here as a refusal, so an answer that does reach the
        // client can truthfully say that the limit isn't reached.
        refuse(413, "No likes left today");
      }
      const relation = world.relations.tokens(me, other);
      return { success: true, relation, likeLimitReached: false };
    },
  ),

  "user.block": method({ userid: "number" }, ({ world, me, params }) =>
    setBlocked(world, me, params.userid, true),
  ),
  "user.unblock": method({ userid: "number" }, ({ world, me, params }) =>
    setBlocked(world, me, params.userid, false),
  ),
  "user.hideUser": method({ userid: "number" }, ({ world, me, params }) =>
    setHidden(world, me, params.userid, true),
  ),
  "user.unhideUser": method({ userid: "number" }, ({ world, me, params }) =>
    setHidden(world, me, params.userid, false),
  ),

  "user.requestMoreInformation": method({ userid: "number" }, ({ world, me, params }) => {
    world.gestures.askFor(me, world.relations.reach(me, params.userid), "profile");
    return ok;
  }),

  "user.report": method(
    { userid: "number", reason: "number", message: "text?" },
    ({ world, me, params }) => takeReport(world, me, params),
  ),

  "photo.reportAbuse": method(
    { userid: "number", photoId: "number", reason: "number", message: "text?" },
    ({ world, me, params }) => {
      // The photo that is found isn't used. The call matters by failing: an error there ends the
      // report before it is taken.
      world.photos.find(world.relations.reach(me, params.userid), params.photoId);
      return takeReport(world, me, params);
    },
  ),
};
