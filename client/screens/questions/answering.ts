import { QaController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { QaQuestionImportance } from "../../core/QaQuestionImportance";
import type { GivenAnswer, QaQuestion } from "../../model/questions";
import { check } from "../common/check";
import { idOf } from "./QuestionList";

/** Fails also when the server refuses without an error. */
export async function taken(call: Promise<{ readonly success: boolean | null } | null>) {
  check((await call)?.success === true);
}

/** A press on a card answers for both: who says yes wants to hear a yes. */
export const answerAtOnce = (question: QaQuestion, answer: number): Promise<void> =>
  taken(
    QaController.answerQuestionAndGetNext({
      questionid: idOf(question),
      answer,
      accepted: [answer],
      importance: QaQuestionImportance.SOMEWHAT,
      explanation: "",
      isPrivate: false,
    }),
  );

/** The page on which the member answers a question, or changes an answer. */
export const openQuestion = (navigation: Navigation, questionId: number): void =>
  navigation.navigate(Path.PATH_QA_ANSWER, { questionId });

/** Runs for each answer, also for those from other pages. */
export const onAnswer = (take: (given: GivenAnswer) => void): (() => void) =>
  EventHandler.addListener("QUESTION_ANSWERED", (given) => {
    if (given) {
      take(given);
    }
  });
