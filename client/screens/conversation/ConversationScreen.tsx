/*
 * Chooses what the page of a conversation shows: the open conversation, a spinner, the notice of a
 * time-out or the notice that the conversation wasn't found. `ConversationScreen` holds the
 * presenter, whose state drives all of these, and passes it down. `Content` checks the state in a
 * fixed order and hands `OpenConversation` only values that are there. A failure isn't one of
 * those choices: it lies on top of whatever `Content` shows, until a retry clears `hasError`.
 */
import { useEffect } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../core/PageContext";
import { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import type { Conversation } from "../../model/conversations";
import type { Person } from "../../model/members";
import { AboveKeyboard } from "../../platform/AboveKeyboard";
import { CoveredView } from "../../platform/CoveredView";
import { dismissKeyboard } from "../../platform/keyboard";
import { OUT_OF_REACH } from "../../platform/outOfReach";
import { ListErrorView, NavigationHeader, NeutralButton } from "../../ui/kit";
import { PageSpinner } from "../../ui/kit/PageSpinner";
import DefaultStyle from "../../ui/theme";
import { CornerMenu } from "../common/CornerMenu";
import { TimeoutWarningView } from "../common/TimeoutWarningView";
import { ConversationBar } from "./bar/ConversationBar";
import { ConversationBody } from "./ConversationBody";
import { ConversationHeader, LoadingHeader } from "./ConversationHeader";
import { ConversationPresenter } from "./ConversationPresenter";
import { chooseBar, chooseBody } from "./chooseBody";
import { moreOptions } from "./moreOptions";

const { color, font, spacing } = DefaultStyle;
const SPINNER_HEIGHT = 80;

/**
 * The state may lack the conversation and the other member. `Content` checks both first, so
 * nothing below here has to deal with null.
 */
interface OpenProps {
  readonly presenter: ConversationPresenter;
  readonly conversation: Conversation;
  readonly otherUser: Person;
}

/** An open conversation: the messages, or the notice that takes their place, with the bar below. */
function OpenConversation({ presenter, conversation, otherUser }: OpenProps) {
  const { user, showMoreOptions } = presenter.state;
  // Worked out once and given to the body and to `chooseBar`, so that the bar fits what stands
  // above it.
  const body = chooseBody(conversation, user);
  // The menu comes after the covered view and outside it, so it is drawn over the header and the
  // messages alike.
  return (
    <View style={styles.page}>
      <CoveredView style={styles.page}>
        <ConversationHeader
          {...{ presenter, otherUser }}
          isFavorite={conversation.isFavorite === true}
        />
        <AboveKeyboard>
          <ConversationBody {...{ presenter, conversation, otherUser, body }} />
          <ConversationBar
            {...{ presenter, conversation, otherUser }}
            bar={chooseBar(conversation, body)}
          />
        </AboveKeyboard>
      </CoveredView>
      {showMoreOptions && (
        <CornerMenu
          entries={moreOptions(conversation, presenter.onPressMoreOption)}
          isDimming
          onClosed={presenter.closeMoreOptions}
        />
      )}
    </View>
  );
}

/**
 * Offers two ways out: the header goes back to where the member came from, while the button leads
 * to the inbox wherever that was.
 */
function NotFound() {
  const { goBack, navigate } = useNavigation();
  const { get } = Translation;
  return (
    <View style={styles.page}>
      <NavigationHeader label={get("messages.title_notfound_text")} onPressBack={goBack} />
      <View style={styles.middle}>
        <Text style={styles.text}>{get("messages.notfound_text")}</Text>
        <NeutralButton
          text={get("messages.notfound_button")}
          onPress={() => navigate(Path.PATH_INBOX)}
        />
      </View>
    </View>
  );
}

/**
 * Fills the whole page over the content, and so needs a header of its own to lead back. Its retry
 * resets `hasError` first, which removes this view while the loading goes on.
 */
function Failed({ onRetry }: { readonly onRetry: () => void }) {
  const { goBack } = useNavigation();
  // The failure covers the field that the member may be typing in.
  useEffect(dismissKeyboard, []);
  const title = Translation.get("shared.error_listview_image_text");
  return (
    <View style={[StyleSheet.absoluteFill, styles.cover]}>
      <NavigationHeader label={title} onPressBack={goBack} />
      <ListErrorView onPress={onRetry} />
    </View>
  );
}

type Given = PageProps<typeof Path.PATH_CONVERSATION>;

/**
 * The conversation, or what the member sees instead while it loads, is missing or closed to them.
 */
function Content({ presenter, given }: { presenter: ConversationPresenter; given: Given }) {
  // The order of the checks below matters, as several can hold at once: a conversation that isn't
  // found may also never have loaded.
  const { conversation, user, settings, timeout, conversationNotFound } = presenter.state;
  const otherUser = conversation?.otherUser;

  // Has to come before the check for missing values. A conversation that is refused on the first
  // read stays null, and the member would look at the spinner for good.
  if (conversationNotFound) {
    return <NotFound />;
  }
  // Compares `timeout` with null because false is an answer, too: null means not yet known and
  // keeps the spinner, false means that the member may go on.
  if (!conversation || !otherUser || !user || !settings || timeout === null) {
    return (
      <View style={styles.page}>
        <LoadingHeader otherUser={given.otherUser} />
        <View style={styles.middle}>
          <PageSpinner style={styles.spinner} />
        </View>
      </View>
    );
  }
  // The help desk stays open to a member with a time-out, since the warning itself offers a button
  // to contact it.
  if (timeout && !otherUser.isHelpdesk) {
    return (
      <TimeoutWarningView
        type={timeout.type ?? ""}
        hoursBlocked={timeout.hoursblocked}
        fromChat
        onPressHelpdesk={presenter.onPressContactHelpdesk}
        onPressQuit={given.navigation.goBack}
      />
    );
  }
  return <OpenConversation {...{ presenter, conversation, otherUser }} />;
}

/** The conversation with another member, or with the help desk. */
export function ConversationScreen(given: Given) {
  // The presenter is made from the props of the page, and the content and the retry both use this
  // one. A second presenter would have a state of its own, and a retry there wouldn't clear the
  // failure shown here.
  const presenter = usePresenter(() => new ConversationPresenter(given));
  const { hasError } = presenter.state;
  return (
    <View style={styles.page}>
      {/* The messages stay there below a failure: a member who was reading older ones would lose
          their place. */}
      <View {...(hasError && OUT_OF_REACH)} style={styles.page}>
        <Content {...{ presenter, given }} />
      </View>
      {hasError && <Failed onRetry={presenter.reload} />}
    </View>
  );
}

/**
 * `cover` needs its opaque background, as the content goes on being drawn beneath the failure and
 * would show through.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  cover: { backgroundColor: color.white },
  middle: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x3,
    paddingHorizontal: spacing.x3,
  },
  spinner: { height: SPINNER_HEIGHT },
  text: { ...font.subheading, color: color.body, textAlign: "center" },
});
