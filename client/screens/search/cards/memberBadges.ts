import type { ColorValue } from "react-native";
import type { FoundMember } from "../../../model/searches";
import type { Picture } from "../../../ui/images/Picture";
import { SearchResources } from "../../../ui/images/SearchResources";
import DefaultStyle from "../../../ui/theme";

const { color } = DefaultStyle;
const { images } = SearchResources;

const MOST_BADGES = 4;

export interface MemberBadge {
  /** The text that says what it means. */
  readonly textKey: string;
  readonly icon: () => Picture;
  readonly color: ColorValue;
  /** The icon has a shape and colours of its own; the others are white on a disc. */
  readonly isWhole?: boolean;
}

const badges = {
  match: {
    textKey: "socialprofile.floatingbutton_match",
    icon: images.match,
    color: color.matchRed,
  },
  like: { textKey: "socialprofile.floatingbutton_liked", icon: images.like, color: color.online },
  first: { textKey: "search.fis_title", icon: images.firstinsearch_16, color: color.fisColor },
  boost: { textKey: "shared.boost", icon: images.boost, color: color.boostColor },
  vip: {
    textKey: "socialprofile.product_title_premium_vip",
    icon: images.premiumvip,
    color: color.premiumVipColor,
    isWhole: true,
  },
  premium: {
    textKey: "socialprofile.product_title_premium",
    icon: images.premium,
    color: color.premiumColor,
  },
  new: { textKey: "search.tab_new_ios", icon: images.new, color: color.yellow },
  verified: {
    textKey: "socialprofile.verified",
    icon: images.verified,
    color: color.online,
    isWhole: true,
  },
} satisfies Record<string, MemberBadge>;

/** What is worth knowing about a member, the most important first; there is room for four. */
export function badgesOf(member: FoundMember): MemberBadge[] {
  return [
    member.ismatch ? badges.match : member.islike && badges.like,
    member.firstinsearch && badges.first,
    member.isboost && badges.boost,
    member.ispremiumvip ? badges.vip : member.ispremium && badges.premium,
    member.isnew && badges.new,
    member.verified?.isverified && badges.verified,
  ]
    .filter((badge) => !!badge)
    .slice(0, MOST_BADGES);
}
