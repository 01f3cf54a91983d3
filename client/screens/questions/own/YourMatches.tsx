/*
 * Shows the member's own match score together with one text that fits their situation. The decks
 * and the loaded match decide that text: waiting requests come first, then possible matches, then
 * a general text. It loads nothing and keeps no state, and presses on the top go straight to the
 * presenter.
 */
import { StyleSheet, View } from "react-native";
import { useStateOf } from "../../../core/usePresenter";
import type { User } from "../../../model/members";
import type { QaHighestMatchPossible } from "../../../model/questions";
import DefaultStyle from "../../../ui/theme";
import { QuestionText } from "../cards/QuestionText";
import { YourTop } from "../cards/YourTop";
import type { YourQuestionsPresenter } from "./YourQuestionsPresenter";

const { spacing } = DefaultStyle;

interface Props {
  readonly page: YourQuestionsPresenter;
  readonly me: User;
  readonly match: QaHighestMatchPossible;
}

/** Tells what the member's answers are good for, and why to go on. */
export function YourMatches({ page, me, match }: Props) {
  const { rows } = useStateOf(page.requests);
  // The result is dropped on purpose: the call makes the component render again when the deck
  // changes, since description() reads page.open.newest directly.
  useStateOf(page.open);
  const { score, highestMatches } = match;
  const description = () => {
    if (rows.length > 0) {
      // The count comes from the server's reply and not from rows.length, which says how many
      // questions are in the deck.
      const count = page.requests.newest?.askToAnswerFromUserCount ?? 0;
      return <QuestionText get="questions.with_requests_description" values={{ count }} />;
    }
    // An empty or missing list of matches falls through to the last text.
    if (highestMatches?.length) {
      // Nothing is left to answer.
      return page.open.newest?.totalCount === 0 ? null : (
        <QuestionText get="questions.empty_description" values={{ me }} />
      );
    }
    return <QuestionText get="questions.with_answered_description" values={{ me }} />;
  };
  return (
    <View style={styles.top}>
      <YourTop
        user={me}
        percentage={score}
        possibleMatches={highestMatches}
        onSeeMorePress={page.seeMore}
        onMatchScorePress={page.openProfile}
      />
      {!score && (
        <QuestionText look="title" get="questions.improve_your_matches_title" values={{ me }} />
      )}
      {description()}
    </View>
  );
}

const styles = StyleSheet.create({
  /**
   * High enough for whatever stands here: the cards below must not move while the member answers.
   */
  top: { minHeight: 252, justifyContent: "center", padding: spacing.x2 },
});
