/*
 * Gathers the settings of the signed-in member into one flat record for the client. Most values
 * come from the session's account and from the world's services; the lists of notifications,
 * question filters and categories are fixed here. Two small helpers do the deriving: one turns
 * silenced ids into switches, the other turns end times into days left.
 */
import type * as Records from "../records";
import type { Session } from "../world/Sessions";
import { products } from "../world/Shop";
import type { World } from "../world/World";

const DAY_SECONDS = 86_400;

interface Notification {
  id: number;
  text: string;
}

/**
 * The ids are what an account's silenced sets contain. Changing one would detach it from the
 * choices members have already made.
 */
const notifications: Notification[] = [
  { id: 1, text: "New messages" },
  { id: 2, text: "New matches" },
  { id: 3, text: "Likes and visits" },
  { id: 4, text: "News and tips" },
];

/**
 * Accounts store what is switched off, so an empty set means everything is on, and so is an entry
 * added later. With { 2 } silenced, only "New matches" comes out unselected. The id is written
 * twice, the second time under the name given as key, because mails and pushes name it
 * differently.
 */
const switches = (silenced: Set<number>, key: "mailid" | "notificationid") => ({
  notifications: notifications.map(({ id, text }) => ({
    id,
    [key]: id,
    translation: text,
    selected: !silenced.has(id),
  })),
});

const questionFilters = {
  forMe: [
    { value: "all", text: "All answers" },
    { value: "public", text: "Public answers" },
    { value: "private", text: "Private answers" },
  ],
  forTheir: [
    { value: "all", text: "All answers" },
    { value: "mutual", text: "Answered by both" },
  ],
};

const questionCategories = [
  { value: "LIFESTYLE", text: "Lifestyle" },
  { value: "DATING", text: "Relationships" },
  { value: "ETHICS", text: "Ethics" },
  { value: "RELIGION", text: "Religion" },
  { value: "SEX", text: "Sex" },
];

/**
 * Both times are in seconds. A started day counts as a whole one: 90,000 seconds left are 1.04
 * days and give 2, a single second gives 1. An end that has passed gives 0, not a negative number.
 */
const daysLeft = (until: number, now: number) =>
  Math.max(0, Math.ceil((until - now) / DAY_SECONDS));

export function settingsRecord(world: World, session: Session): Records.Settings {
  const me = session.account;
  // Read once, so that the filter on daily products and their days left use the same moment. A
  // product that passes the filter therefore has at least one day remaining.
  const now = world.clock.now();
  const { origin, shop } = world.addresses;
  // Issued for this member and session, and handed out only inside the paywall address below.
  const pageKey = world.passKeys.issue(me, "page", session);
  const { notInterested, hi, thanks } = me.replies;
  // The order of keys matters at the end: settingsOfScenario is spread last, so it replaces any
  // value above it. It replaces whole top-level values; a nested object such as sitelinks isn't
  // merged. The canchange flags turn false as soon as changedOnce contains the matching name.
  return {
    accountstate: me.accountState,
    email: me.email,
    helpdeskUserId: world.helpdesk.id,
    rulesUrl: `${origin}/pages/rules?v=1`,
    ruleStateHash: world.rules.stateHash(me),

    credits: me.credits,
    products,
    isdiamond: world.limits.isPremium(me),
    isdiamondVip: world.limits.isVip(me),
    isdiamondRecurring: me.isPremiumRenewed,
    isVipRecurring: me.isVipRenewed,
    diamondDaysLeft: daysLeft(me.premiumUntil, now),
    diamondEndDate: String(me.vipUntil),
    canDisableUnlimited: true,
    isEnoughBeforeRecurringDueToStop: true,
    hasCreditsTopup: me.hasTopup,
    canDisableTopup: true,
    canModifyTopup: me.paymentMethods.length > 0,
    creditsTopupCap: 50,
    activeAliases: me.paymentMethods,
    recurringProducts: me.dailyProducts
      .filter(({ until }) => until > now)
      .map(({ productId, until, isRenewed }) => ({
        productId,
        daysRemaining: daysLeft(until, now),
        isRecurring: isRenewed,
      })),

    // The client appends its own parameters with "&", so these must carry a query already.
    paywallBaseUrl: `${shop}/pages/paywall?key=${pageKey}`,
    paywallPerksBaseUrl: `${shop}/pages/perks?v=1`,
    sitelinks: { xsell: `${origin}/xsell?v=1`, delete: `${origin}/pages/delete?v=1` },

    emailnotifications: switches(me.silencedMails, "mailid"),
    pushnotifications: switches(me.silencedPushes, "notificationid"),
    browseanonymously: me.browsesAnonymously,
    canContactByVerifiedOnly: me.contactByVerifiedOnly,
    firstContactWall: me.hasContactWall,
    notInterestedEnabled: notInterested.isEnabled,
    notInterestedMessage: notInterested.message,
    hasHiReplyEnabled: hi.isEnabled,
    hiReplyMessage: hi.message,
    hasThanksReplyEnabled: thanks.isEnabled,
    thanksReplyMessage: thanks.message,
    canchangebirthday: !me.changedOnce.has("birthdate"),
    canchangegender: !me.changedOnce.has("gender"),
    canchangeorientation: !me.changedOnce.has("status_orientation"),

    hasExplore: true,
    hasExploreV2: true,
    hasSuperLike: true,
    hasExploreInstagram: true,
    hasInvite: true,
    hasOtherInbox: true,
    changeSearchOrder: false,
    isSensitiveCountry: false,
    hasFriendsAlgoOnboarding: false,
    hasLiveStreaming: false,
    hasLiveStreamingConsent: world.livePartner.hasConsent(me),
    genderSettings: { "13": "Men", "14": "Women", "15": "Everyone" },
    lenghtUnit: "cm",
    qaFilters: questionFilters,
    qaCategories: questionCategories,
    xsell: 2,
    adDay: 11,
    ...me.settingsOfScenario,
  };
}
