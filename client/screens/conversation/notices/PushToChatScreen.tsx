/*
 * Draws the invitation to write a first message to another member. Below the avatar and a positive
 * match score it shows either the server's icebreaker or, without a usable one, a suggestion built
 * from the name and location. When pushToChat is set, a refusal goes into the container's footer,
 * and useOneChoice keeps it from being pressed again while it is being handled.
 */
import { StyleSheet, Text } from "react-native";
import { escapeValues } from "../../../core/texts/markup";
import { Translation } from "../../../core/texts/Translation";
import type { ConversationIcebreaker } from "../../../model/conversations";
import type { Person, User } from "../../../model/members";
import { MatchScoreButton, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { useOneChoice } from "../../common/useOneChoice";
import { NoticeAvatar, type NoticeProps } from "./NoticeAvatar";
import { NotificationScreenContainer } from "./NotificationScreenContainer";
import { NotificationScreenStyles as look } from "./NotificationScreenStyles";

const { color, font, spacing } = DefaultStyle;

interface Props extends NoticeProps {
  /** The signed-in member. */
  readonly user: User | null;
  /** The other member waits for an answer: a button to say no is there, too. */
  readonly pushToChat: boolean;
  readonly icebreaker: ConversationIcebreaker | null;
  readonly onPressNotInterested: () => Promise<void>;
}

/** The server's idea of what the two could talk about. */
const Icebreaker = ({ idea: { header, subheader } }: { idea: ConversationIcebreaker }) => (
  <>
    <Translation process={header} style={{ default: look.title, b: font.titleMedium }} />
    <Translation process={subheader} style={{ default: look.description, b: font.bodyMedium }} />
  </>
);

/**
 * Stands in for a missing icebreaker. The second line needs a place name, so it is left out when
 * the location is missing or its name is empty.
 */
function Suggestion({ toUser }: { readonly toUser: Person }) {
  const { get } = Translation;
  const { firstName } = toUser;
  const location = toUser.location?.name;
  return (
    <>
      <Text accessibilityRole="header" style={look.title}>
        {get("messages.notificationscreen_feels_like_chatting_title", { toUser, firstName })}
      </Text>
      {!!location && (
        <Text style={look.description}>
          {get("messages.notificationscreen_feels_like_chatting_description", {
            toUser,
            firstName,
            location,
          })}
        </Text>
      )}
    </>
  );
}

/** Suggests to write the first message. */
export function PushToChatScreen(props: Props) {
  const { user, toUser, onPressAvatar, pushToChat, icebreaker, onPressNotInterested } = props;
  const { isBusy, once } = useOneChoice();
  const { firstName, matchscore } = toUser;
  // A signed-in member who isn't known yet counts as gender UNKNOWN, so the translation still gets
  // a value.
  const values = { toUser, firstName, gender: user?.gender ?? "UNKNOWN" };
  // The refusal's text is processed as markup, so its values are escaped first: a member called
  // "<b>Tom" keeps those characters in the name instead of turning the text bold. Suggestion needs
  // no escaping, as it puts its texts into a plain Text.
  const refusal = pushToChat && (
    <TouchableOpacity
      aria-disabled={isBusy}
      onPress={isBusy ? undefined : once(onPressNotInterested)}
      style={styles.refusal}
    >
      <Translation
        get="messages.not_interested"
        assigns={escapeValues(values)}
        style={{ default: [styles.question, isBusy && styles.busy], b: styles.link }}
      />
    </TouchableOpacity>
  );
  // The subheader decides: an icebreaker with only a header still leads to Suggestion.
  // Number(matchscore) > 0 gives a real boolean, so a score of null, undefined or 0 draws nothing,
  // whereas a bare 0 would be rendered as text.
  return (
    <NotificationScreenContainer footer={refusal}>
      <NoticeAvatar toUser={toUser} onPressAvatar={onPressAvatar} />
      {Number(matchscore) > 0 && <MatchScoreButton score={matchscore} buttonStyle={styles.score} />}
      {icebreaker?.subheader ? <Icebreaker idea={icebreaker} /> : <Suggestion toUser={toUser} />}
    </NotificationScreenContainer>
  );
}

/**
 * The negative margin moves the score up over the lower edge of the avatar.
 */
const styles = StyleSheet.create({
  score: { alignSelf: "center", marginTop: -20 },
  refusal: {
    alignSelf: "center",
    maxWidth: "100%",
    paddingHorizontal: spacing.x3,
    paddingVertical: spacing.x1_5,
  },
  question: { ...font.body, color: color.gray, textAlign: "center" },
  busy: { color: color.lightGrey, opacity: 0.38 },
  link: { ...font.bodyMedium, color: color.brand },
});
