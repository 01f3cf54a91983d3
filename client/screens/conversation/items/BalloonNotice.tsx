import type { ReactNode } from "react";
import { Text } from "react-native";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import { optionsOf } from "../../../model/noticeOptions";
import { ConversationBalloon } from "./ConversationBalloon";
import { darkText, lightText } from "./itemStyles";
import { sideOf, type ThreadItemProps } from "./ThreadItemProps";

interface Props extends ThreadItemProps {
  readonly text: string | null;
  /** Stands above the text. */
  readonly children?: ReactNode;
}

/** A notice whose text looks like a written message. */
export function BalloonNotice({ text, children, ...item }: Props) {
  const { threadItem } = item;
  const side = sideOf(threadItem);
  const look = side === "Owner" || threadItem.isPremium ? lightText : darkText;
  return (
    <ConversationBalloon {...item} side={side} words={text}>
      {children}
      <Text selectable style={look.default}>
        {ViewHelper.formatConversationMessage(text ?? "")}
      </Text>
    </ConversationBalloon>
  );
}

/** A notice that shows its own text. */
export const OwnText = ({ threadItem, person, onPressAvatar }: ThreadItemProps) => (
  <BalloonNotice {...{ threadItem, person, onPressAvatar }} text={threadItem.message} />
);

/**
 * A notice that shows the text in its options: an answer to a "hi" or to thanks, or a message to
 * many at once.
 */
export const PreparedText = ({ threadItem, person, onPressAvatar }: ThreadItemProps) => (
  <BalloonNotice {...{ threadItem, person, onPressAvatar }} text={optionsOf(threadItem).message} />
);
