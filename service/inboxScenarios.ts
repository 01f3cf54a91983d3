/*
 * Builds accounts whose inboxes differ from the usual: one with every look of a row and enough
 * under each filter, one with a single inbox and one with a list of offers. Settings and start
 * page are laid on the account in begin, while change works on the threads and relations of the
 * world. There the order counts: old conversations are sorted before new ones are added.
 */
import { qelLive } from "./livePartnerScenarios";
import { type Scenario, type Stage, scenario } from "./scenario";
import { inboxPromos, type Member } from "./world/members";
import { noticeKinds } from "./world/Threads";

const MINUTE_SECONDS = 60;
const HOUR_SECONDS = 3600;
const DAY_SECONDS = 86_400;
const INBOX = "vandu://inbox";
/**
 * Together with the people whom every account likes, more than the 30 that the inbox loads at once.
 */
const ALSO_LIKED = 28;

/** Adds conversations on top, one for each look of a row that the usual past doesn't have. */
function addRows({ world, me }: Stage, others: Member[]): void {
  const { threads, clock } = world;
  const lines: { text: string; ago: number; notice?: number; isHighlighted?: boolean }[] = [
    { text: "Are you there? I am at the station :)", ago: 20 },
    {
      text: "I highlight this because I would really like to know you.",
      ago: 25 * MINUTE_SECONDS,
      isHighlighted: true,
    },
    {
      text: "Salt &amp; pepper, please &lt;3 And bring the longest tablecloth that you can find, the garden table has grown.",
      ago: 2 * HOUR_SECONDS,
      isHighlighted: true,
    },
    { text: "Sent you a gift", notice: noticeKinds.gift, ago: 4 * HOUR_SECONDS },
    { text: "It was a lovely summer.", ago: 45 * DAY_SECONDS },
  ];
  // Line and member are paired by index, so there have to be at least five others; a shorter list
  // would pass undefined as the partner.
  lines.forEach(({ ago, isHighlighted = false, ...draft }, index) => {
    const other = others[index] as Member;
    const at = clock.now() - ago;
    const options = draft.notice ? { gift: { id: "1" }, message: "" } : {};
    const message = threads.add(me, other, { ...draft, options, from: other, to: me, at });
    message.isHighlighted = isHighlighted;
  });
}

/** Gives three more conversations to each filter that would find only one. */
function sortConversations({ world, me, cast }: Stage): void {
  // Conversations with unread messages are left out, so none of them is archived or filtered away
  // here.
  const partners = world.threads
    .inbox(me)
    .filter((other) => cast.others.includes(other) && world.threads.unread(me, other) === 0);
  const marks = [{ isFavourite: true }, { isArchived: true }, { isFilteredOut: true }];
  // The marks take turns: partners 0, 3 and 6 become favourites, 1, 4 and 7 archived, 2, 5 and 8
  // filtered out.
  partners.slice(0, 9).forEach((other, index) => {
    world.threads.change(me, other, marks[index % marks.length] ?? {});
  });
}

/** Accounts for what the inbox can show besides the usual conversations. */
export const inboxScenarios: Scenario[] = [
  scenario("inbox", "opens with an inbox that has everything, and Qel's live strip above it", {
    begin: (me, world) => {
      me.startPage = INBOX;
      me.meetsSisterApps = true;
      me.settingsOfScenario = qelLive(world);
    },
    change: (stage) => {
      const { world, me, cast } = stage;
      cast.others.slice(0, ALSO_LIKED).forEach((other, index) => {
        // The likes lie nine hours apart, from 18 hours ago for index 0 to 261 hours, nearly
        // eleven days, for index 27.
        const votedAt = world.clock.now() - (index + 2) * 9 * HOUR_SECONDS;
        world.relations.record(me, other, { vote: "YES", votedAt });
      });
      sortConversations(stage);
      // Members without any message yet, so that an added line is the whole conversation and its
      // age isn't hidden by a later message.
      const isNew = (other: Member) => world.threads.last(me, other) === null;
      addRows(stage, cast.others.filter(isNew));
    },
  }),
  scenario("inbox-single", "opens with an inbox from which nothing is filtered out", {
    begin: (me) => {
      me.startPage = INBOX;
      me.settingsOfScenario = { hasOtherInbox: false };
    },
  }),
  scenario("inbox-offers", "finds another offer above her conversations each time", {
    begin: (me) => {
      me.startPage = INBOX;
      // A copy, so that changing this account's turns leaves the shared list whole.
      me.promoTurns = [...inboxPromos];
    },
  }),
];
