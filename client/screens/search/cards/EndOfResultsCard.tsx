/*
 * Fills a `CardNotice` with a title, an explanation and a button that hands the press to the
 * caller. It keeps no state.
 */
import { type StyleProp, Text, type ViewStyle } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { GradientButton } from "../../../ui/kit/GradientButton";
import { CardNotice, noticeStyles } from "./CardNotice";

interface Props {
  readonly onChangeFilterPress: () => void;
  readonly style: StyleProp<ViewStyle>;
}

/** The last card. It offers to change the filter. */
export function EndOfResultsCard({ onChangeFilterPress, style }: Props) {
  // The card's size is set from outside, so the texts are cut off after two and three lines
  // instead of pushing the button out.
  return (
    <CardNotice style={style}>
      <Text numberOfLines={2} style={noticeStyles.title}>
        {Translation.get("search.endOfResults_title")}
      </Text>
      <Text numberOfLines={3} style={noticeStyles.text}>
        {Translation.get("search.endOfResults_subtitle")}
      </Text>
      <GradientButton
        text={Translation.get("search.endOfResults_changefilter")}
        onPress={onChangeFilterPress}
        style={noticeStyles.button}
        textStyle={noticeStyles.buttonText}
      />
    </CardNotice>
  );
}
