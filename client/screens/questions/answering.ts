import { QaController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { QaQuestionImportance } from "../../core/QaQuestionImportance";
import type { QaQuestion } from "../../model/questions";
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

/** Has the member answer on a page of its own. Never ends when they leave it without an answer. */
export const answerOnPage = (navigation: Navigation, questionId: number): Promise<QaQuestion> =>
  new Promise((onResult) => navigation.navigate(Path.PATH_QA_ANSWER, { questionId, onResult }));
