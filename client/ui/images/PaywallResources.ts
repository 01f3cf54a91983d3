/*
 * Hands out the paywall folder's pictures, one function per file, with the loading put off until
 * the call. The keys fall into add-ons, features and one icon, while many file names are grouped
 * by credits and premium, so the two don't line up word for word. Nothing here checks what a user
 * has bought; the caller picks the key.
 */
import type { Picture } from "./Picture";

export const PaywallResources = {
  images: {
    addonBoost: (): Picture => require("../../../resources/images/paywall/mc-addon-boost.png"),
    addonGeneric: (): Picture => require("../../../resources/images/paywall/mc-addon-generic.png"),
    // Loads mc-credits-100.png, whose name doesn't mention the message bomb; look here before
    // renaming or removing that file.
    featureMessageBomb: (): Picture =>
      require("../../../resources/images/paywall/mc-credits-100.png"),
    // One of three boost pictures: addonBoost loads mc-addon-boost.png, this one
    // mc-credits-boost.png and featureDailyBoost mc-premium-daily-boost.png.
    featureBoost: (): Picture => require("../../../resources/images/paywall/mc-credits-boost.png"),
    featureFirstInSearch: (): Picture =>
      require("../../../resources/images/paywall/mc-credits-fis.png"),
    featureGifts: (): Picture => require("../../../resources/images/paywall/mc-credits-gift.png"),
    featurePickMe: (): Picture =>
      require("../../../resources/images/paywall/mc-credits-pickme.png"),
    featurePriority: (): Picture =>
      require("../../../resources/images/paywall/mc-credits-priority.png"),
    featureSpotlight: (): Picture =>
      require("../../../resources/images/paywall/mc-credits-spotlight.png"),
    featureStickers: (): Picture =>
      require("../../../resources/images/paywall/mc-credits-stickers.png"),
    featureSuperLike: (): Picture =>
      require("../../../resources/images/paywall/mc-credits-superlike.png"),
    featurePremiumAllPerks: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-all-perks.png"),
    featurePremiumAnonymous: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-anon.png"),
    featurePremiumContact: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-contact.png"),
    featurePremiumLikesYou: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-likesyou.png"),
    featurePremiumMessageRead: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-message-read.png"),
    featurePremiumMore: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-more.png"),
    featurePremiumNewUsers: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-new-users.png"),
    featurePremiumRecommended: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-recommended.png"),
    featurePremiumReplay: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-replay.png"),
    // V1 and V2 are two files under two keys, and no code here prefers one; the caller settles the
    // version.
    featurePremiumSearchV1: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-search-v1.png"),
    featurePremiumSearchV2: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-search-v2.png"),
    featurePremiumUnlimitedContacts: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-unlimited-contacts.png"),
    featurePremiumVisitors: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-visitors.png"),
    // The key leaves out Premium although the file name has it, unlike the featurePremium entries
    // above; the same goes for featureDailyFis.
    featureDailyBoost: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-daily-boost.png"),
    featureDailyFis: (): Picture =>
      require("../../../resources/images/paywall/mc-premium-daily-fis.png"),
    // The picture behind this key is mc-purple-star.png.
    iconLiveTokens: (): Picture => require("../../../resources/images/paywall/mc-purple-star.png"),
  },
};
