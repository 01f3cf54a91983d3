/*
 * Describes demo accounts as data: a name, a note and functions that bring the account into one
 * state of the app. What has to be there before the account gets its past is set in `begin`; what
 * needs the people and conversations around it waits for `change`. Small builders cover the shapes
 * that come back, such as a refused log-in, an alert or a start page, and their results join the
 * lists of other modules in one array. Building that array runs none of these functions, so they
 * may use things that exist only once there is a world.
 */
import { activityScenarios } from "./activityScenarios";
import { placeOf } from "./answers/profile";
import { ringAssets, sisterAppOf } from "./answers/sisterApps";
import { linkToStream } from "./answers/stories";
import { inboxScenarios } from "./inboxScenarios";
import { livePartnerScenarios, ornuLive } from "./livePartnerScenarios";
import { questionScenarios } from "./questionScenarios";
import type * as Records from "./records";
import { noPhoto, type Scenario, type Stage, scenario } from "./scenario";
import { searchScenarios } from "./searchScenarios";
import { settingsScenarios } from "./settingsScenarios";
import { talkScenarios } from "./talkScenarios";
import { type Account, isAccount, type Member, type Photo, type SisterCard } from "./world/members";
import { leaveSecretMessages } from "./world/pastTalks";
import { Stories } from "./world/Stories";
import type { Cast } from "./world/surroundings";
import { HOLD_SECONDS, noticeKinds } from "./world/Threads";

/**
 * The world's clock counts in seconds as well, so these can be added to `clock.now()` directly.
 */
const MINUTE_SECONDS = 60;
const HOUR_SECONDS = 3600;
const DAY_SECONDS = 86_400;
/** How long the moderators still look at photos once their member is online. */
const CHECK_SECONDS = 300;

/**
 * Only leaves the code on the account, where the log-in finds it. The account itself is otherwise
 * an ordinary one.
 */
const refused = (name: string, note: string, code: number) =>
  scenario(name, note, {
    begin: (me) => {
      me.loginRefusal = code;
    },
  });

/**
 * Only the account's name gets hyphens: "update_toast" makes the account "alert-update-toast", but
 * the alert stays "update_toast" and its promo code is "alert-update_toast". `values` is a
 * function because the address of the service is known only once there is a world.
 */
const withAlert = (
  name: string,
  note: string,
  values: (origin: string) => Record<string, unknown> = () => ({}),
  prepare?: (stage: Stage) => void,
) =>
  scenario(`alert-${name.replaceAll("_", "-")}`, note, {
    change: (stage) => {
      // Runs before the alert is added, so the state that the alert speaks of is already there.
      prepare?.(stage);
      const templateData = values(stage.world.addresses.origin);
      stage.me.alerts.push({ name, data: { promoCode: `alert-${name}`, templateData } });
    },
  });

/**
 * Suits settings that are known in advance. The object replaces the account's scenario settings as
 * a whole and is not copied, so changing it later would also change it in this list.
 */
const withSettings = (name: string, note: string, settings: Records.Settings) =>
  scenario(name, note, {
    begin: (me) => {
      me.settingsOfScenario = settings;
    },
  });

/** Opens with the conversation with one of the people around the member, whom `partner` chooses. */
const withConversation = (
  name: string,
  note: string,
  partner: (cast: Cast) => Member,
  change?: (stage: Stage, other: Member) => void,
) =>
  scenario(name, note, {
    // The partner can be chosen only here, as `begin` gets no cast.
    change: (stage) => {
      const other = partner(stage.cast);
      // A conversation goes by the id of the other member, so no thread has to be looked up.
      stage.me.startPage = `vandu://conversation?threadid=${other.id}`;
      change?.(stage, other);
    },
  });

/**
 * Opens with the profile of somebody for whom `fits` is true, if possible of somebody not yet met.
 */
const withProfile = (
  name: string,
  note: string,
  fits: (other: Member, stage: Stage) => boolean,
  begin?: (me: Account) => void,
) =>
  scenario(`profile-${name}`, `opens with the profile of somebody ${note}`, {
    begin,
    // Waits until the past exists, since several of the conditions ask about words exchanged or
    // access given.
    change: (stage) => {
      const { world, me } = stage;
      // Demo accounts are left out, so the profile shown is that of one of the world's other
      // members.
      const suitable = world.discovery
        .community(me)
        .filter((other) => !isAccount(other) && fits(other, stage));
      // No tokens between the two counts as not yet met. For "private" nobody new may fit, as it
      // asks for words exchanged; then the first suitable member is taken.
      const isNew = (other: Member) => world.relations.tokens(me, other).length === 0;
      const other = suitable.find(isNew) ?? suitable[0];
      // If nobody fits, the start page stays as it was and the account still works.
      if (other) {
        me.startPage = `vandu://matches/profile?userid=${other.id}`;
      }
    },
  });

const hasPrivatePhoto = ({ photos }: Member) => photos.some(({ type }) => type === "PRIVATE");

/**
 * The cards keep the order in which they are passed, and the test expects the adverts in explore
 * in that same order.
 */
const withSisterCards = (name: string, note: string, ...cards: SisterCard[]) =>
  scenario(name, note, {
    begin: (me) => {
      me.sisterCards = cards;
    },
  });

/**
 * Given as `begin` to the profile scenarios about sister apps, so the flag is set before `change`
 * looks for a member who uses one.
 */
const seeSisterApps = (me: Account) => {
  me.meetsSisterApps = true;
};

/** Every state worth seeing, each with an account of its own. */
export const scenarios: Scenario[] = [
  scenario("member", "an ordinary member", {
    firstName: "Emma",
    age: 29,
    begin: (me) => {
      me.phoneNumber = "+31612345678";
    },
  }),
  scenario("friend", "a second ordinary member; they meet in explore, search and chat", {
    firstName: "Daniel",
    gender: "MALE",
    age: 31,
    change: ({ world, me }) => {
      // Without Emma's account there is nobody to write to, so the greeting is left out and the
      // rest of the scenario stands.
      const emma = world.accountWithEmail(emailOf("member"));
      if (!emma) {
        return;
      }
      // Written by this account and dated two days back, so Emma finds it as a message received in
      // the past.
      world.threads.add(me, emma, {
        text: `Hi Emma! Sign in as ${me.email} on another phone, and we can talk.`,
        from: me,
        to: emma,
        at: world.clock.now() - 2 * DAY_SECONDS,
      });
    },
  }),
  scenario("new", "has just joined, without a photo", {
    isNewcomer: true,
    begin: (me) => {
      noPhoto(me);
      me.answers.clear();
    },
  }),
  scenario("photo-checked", "the profile photo is being checked", {
    begin: (me) => {
      for (const photo of me.photos) {
        photo.isModerated = false;
      }
    },
    change: ({ world, me }) => {
      // The check is timed from the moment the member is online, not from the making of the
      // account: somebody who connects at second 1000 sees the photos pass at 1300. Otherwise the
      // wait could be over before anybody signs in.
      const isHere = () => world.chat.isConnected(me);
      world.agenda.when(isHere, () => {
        const passAt = world.clock.now() + CHECK_SECONDS;
        world.agenda.at(passAt, () => world.photos.pass(me));
      });
    },
  }),
  scenario("photo-refused", "the profile photo was refused", {
    change: ({ world, me }) => {
      // The first photo is the profile photo. The cast hides from the compiler that the list could
      // be empty, so this account must keep its photos.
      world.photos.judge(me, me.photos[0] as Photo, "REJECTED");
    },
  }),
  scenario("photo-promoted", "the moderators have moved a photo into the profile", {
    change: ({ world, me }) => {
      // Takes the second photo and leaves the first alone. No alert is added here: the verdict
      // itself leads to the one that the test reads.
      world.photos.judge(me, me.photos[1] as Photo, "PROFILE");
    },
  }),
  scenario("photo-hidden", "the moderators have moved a photo to the private ones", {
    change: ({ world, me }) => {
      world.photos.judge(me, me.photos[1] as Photo, "PRIVATE");
    },
  }),
  scenario("photo-moved", "the moderators have moved one photo, and allow others to few places", {
    change: ({ world, me }) => {
      // Needs an account with at least three photos, which the cast promises but doesn't check.
      // The second is moved, the third only loses two of the places where it may be shown.
      const [, second, third] = me.photos as [Photo, Photo, Photo];
      world.photos.judge(me, second, "PUBLIC");
      third.isAllowedProfile = false;
      third.isAllowedPublic = false;
    },
  }),
  scenario("premium", "premium membership", {
    begin: (me, world) => {
      me.premiumUntil = world.clock.now() + 60 * DAY_SECONDS;
      me.isPremiumRenewed = true;
    },
  }),
  scenario("vip", "VIP membership", {
    begin: (me, world) => {
      me.premiumUntil = world.clock.now() + 60 * DAY_SECONDS;
      // VIP comes with premium here, and both end at the same moment. The premium date must be set
      // first, because it is read here.
      me.vipUntil = me.premiumUntil;
      me.isVipRenewed = true;
    },
  }),
  scenario("no-likes", "no likes left today", {
    begin: (me) => {
      // Zero is a real limit that is used up from the start, not a sign for "no limit".
      me.likeLimit = 0;
    },
  }),
  scenario("few-likes", "three likes left today", {
    begin: (me) => {
      me.likeLimit = 3;
    },
  }),
  scenario("few-stories", "meets three more people in explore, then nobody until tomorrow", {
    change: ({ world, me }) => {
      // Those without a profile photo and those already voted on are taken out first, so they
      // don't use up the three places. Of ten people left, seven are skipped and three remain;
      // with three or fewer nobody is skipped.
      const withPhoto = world.discovery.candidates(me).filter(({ avatarId }) => avatarId !== null);
      const undecided = withPhoto.filter((other) => world.relations.of(me, other).vote === null);
      for (const other of undecided.slice(3)) {
        world.stories.skip(me, other);
      }
    },
  }),
  scenario("no-messages", "no messages left today", {
    begin: (me) => {
      me.messageLimit = 0;
    },
  }),
  scenario("no-credits", "an empty purse", {
    begin: (me) => {
      me.credits = 0;
    },
  }),
  scenario("likes-hidden", "has to pay to see who likes her", {
    begin: (me) => {
      me.paysToSeeLikes = true;
    },
  }),
  scenario("invites", "can find her friends right after the log-in", {
    begin: (me) => {
      // Unlike `startPage`, this page comes only with the answer to the log-in. When the client
      // asks for the start page afterwards, it gets the usual one.
      me.welcomePage = "vandu://friendinvite/nosensitive";
    },
  }),
  scenario("invites-sensitive", "the same in a country where the app chooses its words with care", {
    begin: (me) => {
      me.welcomePage = "vandu://friendinvite/sensitive";
      me.settingsOfScenario = { isSensitiveCountry: true };
    },
  }),
  withConversation(
    "first-contact",
    "opens with the first message of a stranger",
    ({ stranger }) => stranger,
  ),
  withConversation(
    "held-message",
    "opens with a message that arrives in a minute",
    ({ heldBack }) => heldBack,
    ({ world, me }, other) => {
      // Looked up while the scenario is set up and kept for later, when only its time is moved.
      // There may be none, hence the check below.
      const held = world.threads.held(me, other);
      // The minute begins when the member is online, or nobody would ever see it run.
      const isHere = () => world.chat.isConnected(me);
      world.agenda.when(isHere, () => {
        if (held) {
          // Replaces the time set when the past was made, so the full wait lies ahead of the
          // member.
          held.heldUntil = world.clock.now() + HOLD_SECONDS;
        }
      });
    },
  ),
  withConversation(
    "expiring-match",
    "opens with a match that ends in two days",
    ({ expiringMatch }) => expiringMatch,
  ),
  withConversation(
    "lost-match",
    "opens with a match that has expired",
    ({ lostMatch }) => lostMatch,
  ),
  withConversation(
    "invited",
    "opens with somebody who feels like chatting",
    ({ others }) => others.at(-1) as Member,
    ({ world, me }, other) => {
      // Adds a notice in place of a text, and in the other's name, so it is the member who
      // receives the invitation.
      world.threads.add(me, other, { notice: noticeKinds.invitation, from: other, to: me });
    },
  ),
  scenario("partner-gone", "a match has left, and the lists don't know it yet", {
    begin: (me) => {
      me.remembersWhoLeft = true;
    },
    change: ({ world, me }) => {
      // Takes the first deleted member of the world. If there is none, nothing more is changed and
      // the account has no such match.
      const gone = [...world.members.values()].find(({ isDeleted }) => isDeleted);
      if (!gone) {
        return;
      }
      const votedAt = world.clock.now() - DAY_SECONDS;
      // A match takes a YES from both sides, so both directions are recorded, with the same time.
      world.relations.record(me, gone, { vote: "YES", votedAt });
      world.relations.record(gone, me, { vote: "YES", votedAt, visitedAt: votedAt });
      const text = "It was lovely to talk to you. Take care!";
      // Comes an hour after the match, which is 23 hours ago, so the words never precede the
      // votes.
      world.threads.add(me, gone, { text, from: gone, to: me, at: votedAt + HOUR_SECONDS });
    },
  }),
  scenario("broadcast", "opens with somebody's live stream", {
    begin: (me, world) => {
      // Needs only the world's rooms and nobody from the cast, so `begin` is early enough. If
      // nobody is streaming, the usual start page stays.
      const [streamer] = world.rooms.streamers();
      if (streamer) {
        me.startPage = linkToStream(streamer.id);
      }
    },
  }),
  scenario("broadcast-over", "opens with a live stream that has ended", {
    change: ({ me, cast: { others } }) => {
      // The link names just a member, so it can be made whether or not that member is streaming.
      me.startPage = linkToStream((others[0] as Member).id);
    },
  }),
  scenario("smart-match", "opens with the offer of a smart match", {
    change: ({ me, cast: { others } }) => {
      const identifier = Stories.identifierOf("smart", others[0] as Member);
      me.startPage = `vandu://discover/virireriva?id=${identifier}`;
    },
  }),
  scenario("visitors-locked", "sees her visitors after liking five people in explore", {
    begin: (me) => {
      // Counts from 0 towards 5, so the member starts with the visitors closed and all five likes
      // still to give.
      me.visitorLock = { needed: 5, given: 0 };
    },
  }),
  scenario("discover", "votes with buttons in explore, and unlocks her visitors with five likes", {
    begin: (me) => {
      // Both flags are turned off together, which leaves the client with the buttons instead of
      // explore.
      me.settingsOfScenario = { hasExplore: false, hasExploreV2: false };
      me.visitorLock = { needed: 5, given: 0 };
    },
  }),
  scenario("sister-apps", "meets members of the sister apps, and their adverts in explore", {
    begin: (me) => {
      // The flag and the cards are separate: this lets her meet members of the sister apps, while
      // the cards bring the adverts. The accounts made by `withSisterCards` get the adverts alone.
      seeSisterApps(me);
      me.sisterCards = ["qel", "ornu", "yvra"];
    },
  }),
  withSisterCards("ornu-advert", "finds the other advert for Ornu in explore", "ornu-short"),
  withSisterCards(
    "countdown",
    "finds the last days counted down in explore",
    "qel-countdown",
    "ornu-countdown",
  ),
  withSisterCards("consent-qel", "is asked in explore to tell that she uses Qel", "qel-consent"),
  withSisterCards("consent-ornu", "is asked in explore to tell that she uses Ornu", "ornu-consent"),

  withProfile("qel", "who also uses Qel", (other) => sisterAppOf(other) === "qel", seeSisterApps),
  withProfile(
    "ornu",
    "who also uses Ornu",
    (other) => sisterAppOf(other) === "ornu",
    seeSisterApps,
  ),
  withProfile(
    "yvra",
    "who also uses Yvra",
    (other) => sisterAppOf(other) === "yvra",
    seeSisterApps,
  ),
  withProfile("verified", "verified in every way", ({ verifiedBy }) =>
    verifiedBy.includes("photo"),
  ),
  withProfile("video", "with a video", ({ photos }) => photos.some(({ video }) => video !== null)),
  withProfile("no-photo", "without a photo", ({ avatarId }) => avatarId === null),
  withProfile(
    "abroad",
    "from another country",
    (other, { me }) => placeOf(other).iso !== placeOf(me).iso,
  ),
  withProfile("quiet", "who tells nothing", ({ answers }) => answers.size === 0),
  withProfile("open", "who tells everything", ({ details }) => details.favoBook !== undefined),
  withProfile(
    "private",
    "she talks with, whose private photos are closed",
    (other, { world, me }) =>
      hasPrivatePhoto(other) &&
      other.manner === "answers" &&
      world.threads.hasWords(me, other) &&
      !world.relations.of(other, me).givesPrivateAccess,
  ),
  withProfile(
    "shared",
    "who shows her private photos",
    (other, { world, me }) =>
      hasPrivatePhoto(other) && world.relations.of(other, me).givesPrivateAccess,
  ),
  scenario("boosted", "a boost is running", {
    change: ({ world, me }) => {
      // Starts a boost of 300 seconds and then waits to call itself again. Directly after a start
      // `isOver` is false, because the boost is running, so the waiting can't turn into an endless
      // loop.
      const start = () => {
        world.boosts.start(me, 5 * MINUTE_SECONDS);
        // Starts again once the boost is over and the member is offline: whoever signs in later
        // finds one running, too.
        const isOver = () => !world.boosts.isRunning(me) && !world.chat.isConnected(me);
        world.agenda.when(isOver, start);
      };
      start();
    },
  }),
  scenario("crowd", "lives among 10,000 members: long lists everywhere", {
    begin: (me) => {
      // Set before the past is made, so that likes, visits and conversations can already come from
      // the large world.
      me.livesInCrowd = true;
    },
  }),
  scenario("empty", "an empty world: nobody to meet, nothing to read", {
    begin: (me) => {
      // Has to be known before the past is made, as an empty world leaves nobody to have one with.
      me.isAlone = true;
    },
  }),

  scenario("ada", "also signs in with Facebook and Apple", {
    firstName: "Ada",
    age: 32,
    begin: (me) => {
      me.identities = ["facebook:1", "apple:1"];
    },
  }),
  scenario("renewed", "the session ends every minute and is renewed by itself", {
    begin: (me) => {
      // Sets only the length; that the session can be renewed is what an account allows unless
      // told otherwise.
      me.sessionSeconds = 60;
    },
  }),
  scenario("ended", "the session ends after a minute, for good", {
    begin: (me) => {
      me.sessionSeconds = 60;
      // The only difference from "renewed": the session is just as short, but can't be resumed
      // when it ends.
      me.canResumeSession = false;
    },
  }),
  refused("blocked-email", "log-in refused: e-mail address blocked", 102),
  refused("blocked", "log-in refused: account blocked", 104),
  refused("deleted", "deleted account that can be reactivated", 105),
  refused("flood", "log-in refused: too many attempts", 106),
  scenario("unfinished", "has to complete the profile first", {
    begin: (me) => {
      // There is one field for the missing step, so an account can wait at one step only. The
      // scenarios for the e-mail address, Ornu and the phone use the same field.
      me.missingStep = "profile";
    },
  }),
  scenario("no-email", "has to give an e-mail address first", {
    begin: (me) => {
      me.missingStep = "email";
    },
  }),
  scenario("ornu", "is asked about Ornu first", {
    begin: (me) => {
      me.missingStep = "ornu";
    },
  }),

  scenario("warned", "was warned by the moderators", {
    begin: (me) => {
      // A warning has no duration, so both times are 0. `isSeen` starts as false, or the member
      // would count as already told.
      me.timeout = { type: "warning", hours: 0, until: 0, isSeen: false };
    },
  }),
  scenario("timed-out", "may not write for a day", {
    begin: (me, world) => {
      // `until` and `hours` tell the same duration twice, 86,400 seconds and 24 hours, and have to
      // be changed together.
      const until = world.clock.now() + DAY_SECONDS;
      me.timeout = { type: "block", hours: 24, until, isSeen: false };
    },
  }),
  scenario("banned", "may never write again", {
    begin: (me) => {
      // Here an `until` of 0 goes with a block without end, not one that is over: the type has to
      // be looked at before the time.
      me.timeout = { type: "permanent", hours: 0, until: 0, isSeen: false };
    },
  }),

  withAlert(
    "respending_boost",
    "is offered another boost",
    () => ({ creditsCost: 100 }),
    // The client tells how many people the last one has brought.
    ({ world, me }) => world.boosts.start(me, HOUR_SECONDS),
  ),
  withAlert("respending_spotlight", "is offered another spotlight", () => ({
    creditsCost: 100,
    peopleCount: 80,
  })),
  withAlert("respending_pickme", "is offered another pick-me", () => ({
    creditsCost: 100,
    peopleCount: 60,
  })),
  withAlert("respending_firstinsearch", "is offered the first place in search again", () => ({
    creditsCost: 100,
    peopleCount: 90,
  })),
  withAlert("respending_messagebomb", "is offered another message bomb", () => ({
    creditsCost: 300,
    peopleCount: 200,
  })),
  withAlert("user_segmentation", "is asked what brings her here"),
  scenario("alert-secret-messages", "has messages that only premium opens", {
    // Written out without `withAlert`, whose `values` get only the address of the service, while
    // this alert has to count senders from the cast.
    change: ({ world, me, cast }) => {
      // Takes the last three, or fewer in a small cast. The alert uses the length of this list, so
      // the number told agrees with the senders passed on.
      const senders = cast.others.slice(-3);
      leaveSecretMessages(world, me, senders);
      const templateData = { count: senders.length };
      const data = { promoCode: "alert-secret-messages", templateData };
      me.alerts.push({ name: "secret_messages", data });
    },
  }),
  withAlert("update_toast", "is told about news", (origin) => ({
    messageText: "We have made the app faster.",
    linkUrl: `${origin}/pages/news`,
    linkText: "Read more",
    timeout: 10,
  })),
  withAlert("update_privacy_policy", "is told about new privacy terms", (origin) => ({
    messageText: "Our privacy policy has changed.",
    linkUrl: `${origin}/pages/privacy`,
    linkText: "Read it",
    timeout: 10,
  })),
  withAlert("segment_based_virality", "can earn premium by inviting", () => ({
    titleCopy: "Premium for you and a friend",
    bodyCopy: "Invite a friend and both of you get a week of Premium.",
    buttonCopy: "Invite a friend",
    type: "DIAMOND",
  })),
  scenario("alert-credits-virality", "can earn credits by inviting", {
    // Shares its alert name with the premium offer above. `withAlert` derives the account's name
    // from the alert's, so using it here would give two accounts the same name.
    change: ({ me }) => {
      const templateData = {
        titleCopy: "100 credits for every friend",
        bodyCopy: "Invite a friend, and you get 100 credits as soon as they join.",
        buttonCopy: "Invite a friend",
        type: "CREDITS",
      };
      const data = { promoCode: "alert-credits-virality", templateData };
      me.alerts.push({ name: "segment_based_virality", data });
    },
  }),
  withAlert(
    "live_me_announcement",
    "hears of live video",
    (origin) => ({ videoUrl: `${origin}/pictures/evening.mp4` }),
    ({ world, me }) => {
      // The fields from `ornuLive` are spread last and win over one of the same name. They need
      // the world, so they can't be written down as fixed settings.
      me.settingsOfScenario = { hasLiveStreaming: true, ...ornuLive(world) };
    },
  ),
  withAlert(
    "autorenew_cancelled_by_vandu",
    "premium ends in five days and will not be renewed",
    undefined,
    ({ world, me }) => {
      // Five days from the setting up of the account. `isPremiumRenewed` is not set here, in
      // contrast to "premium", which fits the message that nothing will be renewed.
      me.premiumUntil = world.clock.now() + 5 * DAY_SECONDS;
    },
  ),

  withSettings("partner-feedback", "is asked what she thinks of Ornu", {
    feedbackModal: { result: true, id: 2 },
  }),
  scenario("partner-invitation", "is invited to Ornu", {
    begin: (me, world) => {
      // The ring's pictures come from the world, which `withSettings` can't reach, so this
      // scenario has a `begin` of its own.
      const avatarRing = { assets: ringAssets(world, "ornu") };
      me.settingsOfScenario = { womConsentModal: { result: true, id: 2, avatarRing } };
    },
  }),
  withSettings("live-farewell", "hears that live video ends", {
    showQelLiveAnnouncement: { enabled: true, hasUnspentTokens: false },
  }),
  scenario("live-farewell-tokens", "hears it too, and still has live tokens", {
    begin: (me) => {
      // The purse and `hasUnspentTokens` are set separately and must agree: the setting is not
      // worked out from the 500 tokens.
      me.tokens = 500;
      me.settingsOfScenario = {
        showQelLiveAnnouncement: { enabled: true, hasUnspentTokens: true },
      };
    },
  }),
  withSettings("sunset", "is told that the service will close", { showSunsetAnnouncement: true }),
  withSettings("sunset-countdown", "sees the last days counted down", {
    showSunsetCountdownModal: true,
  }),
  withSettings("qel", "is offered the move to Qel", { xsell: 1 }),

  ...talkScenarios,
  ...inboxScenarios,
  ...searchScenarios,
  ...activityScenarios,
  ...questionScenarios,
  ...settingsScenarios,
  ...livePartnerScenarios,
  scenario("phone", "has to prove a phone number first; the code is printed here", {
    begin: (me) => {
      me.missingStep = "phone";
    },
  }),
];

export const emailOf = (name: string) => `${name}@demo.example`;
