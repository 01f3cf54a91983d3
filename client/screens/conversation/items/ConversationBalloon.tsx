/*
 * Draws a message in one of three layouts, picked by `side`, inside an `ArrivingView` that may
 * fade it in. The layouts for the owner and the other member share `Copying`, which handles the
 * long press, and `Bubble`, which adds the time and the status. The neutral one uses neither and
 * draws its own time. The position in a run, from `isFirstInGroup` and `isLastInGroup`, decides
 * where the tail, the avatar and the time appear.
 */
import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { decodeNamedEntities } from "../../../core/texts/markup";
import { Utils } from "../../../core/Utils";
import type { ConversationMessage } from "../../../model/conversations";
import type { Person } from "../../../model/members";
import { copyText } from "../../../platform/clipboard";
import { TouchableWithoutFeedback } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { tell } from "../../common/tell";
import { ArrivingView } from "./ArrivingView";
import { AvatarSlot } from "./AvatarSlot";
import { Bubble, bubbleStyles, PENDING_COLOR } from "./Bubble";
import { MessageDate } from "./MessageDate";
import { HighlightedNote, PendingNote } from "./notes";
import { Tail } from "./Tail";

const { color } = DefaultStyle;

interface Props {
  readonly threadItem: ConversationMessage;
  /** The other member. */
  readonly person: Person;
  /**
   * Chooses both the layout and the outer style, so a new value needs an entry in `looks` and in
   * `styles`.
   */
  readonly side: "Owner" | "Other" | "Neutral";
  readonly onPressAvatar?: () => void;
  /** The text that a long press copies, unless it is the message itself. */
  readonly words?: string | null;
  /** The sign for "sent" and "read": ticks, or an eye. */
  readonly statusStyle?: "Check" | "Eye";
  /**
   * The two grounds are for ordinary messages. On the owner's and the other member's side, orange
   * for premium goes before them; the neutral layout keeps `backgroundColorOther` even then.
   */
  readonly backgroundColorOwner?: string;
  readonly backgroundColorOther?: string;
  readonly children: ReactNode;
}

/**
 * Does nothing for null or empty words, and then shows no confirmation either. It catches its own
 * failures, because the long press that starts it doesn't wait for the result.
 */
async function copyWords(words: string | null): Promise<void> {
  if (!words) {
    return;
  }
  try {
    // Stored texts may hold entities, which have to be decoded before they reach the clipboard.
    // The confirmation follows the `await`, so it doesn't appear when copying fails.
    await copyText(decodeNamedEntities(words));
    tell("messages.copied");
  } catch (error) {
    console.error("Could not copy a message", error);
  }
}

/** A long press copies the text. On iPhones it selects the text instead. */
function Copying({
  threadItem,
  words = threadItem.message,
  children,
}: Pick<Props, "threadItem" | "words" | "children">) {
  // An omitted `words` has become the message by now, but null stays null, since a default value
  // replaces undefined alone. A long press on such a notice copies nothing.
  const copy = Utils.isIos() ? undefined : () => copyWords(words);
  return (
    // No `hitSlop`: a press near the edge would reach the message beside it.
    <TouchableWithoutFeedback
      accessibilityRole="none"
      focusable={false}
      hitSlop={0}
      onLongPress={copy}
    >
      <View style={styles.copying}>{children}</View>
    </TouchableWithoutFeedback>
  );
}

/**
 * The notes stand outside `Copying`, so a long press on them doesn't copy the message.
 */
function OwnerBalloon(props: Props) {
  const { threadItem, words, children } = props;
  const { backgroundColorOwner = color.messagesBalloonOwner } = props;
  const { isFirstInGroup, isPremium, isPending } = threadItem;
  const highlighted = isPremium ? color.orange : backgroundColorOwner;
  // Pending goes before premium: a message that is both gets `PENDING_COLOR`, yet both notes below
  // it. The tail takes the same colour as the bubble, or the two would look like separate shapes.
  const backgroundColor = isPending ? PENDING_COLOR : highlighted;
  return (
    <>
      <Copying {...{ threadItem, words }}>
        {isFirstInGroup && <Tail side="Owner" color={backgroundColor} />}
        <Bubble {...props} side="Owner" style={[styles.ownBubble, { backgroundColor }]}>
          {children}
        </Bubble>
      </Copying>
      {isPremium && <HighlightedNote style={styles.note} />}
      {isPending && <PendingNote style={styles.note} />}
    </>
  );
}

/**
 * Lays the avatar's slot and the bubble side by side, in the row that `styles.Other` sets up. The
 * slot is drawn for later messages of a run too, with nothing in it. `isPending` plays no part on
 * this side.
 */
function OtherBalloon(props: Props) {
  const { threadItem, words, person, onPressAvatar, children } = props;
  const { backgroundColorOther = color.messagesBalloonOther } = props;
  const { isFirstInGroup, isPremium } = threadItem;
  const backgroundColor = isPremium ? color.orange : backgroundColorOther;
  return (
    <>
      <AvatarSlot
        person={person}
        isShown={isFirstInGroup}
        onPress={onPressAvatar}
        avatarRing={null}
      />
      <Copying {...{ threadItem, words }}>
        {isFirstInGroup && <Tail side="Other" color={backgroundColor} />}
        <Bubble {...props} side="Other" style={[styles.otherBubble, { backgroundColor }]}>
          {children}
        </Bubble>
      </Copying>
    </>
  );
}

/**
 * Has no avatar, no ticks and no copying by long press. The words scroll inside the balloon when
 * they are taller than the room left for it, and the time scrolls along with them. Premium changes
 * the colour of the time here, but not the ground.
 */
function NeutralBalloon(props: Props) {
  const { threadItem, backgroundColorOther = color.messagesBalloonOther, children } = props;
  const { isFirstInGroup, isLastInGroup, isPremium, date } = threadItem;
  return (
    <>
      {isFirstInGroup && (
        <View style={[styles.neutralTail, { borderBottomColor: backgroundColorOther }]} />
      )}
      <View style={[styles.neutralBubble, { backgroundColor: backgroundColorOther }]}>
        <ScrollView style={styles.neutralWords} contentContainerStyle={bubbleStyles.bubble}>
          {children}
          {isLastInGroup && (
            <MessageDate
              date={date}
              style={[bubbleStyles.date, isPremium && bubbleStyles.lightDate]}
            />
          )}
        </ScrollView>
      </View>
    </>
  );
}

/**
 * The keys are the values of `side`, which `ConversationBalloon` uses to look up the layout.
 */
const looks = { Owner: OwnerBalloon, Other: OtherBalloon, Neutral: NeutralBalloon };

/**
 * A message in its balloon: on the side of its writer, with the time and whether it has arrived.
 */
export function ConversationBalloon(props: Props) {
  // The look is a component and not a function to call, so that React keeps one apart from another
  // when the side changes.
  const { side, threadItem } = props;
  const Look = looks[side];
  return (
    <ArrivingView threadItem={threadItem} side={side} style={styles[side]}>
      <Look {...props} />
    </ArrivingView>
  );
}

/**
 * The first three are looked up by `side`. In `Other`, the left margin of 8, the avatar's slot of
 * 36 and the bubble's margin of 12 put the bubble 56 from the edge. The neutral tail is a box
 * without content: between two transparent side borders of 12, its lower border shows as a
 * triangle 24 wide and 15 high.
 */
const styles = StyleSheet.create({
  Owner: { alignItems: "flex-end", marginLeft: 76 },
  Other: { flexDirection: "row", marginLeft: 8, marginRight: 36 },
  Neutral: { alignItems: "center", flexShrink: 1 },
  /** Lets a long word break, so that it doesn't widen the page. */
  copying: { flexShrink: 1, minWidth: 0, maxWidth: "100%" },
  ownBubble: { marginRight: 8 },
  otherBubble: { marginLeft: 12 },
  neutralBubble: { flexShrink: 1, maxWidth: "100%", borderRadius: 18 },
  /** Without this, a phone would draw even a short message down to the end of the page and beyond. */
  neutralWords: { flexGrow: 0 },
  neutralTail: {
    borderBottomWidth: 15,
    borderLeftWidth: 12,
    borderRightWidth: 12,
    borderLeftColor: "transparent",
    borderRightColor: "transparent",
  },
  note: { marginRight: 8 },
});
