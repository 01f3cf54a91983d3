/*
 * Reads and changes the settings of the signed-in member, with handlers that write straight into
 * the account. Calls that differ only in the field they write get their handler from a shared
 * builder. A request ends without effect in one of two ways: a refusal is thrown, while notDone is
 * returned as an ordinary answer.
 */
import { personRecord } from "../answers/people";
import { notDone, ok } from "../answers/results";
import { settingsRecord } from "../answers/settings";
import { type Methods, method } from "../api/method";
import { refuse, refuseAsUnchanged } from "../api/refusal";
import type { Account, AutoReply } from "../world/members";

/**
 * A longer reply is cut, not refused. The cut comes before the comparison with the old reply, so a
 * text that differs only after letter 500 counts as unchanged.
 */
const REPLY_LETTERS = 500;

/** Saves an automatic reply; one that is on needs a text to send. */
const saveReply = (name: keyof Account["replies"]) =>
  method({ enabled: "flag?", message: "text?" }, ({ me, params }) => {
    const old = me.replies[name];
    // A parameter that is left out keeps its old value, so a reply can be switched off without
    // sending its text again. An empty message is not left out: it replaces the old one.
    const reply: AutoReply = {
      isEnabled: params.enabled ?? old.isEnabled,
      message: (params.message ?? old.message).slice(0, REPLY_LETTERS),
    };
    // Checks the combined result, so turning on a reply whose stored text is blank is refused too.
    // A reply that is off may be blank.
    if (reply.isEnabled && reply.message.trim() === "") {
      refuse(702, "The reply has no text");
    }
    if (reply.isEnabled === old.isEnabled && reply.message === old.message) {
      refuseAsUnchanged();
    }
    me.replies[name] = reply;
    return ok;
  });

const saveSwitch = (name: "contactByVerifiedOnly" | "hasContactWall") =>
  method({ enabled: "flag" }, ({ me, params }) => {
    // Sending the value that is already stored is refused, not silently accepted.
    if (me[name] === params.enabled) {
      refuseAsUnchanged();
    }
    me[name] = params.enabled;
    return ok;
  });

/** Ids arrive as keys, "YES" or "NO" as values; ids that aren't named stay as they are. */
const saveNotifications = (name: "silencedMails" | "silencedPushes") =>
  method({ mapping: "map" }, ({ me, params }) => {
    for (const [id, choice] of Object.entries(params.mapping)) {
      // The sets hold what is silenced, so "YES" takes an id out and any other value puts it in: {
      // "2": "NO" } adds 2. The keys are text and the sets hold numbers, hence the conversion.
      if (choice === "YES") {
        me[name].delete(Number(id));
      } else {
        me[name].add(Number(id));
      }
    }
    return ok;
  });

export const settingsMethods: Methods = {
  "settings.get": method({}, ({ world, session }) => settingsRecord(world, session)),

  "settings.getAlerts": method({}, ({ me }) => me.alerts[0] ?? refuseAsUnchanged()),

  "settings.markPromoAsRead": method({ promoCode: "text" }, ({ me, params }) => {
    // A code that no alert has changes nothing and is still answered with ok.
    me.alerts = me.alerts.filter(({ data }) => data?.promoCode !== params.promoCode);
    return ok;
  }),

  "Settings.changeAccountState": method({ state: "text" }, ({ me, params }) => {
    if (params.state !== "ACTIVE" && params.state !== "FROZEN") {
      refuse(700, "No such state");
    }
    me.accountState = params.state;
    return ok;
  }),

  "Settings.browseAnonymously": method({ state: "number" }, ({ me, params }) => {
    // Only 1 turns this on; any other number turns it off.
    me.browsesAnonymously = params.state === 1;
    return ok;
  }),

  "Settings.saveVerifiedProfilesOnly": saveSwitch("contactByVerifiedOnly"),
  "Settings.saveFirstContactWall": saveSwitch("hasContactWall"),
  "Settings.saveNotInterestedReply": saveReply("notInterested"),
  "Settings.saveHiReply": saveReply("hi"),
  "Settings.saveThanksReply": saveReply("thanks"),
  "Settings.updateEmailSettings": saveNotifications("silencedMails"),
  "Settings.updatePushNotificationSettings": saveNotifications("silencedPushes"),

  "User.getBlockedList": method({}, ({ world, me }) =>
    world.relations
      .towards(me, ({ isBlocked }) => isBlocked)
      .map((other) => personRecord(world, me, other)),
  ),

  "User.getPrivateAccessList": method({}, ({ world, me }) =>
    world.relations
      .towards(me, ({ givesPrivateAccess }) => givesPrivateAccess)
      .map((other) => personRecord(world, me, other)),
  ),

  "Photo.removePrivateAccess": method({ userids: "numbers" }, ({ world, me, params }) => {
    for (const id of params.userids) {
      const other = world.members.get(id);
      // An unknown id is skipped, so that it doesn't keep the rest of the list from being handled.
      if (other) {
        world.relations.record(me, other, { givesPrivateAccess: false });
      }
    }
    return ok;
  }),

  "Payment.enableCreditsTopup": method({}, ({ me }) => {
    if (me.paymentMethods.length === 0) {
      return notDone("Add a payment method first.");
    }
    me.hasTopup = true;
    return ok;
  }),

  "Payment.stopCreditsTopup": method({}, ({ me }) => {
    me.hasTopup = false;
    return ok;
  }),

  "Payment.stopUnlimitedRecurring": method({}, ({ me }) => {
    // It is enough that one of the two is being renewed; both are then stopped together.
    if (!me.isPremiumRenewed && !me.isVipRenewed) {
      return notDone("Nothing is being renewed.");
    }
    me.isPremiumRenewed = false;
    me.isVipRenewed = false;
    return ok;
  }),

  "Payment.stopProductRecurring": method({ productId: "number" }, ({ me, params }) => {
    const product = me.dailyProducts.find(({ productId }) => productId === params.productId);
    // This covers a product that the member doesn't have as well as one that isn't renewed.
    // Otherwise product is the object in the account's own list, so changing it below changes the
    // account.
    if (!product?.isRenewed) {
      return notDone("This product is not being renewed.");
    }
    product.isRenewed = false;
    return ok;
  }),

  "Payment.deleteAlias": method({ aliasType: "text" }, ({ me, params }) => {
    me.paymentMethods = me.paymentMethods.filter(({ type }) => type !== params.aliasType);
    // Top-up must not stay on without a payment method, which enableCreditsTopup demands as well.
    // While another method is left, it stays as it is.
    if (me.paymentMethods.length === 0) {
      me.hasTopup = false;
    }
    return ok;
  }),
};
