/*
 * Fills a `CardNotice` with a title, a message and a button to try again. The search tab shows it
 * at the foot of its list, with `grid.retryMore` as `onPress`, in the same square as the other
 * cards there.
 */
import { type StyleProp, Text, type ViewStyle } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { NeutralButton } from "../../../ui/kit";
import { CardNotice, noticeStyles } from "./CardNotice";

interface Props {
  readonly onPress: () => unknown;
  readonly style: StyleProp<ViewStyle>;
}

/** Stands where the next results would be, when they have failed to load. */
export function LoadMoreErrorCard({ onPress, style }: Props) {
  return (
    <CardNotice style={style}>
      <Text style={noticeStyles.title}>{Translation.get("search.loadmore_error_title")}</Text>
      <Text numberOfLines={4} style={noticeStyles.text}>
        {Translation.get("search.loadmore_error_message")}
      </Text>
      <NeutralButton text={Translation.get("search.loadmore_error_button")} onPress={onPress} />
    </CardNotice>
  );
}
