/*
 * Chooses the pages of the premium offer, by hasPremium first and by gender second, and fills in
 * their texts. A page's name serves both as its identity and as the middle part of its translation
 * keys. Nothing is kept between calls.
 */
import { Translation } from "../../../core/texts/Translation";
import type { Counters } from "../../../model/badgeCounters";
import type { User } from "../../../model/members";
import type { Picture } from "../../../ui/images/Picture";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";

const { images } = SocialProfileResources;

export interface OfferPage {
  readonly name: string;
  readonly icon: Picture;
  readonly title: string;
  readonly body: string;
}

/**
 * The name "visitors" gives the keys socialprofile.interstitial_visitors_title and
 * socialprofile.interstitial_visitors_body. The body parameter replaces only the last part, so the
 * title stays the same with a fallback.
 */
function page(name: string, icon: Picture, body = "body", values?: object): OfferPage {
  const text = (part: string) =>
    Translation.get(`socialprofile.interstitial_${name}_${part}`, values);
  return { name, icon, title: text("title"), body: text(body) };
}

/** The number is named only when there is somebody to see. */
function countedPage(name: string, icon: Picture, valueName: string, count: number | null) {
  // Both 0 and null lead to the fallback: 7 likes take the key that ends in _body, none take
  // _body_fallback.
  return page(name, icon, count ? "body" : "body_fallback", { [valueName]: count });
}

/**
 * A function, so that the texts are looked up when the offer is built and not as the module loads.
 */
const vipPages = (): readonly OfferPage[] => [
  page("vip_alwaysfirst", images.vipFirstInSearch()),
  page("vip_dailyboost", images.vipBoost()),
  page("vip_highlights", images.vipHighlight()),
  page("vip_unlimitedcontacts", images.vipContact()),
  page("vip_premium", images.vipPremium()),
];

/** What the member would gain from premium or, if they have that, from premium VIP. */
export function offerPages(
  hasPremium: boolean,
  { gender }: User,
  { likesMeTotal, visitorTotal }: Counters,
): readonly OfferPage[] {
  if (hasPremium) {
    return vipPages();
  }
  // Any other gender, a missing one included, gets the likes page first. For "FEMALE" it is left
  // out and "morelikes" ends the list, so both have four pages.
  const isWoman = gender === "FEMALE";
  const likes = countedPage("wholikesyou", images.premiumLikes(), "likesYouCount", likesMeTotal);
  return [
    ...(isWoman ? [] : [likes]),
    countedPage("visitors", images.premiumVisitors(), "visitorCount", visitorTotal),
    page("contactmorepeople", images.premiumContact()),
    page("messageread", images.premiumMessageRead()),
    ...(isWoman ? [page("morelikes", images.premiumLikes())] : []),
  ];
}
