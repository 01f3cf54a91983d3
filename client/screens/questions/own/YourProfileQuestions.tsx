/*
 * Puts the member's page of questions together: their matches and the deck above, their given
 * answers as the list below. One presenter holds both decks and the list, while the member and the
 * settings come from stores. The upper part shows once the match, the open questions, the answers
 * and both stored values are there. A failure of one of these marks the page as failed, and a
 * retry asks again for what is missing.
 */
import { useCallback } from "react";
import { View } from "react-native";
import { ownUserSlice, settingsSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import type { QaQuestion } from "../../../model/questions";
import { QuestionText } from "../cards/QuestionText";
import { YourAnsweredQuestionCard } from "../cards/YourAnsweredQuestionCard";
import { filtersFrom, QuestionFilter } from "../QuestionFilter";
import { QuestionsPage } from "../QuestionsPage";
import { YourDeck } from "./YourDeck";
import { YourMatches } from "./YourMatches";
import { YourQuestionsPresenter } from "./YourQuestionsPresenter";

/** The page on which members answer questions, and look through their answers. */
export function YourProfileQuestions(props: PageProps<typeof Path.PATH_MYPROFILE_QA>) {
  const page = usePresenter(() => new YourQuestionsPresenter(props));
  const me = useStored(ownUserSlice);
  const settings = useStored(settingsSlice);
  const isDeckMissing = useStateOf(page.open).hasFailed;
  const areAnswersMissing = useStateOf(page.answers).hasFailed;
  const { match, hasMatchFailed, filter } = page.state;
  // Depends on the presenter alone, so the function stays the same from one render to the next and
  // the list gets no new renderRow without need.
  const renderRow = useCallback(
    (question: QaQuestion) => (
      <YourAnsweredQuestionCard answer={question} onEditPress={page.edit} />
    ),
    [page],
  );
  // The server's total, which can be higher than the number of rows loaded so far. With 0, both
  // the count and the filter of the answers are left out.
  const count = page.answers.newest?.totalCount ?? 0;
  // The requests are not waited for, nor does their failure fail the page: YourDeck holds its
  // cards back until it knows about them.
  const isReady = page.open.newest !== null && page.answers.newest !== null;
  return (
    <QuestionsPage
      onBackPress={props.navigation.goBack}
      above={
        isReady && match && me.value && settings.value ? (
          <View>
            <YourMatches page={page} me={me.value} match={match} />
            <YourDeck page={page} settings={settings.value} />
            {count > 0 && (
              <>
                <QuestionText
                  look="count"
                  get="questions.with_questions_answered_total"
                  values={{ count }}
                />
                <QuestionFilter
                  filters={filtersFrom(settings.value.qaFilters?.forMe ?? null)}
                  selected={filter}
                  onSelect={page.selectFilter}
                />
              </>
            )}
          </View>
        ) : null
      }
      hasFailed={
        hasMatchFailed ||
        isDeckMissing ||
        areAnswersMissing ||
        Boolean(me.error) ||
        Boolean(settings.error)
      }
      onRetry={() =>
        Promise.all([page.load(), me.value ?? me.retry(), settings.value ?? settings.retry()])
      }
      list={page.answers}
      renderRow={renderRow}
    />
  );
}
