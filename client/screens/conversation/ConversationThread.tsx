/*
 * Draws the messages of an open conversation as a list that begins with the newest, and keeps the
 * member's place in it. On each render the messages become rows, which feed the list, the spoken
 * announcements and the check for something the member has just sent. Much of the rest keeps
 * objects the same between renders, since a new person or a new `renderRow` would draw the rows
 * again. Scrolling to the end happens in two cases: the member has sent something, or the keyboard
 * opens.
 */
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from "react";
import { ActivityIndicator, PanResponder, StyleSheet, View } from "react-native";
import { isSame } from "../../core/isSame";
import { Translation } from "../../core/texts/Translation";
import { ViewHelper } from "../../core/texts/ViewHelper";
import type { Conversation, ConversationMessage } from "../../model/conversations";
import type { Person } from "../../model/members";
import { onKeyboard } from "../../platform/keyboard";
import { ThreadList, type ThreadListHandle } from "../../platform/lists/ThreadList";
import { SpokenNews } from "../../platform/SpokenNews";
import { GestureRecognizer } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { BelowNewest } from "./below/BelowNewest";
import type { ConversationPresenter } from "./ConversationPresenter";
import { catalogues, useEntries } from "./catalogues";
import { HelpdeskHeader } from "./items/HelpdeskHeader";
import { ThreadItem } from "./items/ThreadItem";
import { isOwn, type Messages } from "./messageList";
import { ThreadRows } from "./ThreadRows";
import { hasFailed } from "./writtenMessages";

const { color } = DefaultStyle;

/**
 * The space above the oldest row keeps this height while there is more to load, whether or not the
 * spinner turns in it, so the rows don't shift when loading starts.
 */
const LOAD_MORE_HEIGHT = 36;
const SWIPE = { velocityThreshold: 0.3, directionalOffsetThreshold: 80 };

/**
 * The fake id goes first, so a message that carries one keeps its key when it gets an id from the
 * server. With fake id 7 and message id 90, the key is "7" before and after.
 */
const keyOf = ({ messageFakeId, messageId }: ConversationMessage) =>
  String(messageFakeId ?? messageId);

/** The rows that have come since `newest` did. Rows begin with the newest. */
function newSince(newest: ConversationMessage | undefined, rows: Messages): Messages {
  // With rows 9, 8, 7 and `newest` 7, the place is 2 and the result 9, 8. Without a `newest` all
  // rows are new. If it is no longer among the rows, the place is -1 and nothing counts as new.
  const place = newest ? rows.findIndex((row) => keyOf(row) === keyOf(newest)) : rows.length;
  return rows.slice(0, Math.max(0, place));
}

/**
 * Keeps the same record while nothing but the member's presence changes: a new one would draw every
 * row anew.
 */
function useSettled(person: Person): Person {
  const [settled, setSettled] = useState(person);
  const { isOnline, profileDetails } = settled;
  // Gives a copy of the new record the old presence and details, then compares. If only `isOnline`
  // went from false to true, the two are equal and the old record stays, so rows mustn't rely on
  // it for presence.
  const isSettled =
    person === settled ||
    isSame(settled, Object.assign(person.clone(), { isOnline, profileDetails }));
  // Setting state while rendering makes React render again at once. The check ends that, as the
  // person is then the settled one.
  if (!isSettled) {
    setSettled(person);
  }
  return isSettled ? settled : person;
}

interface ArrivalsProps {
  readonly newest: ConversationMessage | undefined;
  readonly person: Person;
}

/** Reads each message out to members with a screen reader as it comes in. */
function Arrivals({ newest, person }: ArrivalsProps) {
  // Holds the newest message from the first render and never changes, so what was there on opening
  // isn't read out. If the thread opened empty, the other member's first message is news.
  const [first] = useState(newest);
  const isNews = newest && newest.messageId !== first?.messageId && !isOwn(newest);
  const words =
    isNews && newest.message ? ViewHelper.formatConversationMessage(newest.message) : "";
  const text = words && `${person.firstName}: ${words}`;
  return <SpokenNews text={text} id={newest?.messageId ?? ""} />;
}

/**
 * Tells members with a screen reader of each message that couldn't be sent, also when that happens
 * again. Others see the mark beside it.
 */
function Failures({ rows }: { readonly rows: Messages }) {
  const failed = rows.filter(hasFailed).length;
  // Starts with the failures already there, which therefore stay untold. From 0 to 1 failed,
  // `times` becomes 1; a successful retry leaves it at 1 and empties the text; the next failure
  // makes it 2, and the new id marks it as another event.
  const [told, setTold] = useState({ failed, times: 0 });
  if (failed !== told.failed) {
    setTold({ failed, times: told.times + (failed > told.failed ? 1 : 0) });
  }
  const isNews = told.times > 0 && failed > 0;
  const text = isNews ? Translation.get("explore.stories_error_description") : "";
  return <SpokenNews text={text} id={String(told.times)} />;
}

interface Props {
  readonly presenter: ConversationPresenter;
  readonly conversation: Conversation;
  readonly otherUser: Person;
}

/** The messages, newest at the foot. */
export function ConversationThread({ presenter, conversation, otherUser }: Props) {
  const { hasMoreMessages, isLoadingMore, user } = presenter.state;
  const person = useSettled(otherUser);
  const [thread] = useState(() => new ThreadRows());
  // The conversation has its oldest message first and the rows have the newest first, so the first
  // row is the newest message.
  const rows = thread.of(conversation.messages ?? []);
  const [newest] = rows;

  const list = useRef<ThreadListHandle>(null);
  const lastNewest = useRef(newest);
  // Older messages join at the far end of the rows and so never count as new: from 6, 5 to 6, 5,
  // 4, 3 the place of 6 is still 0.
  useLayoutEffect(() => {
    // A member who sends something wants to see it, also after reading far above.
    if (newSince(lastNewest.current, rows).some(isOwn)) {
      list.current?.scrollToEnd(false);
    }
    // Has to follow the comparison, which needs the newest row of the time before.
    [lastNewest.current] = rows;
  }, [rows]);

  useEffect(() => onKeyboard("show", () => list.current?.scrollToEnd(true)), []);

  // Made once, so the handlers stay the same for as long as the thread is mounted. The capture
  // phase asks this view before the list inside it, which would otherwise take the movement first.
  const [swipes] = useState(() =>
    PanResponder.create({
      // False leaves the movement to the list, which goes on scrolling.
      onMoveShouldSetPanResponderCapture: (_event, movement) => {
        if (GestureRecognizer.getSwipeDirection(movement, SWIPE) === GestureRecognizer.SWIPE_DOWN) {
          presenter.closePanels();
        }
        return false;
      },
    }),
  );

  const stickerPacks = useEntries(catalogues().stickerPacks);
  const gifts = useEntries(catalogues().gifts);
  // Changes only with the values listed, among them the catalogues: stickers and gifts that load
  // late must still reach rows already drawn. For the help desk the avatar gets no handler, as
  // there is no profile to open.
  const renderRow = useCallback(
    (threadItem: ConversationMessage) => (
      <ThreadItem
        threadItem={threadItem}
        person={person}
        onPressAvatar={person.isHelpdesk ? undefined : presenter.onPressHeaderUserInfo}
        onSendAgain={presenter.sendAgain}
        onPressMedia={presenter.openMedia}
        onPressSticker={presenter.openStickerPack}
        {...{ user, stickerPacks, gifts }}
      />
    ),
    [presenter, person, user, stickerPacks, gifts],
  );

  return (
    <View {...swipes.panHandlers} style={styles.fill}>
      {person.isHelpdesk && <HelpdeskHeader />}
      <ThreadList
        ref={list}
        name={person.firstName ?? ""}
        rows={rows}
        keyOf={keyOf}
        renderRow={renderRow}
        aboveOldest={
          isLoadingMore || hasMoreMessages ? (
            <View style={styles.more}>
              {isLoadingMore && <ActivityIndicator size="small" color={color.brand} />}
            </View>
          ) : null
        }
        belowNewest={<BelowNewest {...{ presenter, conversation, person, rows }} />}
        onNearOldest={presenter.loadMore}
      />
      <Arrivals newest={newest} person={person} />
      <Failures rows={rows} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  more: { height: LOAD_MORE_HEIGHT, alignItems: "center", justifyContent: "center" },
});
