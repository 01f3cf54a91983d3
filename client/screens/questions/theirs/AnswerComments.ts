/*
 * Leads a member from the press on an answer to a sent comment. write() asks the server whether
 * commenting is allowed, ask() shows the dialog with a text left over from before, and send()
 * checks the text and passes it on. While a comment is being sent, the state names its question so
 * that the page can show it. Texts are kept for each pair of member and question.
 */
import { UnsentText } from "../../../api/cache/UnsentText";
import { DialogFactory, QaController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { NewestWish } from "../../../core/NewestWish";
import { Presenter } from "../../../core/Presenter";
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import type { QaQuestion } from "../../../model/questions";
import { tell } from "../../common/tell";
import { tellFailure } from "../../common/tellFailure";
import { writeInDialog } from "../../common/writeInDialog";
import { haveArrivedAfterAll, writeOnce } from "../../common/writeOnce";
import { idOf } from "../QuestionList";

const LONGEST = 500;

interface State {
  /** The question whose comment is on its way. */
  readonly sentFor: number | null;
}

/** Lets the member comment on another one's answers. */
export class AnswerComments extends Presenter<State> {
  private readonly pressed = new NewestWish<QaQuestion>();

  constructor(private readonly navigation: Navigation) {
    super({ sentFor: null });
  }

  write(other: Person, question: QaQuestion): Promise<void> {
    // If another question is pressed while the permission is still being asked for, the earlier
    // press is no longer the newest and opens no dialog.
    return this.pressed.follow(question, async (isNewest) => {
      try {
        const mayComment = await this.whileHere(QaController.canComment(other.userid ?? 0));
        if (mayComment === true && isNewest()) {
          await this.ask(other, question);
        }
      } catch (error) {
        console.error("Could not comment on an answer", error);
        tellFailure(error);
      }
    });
  }

  /**
   * Asks for the comment, and settles when it is sent or given up. A text that can't be sent stands
   * in the dialog again.
   */
  private async ask(other: Person, question: QaQuestion): Promise<void> {
    const userId = other.userid ?? 0;
    const questionId = idOf(question);
    const unsent = new UnsentText(`answerComment_${userId}_${questionId}`);
    // An earlier attempt may have reached the server although its reply was lost. This has to be
    // known before the dialog is created, or it would offer a text again that has already arrived.
    if (await this.whileHere(haveArrivedAfterAll({ userId, questionId, text: unsent.text }))) {
      unsent.text = "";
    }
    const dialog = DialogFactory.createCommentOnQuestionInputDialog(other, unsent.text);
    await this.untilInFront(this.navigation);
    const isSent = await writeInDialog({
      dialog,
      unsent,
      // Null means sent; a string is the message with which the dialog comes back.
      send: async (text) =>
        (await this.send(userId, questionId, text))
          ? null
          : Translation.get("questions.your_comment_sending_failed"),
      page: this.navigation,
      untilInFront: () => this.untilInFront(this.navigation),
    });
    if (isSent) {
      tell("questions.your_comment_has_been_sent");
    }
  }

  private async send(userId: number, questionId: number, text: string): Promise<boolean> {
    // Blank texts and those over the limit fail without a request: 500 characters pass, 501 don't.
    // Spaces at the ends count towards the length.
    if (text.trim() === "" || text.length > LONGEST) {
      return false;
    }
    this.change({ sentFor: questionId });
    try {
      // Member, question and text identify the comment, the same three that haveArrivedAfterAll()
      // is asked about.
      return await writeOnce({ userId, questionId, text }, async () => {
        const answer = await QaController.commentOnQuestion(userId, questionId, text);
        return answer?.success === true;
      });
    } catch (error) {
      console.error("Could not send a comment on an answer", error);
      return false;
    } finally {
      // Also runs after a failure, or the row would go on showing a comment on its way.
      this.change({ sentFor: null });
    }
  }
}
