import { QaController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { QaQuestionImportance } from "../../core/QaQuestionImportance";
import type { GivenAnswer, QaQuestion } from "../../model/questions";
import { check } from "../common/check";
import { idOf } from "./QuestionList";

/** Throws also when the server refuses without an error. */
export async function taken(call: Promise<{ readonly success: boolean | null } | null>) {
  check((await call)?.success === true);
}

/**
 * Answers a question by one press on its card. The same answer is then expected of others: a member
 * who says yes wants to hear a yes.
 */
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

/** Opens the page on which the member answers a question, or changes their answer. */
export const openQuestion = (navigation: Navigation, questionId: number): void =>
  navigation.navigate(Path.PATH_QA_ANSWER, { questionId });

/** Calls `take` for each answer that the member gives, on whatever page. Returns what ends that. */
export const onAnswer = (take: (given: GivenAnswer) => void): (() => void) =>
  EventHandler.addListener("QUESTION_ANSWERED", (given) => {
    if (given) {
      take(given);
    }
  });
