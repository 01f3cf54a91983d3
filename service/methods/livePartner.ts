/*
 * Answers the calls around the live partner: the member's consent, the credentials that depend on
 * it, a block, the start page and the words for sharing a stream. Consent itself is kept by the
 * world's partner object, while the account only remembers whether the question is still open.
 * Agreeing and skipping both close that question, and withdrawing consent doesn't open it again.
 */
import { ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import { refuse } from "../api/refusal";
import type * as Records from "../records";
import type { Account } from "../world/members";
import { startPageOf } from "./start";

/** The partner's kinds of blocks. */
const blockTypes = { temporary: 1, permanent: 2 };

/** Notes that the member was asked whether the partner may know them: nobody is asked twice. */
function noteAnswer(me: Account): void {
  // Another missing step has to stay, or an answer given here would let the member pass a step
  // that is still open.
  if (me.missingStep === "live") {
    me.missingStep = null;
  }
}

export const livePartnerMethods: Methods = {
  "liveme.getToken": method(
    { aid: "text", forceRefresh: "flag?" },
    ({ world, me, params }): Records.LiveMeToken =>
      world.livePartner.credentials(me, params.forceRefresh ?? false) ??
      refuse(981, "The member has not agreed"),
  ),

  "liveme.giveConsent": method(
    { aid: "text", source: "text?" },
    ({ world, me }): Records.LiveMeToken => {
      noteAnswer(me);
      // The success flag comes after the spread, so it holds whatever fields the credentials
      // bring.
      return { ...world.livePartner.giveConsent(me), success: true };
    },
  ),

  "liveme.removeConsent": method({ deleteInstantly: "flag?", source: "text?" }, ({ world, me }) => {
    world.livePartner.removeConsent(me);
    return ok;
  }),

  "liveme.skipConsent": method({ source: "text?" }, ({ me }) => {
    noteAnswer(me);
    return ok;
  }),
  "liveme.logView": method({ source: "text?" }, () => ok),

  "liveme.getConsentData": method(
    {},
    ({ world }): Records.LiveMeConsentData => ({
      videoUrl: world.pictures.url("evening.mp4"),
    }),
  ),

  "liveme.getNextStartPage": method(
    {},
    ({ me }): Records.LiveMeStartPage => ({
      startPage: startPageOf(me),
    }),
  ),

  "liveme.isBlockedForLive": method({}, ({ world, me }): Records.LiveMeIsBlocked => {
    // A member without a timeout gives false here and so gets the temporary type, 1. The type
    // means something only while show is true.
    const isPermanent = me.timeout?.type === "permanent";
    return {
      show: world.limits.isTimedOut(me),
      blockType: isPermanent ? blockTypes.permanent : blockTypes.temporary,
      reason: "Our code of conduct",
      openId: world.livePartner.openId(me),
    };
  }),

  "liveme.getShareData": method(
    {
      imageUrl: "text",
      streamType: "number",
      streamerName: "text?",
      streamerTitle: "text?",
      url: "text?",
      shareType: "text?",
      videoId: "text?",
    },
    ({ world, params }): Records.LiveMeShareData => {
      // An empty name falls back to the general words too, which ?? would not do.
      const who = params.streamerName || "Somebody you may like";
      // URLSearchParams escapes the id, so "a&b" becomes video=a%26b and can't add a parameter of
      // its own to the link.
      const query = new URLSearchParams({ video: params.videoId ?? "" });
      const link = `${world.addresses.origin}/pages/live?${query}`;
      return { subject: `${who} is live`, message: `${who} is live on Vandu. ${link}`, link };
    },
  ),
};
