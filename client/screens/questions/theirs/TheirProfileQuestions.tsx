/*
 * Builds the page that sets the member's answers beside another member's. The presenter supplies
 * the other member, the kind of deck, the answers and the state of comments; the own user and the
 * settings come from stores. The head stays away until all of these are loaded, and a failure of
 * any of them, the comments aside, marks the page as failed.
 */
import { useCallback } from "react";
import { View } from "react-native";
import { ownUserSlice, settingsSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import type { QaQuestion } from "../../../model/questions";
import { TheirAnsweredQuestionCard } from "../cards/TheirAnsweredQuestionCard";
import { idOf } from "../QuestionList";
import { QuestionsPage } from "../QuestionsPage";
import { TheirHead } from "./TheirHead";
import { TheirQuestionsPresenter } from "./TheirQuestionsPresenter";

/** The page on which the member compares their answers with another one's. */
export function TheirProfileQuestions(props: PageProps<typeof Path.PATH_THEIRPROFILE_QA>) {
  const page = usePresenter(() => new TheirQuestionsPresenter(props));
  // The values are taken out under names of their own, and the rest keeps error and retry for each
  // store. A retry then asks again just for the value that is missing.
  const { value: me, ...ownUser } = useStored(ownUserSlice);
  const { value: settings, ...stored } = useStored(settingsSlice);
  const areAnswersMissing = useStateOf(page.answers).hasFailed;
  const isDeckMissing = useStateOf(page.deck).hasFailed;
  const { other, hasOtherFailed, kind } = page.state;
  // Read from the list itself; the useStateOf(page.answers) above brings the renders that keep it
  // current.
  const counts = page.answers.newest;
  const { sentFor } = useStateOf(page.comments);
  // sentFor belongs to the dependencies: the rows must be drawn again when a comment sets off or
  // has arrived. Until both members are known, a row is an empty view.
  const renderRow = useCallback(
    (question: QaQuestion) =>
      me && other ? (
        <TheirAnsweredQuestionCard
          me={me}
          other={other}
          answer={question}
          isCommentOnWay={sentFor === idOf(question)}
          onAnswerPress={page.answerBelow}
          onCommentPress={page.comment}
        />
      ) : (
        <View />
      ),
    [page, me, other, sentFor],
  );
  return (
    <QuestionsPage
      onBackPress={props.navigation.goBack}
      above={
        me && other && settings && kind && counts && page.deck.newest ? (
          <TheirHead
            page={page}
            me={me}
            other={other}
            settings={settings}
            kind={kind}
            counts={counts}
          />
        ) : null
      }
      hasFailed={
        hasOtherFailed ||
        areAnswersMissing ||
        isDeckMissing ||
        Boolean(ownUser.error) ||
        Boolean(stored.error)
      }
      onRetry={() => Promise.all([page.load(), me ?? ownUser.retry(), settings ?? stored.retry()])}
      list={page.answers}
      renderRow={renderRow}
    />
  );
}
