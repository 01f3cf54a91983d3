/*
 * Picks the component that draws a promotion among the search results, going by the promotion's
 * template. Some templates have a card of their own; the others share the generic card and differ
 * only in whether it is handed an icon or a face from the template data. The props are passed on
 * as they came.
 */
import { SearchResources } from "../../../../ui/images/SearchResources";
import { FacesPromoCard } from "./FacesPromoCard";
import { GenericPromoCard } from "./GenericPromoCard";
import { NewUsersV2PromoCard } from "./NewUsersV2PromoCard";
import type { PromoCardProps } from "./PromoFrame";
import { StickersPromoCard } from "./StickersPromoCard";

const { promo: icons } = SearchResources;

function firstFace(users: unknown): unknown {
  // The template data is untyped here, so anything but an array counts as an empty list. An empty
  // list and a null first entry both give undefined.
  const [first]: ({ readonly avatar?: unknown } | null)[] = Array.isArray(users) ? users : [];
  return first?.avatar;
}

/** Any promotion among the results; nothing for one that this app doesn't know. */
export function SearchPromoCard(props: PromoCardProps) {
  const { template, templateData } = props.promo;
  switch (template) {
    case "new_users":
    case "popular_users":
      return <FacesPromoCard {...props} />;
    case "new_users_v2":
      return <NewUsersV2PromoCard {...props} />;
    case "stickers":
      return <StickersPromoCard {...props} />;
    case "invisible":
      return <GenericPromoCard {...props} icon={icons.invisible()} />;
    case "first_in_search":
      return <GenericPromoCard {...props} icon={icons.firstInSearch()} />;
    case "boost":
      return <GenericPromoCard {...props} icon={icons.boost()} />;
    case "pick_me":
      return <GenericPromoCard {...props} icon={icons.pickMe()} />;
    case "messages_read_v1":
      return <GenericPromoCard {...props} avatar={firstFace(templateData?.users)} />;
    case "chat_limit_v1":
      return <GenericPromoCard {...props} avatar={templateData?.avatar} />;
    default:
      return null;
  }
}
