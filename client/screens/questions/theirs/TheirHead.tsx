/*
 * Renders the part above another member's answers: the match, a title and text, a deck of cards,
 * and the count with its filter. introOf() chooses the texts and whether there is a deck at all,
 * while kind decides if its cards are for asking the other member or for answering. Presses go to
 * the presenter, which also holds the decks and the chosen filter.
 */
import { StyleSheet, View } from "react-native";
import { useStateOf } from "../../../core/usePresenter";
import type { Settings } from "../../../model/memberSettings";
import type { Person, User } from "../../../model/members";
import type { QaQuestionsForUserWithFilter } from "../../../model/questions";
import DefaultStyle from "../../../ui/theme";
import { AskCards } from "../cards/AskCards";
import { QuestionCards } from "../cards/QuestionCards";
import { QuestionText } from "../cards/QuestionText";
import { TheirTop } from "../cards/TheirTop";
import { useCards } from "../QuestionDeck";
import { filtersFrom, QuestionFilter } from "../QuestionFilter";
import { type DeckKind, introOf } from "./introOf";
import type { TheirQuestionsPresenter } from "./TheirQuestionsPresenter";

const { spacing } = DefaultStyle;

interface Props {
  readonly page: TheirQuestionsPresenter;
  readonly me: User;
  readonly other: Person;
  readonly settings: Settings;
  readonly kind: DeckKind;
  readonly counts: QaQuestionsForUserWithFilter;
}

/**
 * All that stands above the answers: how well the two match, the deck of questions, and how much
 * both have answered.
 */
export function TheirHead({ page, me, other, settings, kind, counts }: Props) {
  const { deck, toAsk } = page;
  const cards = useCards(deck);
  // Called for its effect alone: the component must render again when toAsk changes, because its
  // newest reply is read directly below.
  useStateOf(toAsk);
  // While the cards are unknown, cards?.length is undefined and isEmpty is false, so a deck that
  // is still loading is not announced as empty.
  const { title, text, values, hasDeck } = introOf({
    kind,
    counts,
    asking: toAsk.newest,
    isEmpty: cards?.length === 0,
    me,
    other,
  });
  // The score that came with the answers goes before the one in the other member's data, even when
  // it is 0, since ?? gives way to null and undefined alone. A totalCount of 0 or null hides both
  // the count and the filter.
  const { totalCount, mutualCount, matchScore } = counts;
  return (
    <View>
      <View style={styles.top}>
        <TheirTop percentage={matchScore ?? other.matchscore} />
        {title && <QuestionText look="title" get={title} values={values} />}
        {text && <QuestionText get={text} values={values} />}
      </View>
      {hasDeck &&
        (kind === "ask" ? (
          <AskCards questions={cards} onAskQuestion={page.ask} onSkipPress={page.skipToAsk} />
        ) : (
          <QuestionCards questions={cards} onAnswerPress={page.answer} onSkipPress={page.skip} />
        ))}
      {!!totalCount && (
        <>
          <QuestionText
            look="count"
            get="questions.you_answered_x_questions_of_his"
            values={{
              yourCount: mutualCount ?? 0,
              theirCount: totalCount,
              other,
              myGender: me.gender,
            }}
          />
          <QuestionFilter
            filters={filtersFrom(settings.qaFilters?.forTheir ?? null)}
            selected={page.state.filter}
            onSelect={page.selectFilter}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ top: { padding: spacing.x2 } });
