/*
 * Turns the type of an empty list into a complete offer. `OFFERS` holds what differs between the
 * lists, the texts come from translation keys built with the offer's name, and `EmptyListOffer`
 * gets both.
 */
import type { ActivityListType } from "../../../api/ActivityCenterModule";
import { ActivityCenterController } from "../../../controllers";
import { Translation } from "../../../core/texts/Translation";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import DefaultStyle from "../../../ui/theme";
import { EmptyListOffer } from "../EmptyListOffer";

const { color } = DefaultStyle;
const { images } = ActivityCenterV2Resources;

/**
 * Needs an entry for each list type, as the lookup below has no fallback. `name` is part of
 * translation keys, so changing it means changing those too.
 */
const OFFERS = {
  ACTIVITY_VIEWS: {
    name: "views",
    picture: images.emptyViews,
    buttonColor: color.explore,
    getCost: ActivityCenterController.getPickMeCost,
    buy: ActivityCenterController.buyPickMe,
  },
  ACTIVITY_LIKES: {
    name: "likes",
    picture: images.emptyLikes,
    buttonColor: color.boostColor,
    getCost: ActivityCenterController.getBoostCost,
    buy: ActivityCenterController.buyBoost,
  },
  ACTIVITY_MORE: {
    name: "more",
    picture: images.emptyMore,
    buttonColor: color.spotlightColor,
    getCost: ActivityCenterController.getSpotlightCost,
    buy: ActivityCenterController.buySpotlight,
  },
};

/**
 * Stands in place of an empty list of the activity center, and sells what gets the member noticed.
 */
export function ActivityEmptyScreen({ type }: { readonly type: ActivityListType }) {
  // `picture` is taken out because it has to be called first; the colour and the two functions
  // pass through unchanged.
  const { name, picture, ...offer } = OFFERS[type];
  // For the likes, `text("title")` reads `activitycenter.title_empty_likes`.
  const text = (part: string) => Translation.get(`activitycenter.${part}_empty_${name}`);
  return (
    <EmptyListOffer
      {...offer}
      picture={picture()}
      title={text("title")}
      text={text("description")}
      button={text("button")}
      costKey="activitycenter.cost_empty_screen"
    />
  );
}
