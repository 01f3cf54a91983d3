/*
 * Draws a written message in a balloon, with a button to send it again if it has failed. The text
 * is formatted first and then split at web addresses, and `Translation` draws the result, with
 * links that open through `openOutside`. The button hands the whole message back to the caller,
 * which does the sending.
 */
import { memo } from "react";
import { StyleSheet, Text, View } from "react-native";
import { openOutside } from "../../../core/openOutside";
import { parseUrls } from "../../../core/texts/parseUrls";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import type { ConversationMessage } from "../../../model/conversations";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { hasFailed } from "../writtenMessages";
import { ConversationBalloon } from "./ConversationBalloon";
import { darkText, itemStyles, lightText } from "./itemStyles";
import { sideOf, type WrittenItemProps } from "./ThreadItemProps";

const { color, font, spacing } = DefaultStyle;

interface Props extends WrittenItemProps {
  /** For a message that couldn't be sent. */
  readonly onSendAgain: (message: ConversationMessage) => void;
}

/**
 * Kept outside the component, so that each render passes on the same object.
 */
const link = { parse: { href: openOutside } };

/** A message that a member has written. Tags in it are text; only web addresses become links. */
export const TextMessageItem = memo(function TextMessageItem(props: Props) {
  // `memo` compares these one by one by identity. A changed message must therefore come as a new
  // record, and a callback created anew at each render of the parent would make every row draw
  // again.
  const { threadItem, person, writer, onPressAvatar, onSendAgain } = props;
  const side = sideOf(threadItem);
  // Highlighted messages have white text on both sides; otherwise only own ones do. The colour has
  // to suit the balloon behind it.
  const isLight = side === "Owner" || threadItem.isPremium;
  return (
    <View
      role="group"
      aria-label={writer}
      style={threadItem.isLastInGroup ? itemStyles.last : itemStyles.item}
    >
      <ConversationBalloon {...{ threadItem, person, side, onPressAvatar }}>
        <Translation
          selectable
          process={parseUrls(ViewHelper.formatConversationMessage(threadItem.message))}
          link={link}
          style={isLight ? lightText : darkText}
        />
      </ConversationBalloon>
      {hasFailed(threadItem) && (
        <TouchableOpacity onPress={() => onSendAgain(threadItem)} style={styles.failed}>
          <Text style={styles.sendAgain}>{Translation.get("explore.stories_retry")}</Text>
        </TouchableOpacity>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  failed: { alignSelf: "flex-end", marginRight: spacing.x1, paddingVertical: spacing.x0_5 },
  sendAgain: { ...font.captionMedium, color: color.error },
});
