/*
 * Lists what other members did during a boost, or shows the empty screen when there is nothing
 * yet. Each entry's type is looked up in a table that gives the text key, icon and tint for its
 * row. A new type needs an entry there and a matching `boost.boost_activity_..._title` text.
 */
import { memo } from "react";
import { FlatList } from "react-native";
import { Utils } from "../../core/Utils";
import type { BoostActivityResponse } from "../../model/boosts";
import { SocialProfileResources } from "../../ui/images/SocialProfileResources";
import DefaultStyle from "../../ui/theme";
import { BoostActivityListItem } from "./BoostActivityListItem";
import { BoostEmptyScreen } from "./BoostEmptyScreen";
import { boostList } from "./boostList";

const { color } = DefaultStyle;
const { images } = SocialProfileResources;

/** The end of the text's key, and the icon, for each type of activity. */
const LOOKS = new Map([
  ["VISITOR", { text: "visitor", icon: images.eye, tint: color.grey }],
  ["MESSAGE", { text: "message", icon: images.chatBubble, tint: color.azureRadiance2 }],
  ["LIKE", { text: "like", icon: images.likeActivity, tint: color.green }],
]);

interface Props {
  readonly activity: readonly BoostActivityResponse[];
  /**
   * Should keep its identity between renders, as should `activity`: `memo` compares both by
   * reference, and a new function would render the list again.
   */
  readonly onClickUser: (userId: number | null) => void;
}

/** What others did because of the boost. */
export const BoostActivityScreen = memo(function BoostActivityScreen(props: Props) {
  const { activity, onClickUser } = props;
  if (activity.length === 0) {
    return <BoostEmptyScreen />;
  }
  return (
    <FlatList
      data={activity}
      keyExtractor={({ activityid }) => activityid ?? ""}
      renderItem={({ item: { type, user, dateadd } }) => {
        // An entry of an unlisted type, or without a user, gives an empty row rather than an
        // error.
        const look = LOOKS.get(type ?? "");
        return look && user ? (
          <BoostActivityListItem
            user={user}
            translationString={`boost.boost_activity_${look.text}_title`}
            subIcon={look.icon()}
            subText={Utils.dateFormatAgo(dateadd ?? 0)}
            tintColorIcon={look.tint}
            onPress={onClickUser}
          />
        ) : null;
      }}
      style={boostList.list}
      contentContainerStyle={boostList.content}
    />
  );
});
