/*
 * Holds the question and the form of the answer page, and saves the form. Loading builds the form
 * from the question and lays a kept explanation over it. Each change replaces the form in the
 * state; changes to the explanation or the switch also go through `write`, which keeps them
 * between visits. A successful save forgets the kept text and closes the page, while a failed one
 * leaves both form and text.
 */
import { UnsentTexts } from "../../../api/cache/UnsentTexts";
import { QaController } from "../../../controllers";
import type { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import { record } from "../../../model/BaseModel";
import type { QaQuestion } from "../../../model/questions";
import { check } from "../../common/check";
import { tellFailure } from "../../common/tellFailure";
import { type AnswerForm, formOf, isComplete, toggleAccepted, toggleAll } from "./AnswerForm";

interface State {
  /** Null until it is loaded, together with the form. */
  readonly question: QaQuestion | null;
  /**
   * Empty until the question is there; it is never null, so the methods can read it at any time.
   */
  readonly form: AnswerForm;
  /**
   * Concerns only the loading of the question. A save that fails is told to the member without
   * changing this.
   */
  readonly hasFailed: boolean;
  /** Stays true once the answer is saved: a press on the closing page would send it again. */
  readonly isSaving: boolean;
}

const EMPTY: AnswerForm = {
  answer: null,
  accepted: [],
  importance: null,
  explanation: "",
  isPrivate: false,
};

/**
 * A half-written explanation. It keeps the switch, too: a text that was meant to be private must
 * not come back as one for everybody.
 */
class BegunExplanation extends record("BegunExplanation", () => ({
  explanation: String,
  isPrivate: Boolean,
})) {}

/** Answers a question, or changes an earlier answer. */
export class AnswerQuestionPresenter extends Presenter<State> {
  /** A half-written explanation is there again when the member comes back to the question. */
  private readonly texts = new UnsentTexts();
  /**
   * The key of the kept text. It contains the question's number, so each question has its own.
   */
  private readonly name: string;

  constructor(private readonly given: PageProps<typeof Path.PATH_QA_ANSWER>) {
    super({ question: null, form: EMPTY, hasFailed: false, isSaving: false });
    this.name = `answer_${given.questionId}`;
  }

  protected override onStart(): void {
    this.load();
    this.onEachShowing(this.given.navigation, () => {
      if (this.state.hasFailed) {
        this.load();
      }
    });
  }

  /**
   * Used for the first load and for every retry. The failure is cleared first, so that the page
   * shows that it is loading again.
   */
  readonly load = async (): Promise<void> => {
    this.change({ hasFailed: false });
    try {
      const question = (await QaController.getQuestionForMe(this.given.questionId))?.question;
      if (!question) {
        throw new Error("There is no such question");
      }
      // What the member wrote last goes before what the server knows, for the text and the switch
      // alike. The other fields come from the question.
      const { explanation, isPrivate } = this.begun ?? {};
      const form = formOf(question);
      this.change({
        question,
        form: {
          ...form,
          explanation: explanation ?? form.explanation,
          isPrivate: isPrivate ?? form.isPrivate,
        },
      });
    } catch (error) {
      console.error("Could not load a question", error);
      this.change({ hasFailed: true });
    }
  };

  readonly choose = (answer: number): void => this.fill({ answer });

  readonly toggle = (number: number): void => {
    const { question, form } = this.state;
    if (question) {
      this.fill(toggleAccepted(question, form, number));
    }
  };

  readonly toggleAll = (): void => {
    const { question, form } = this.state;
    if (question) {
      this.fill(toggleAll(question, form));
    }
  };

  /**
   * Takes the importance as it is given. A later change to the accepted answers may replace it:
   * once all are accepted, it becomes `IRRELEVANT`.
   */
  readonly weigh = (importance: number): void => this.fill({ importance });

  readonly explain = (explanation: string): void => this.write({ explanation });

  readonly setPrivate = (isPrivate: boolean): void => this.write({ isPrivate });

  readonly submit = this.action("save an answer", async () => {
    const { question, form, isSaving } = this.state;
    if (!question || !isComplete(form) || isSaving) {
      return;
    }
    this.change({ isSaving: true });
    // Taken before the call, so that the text compared afterwards is the one that was sent, even
    // if the member has written on meanwhile.
    const { answer, accepted, importance, explanation, isPrivate } = form;
    try {
      const result = await QaController.answerQuestionAndGetNext({
        questionid: this.given.questionId,
        answer: answer ?? 0,
        accepted: [...accepted],
        importance: importance ?? 0,
        explanation,
        isPrivate,
      });
      check(result?.success === true);
    } catch (error) {
      // The form stays as it is, so that the member can press once more.
      this.change({ isSaving: false });
      tellFailure(error);
      // Leaves the action here, so that the kept text isn't forgotten and the page doesn't close.
      throw error;
    }
    // Forgets the kept text only if it is the one just saved; a text changed during the call
    // stays. This comes before the wait below, so it doesn't depend on whether the page is still
    // open.
    if (this.begun?.explanation === explanation) {
      this.begun = null;
    }
    await this.stillHere();
    this.given.navigation.goBack();
  });

  private get begun(): BegunExplanation | null {
    return this.texts.getRecord(this.name, BegunExplanation);
  }

  private set begun(begun: BegunExplanation | null) {
    this.texts.setRecord(this.name, BegunExplanation, begun);
  }

  /**
   * Fills the form first, because the comparison reads the new text from the state. A text equal
   * to the saved one leaves nothing to keep, so typing a word and deleting it again removes the
   * record. The switch is kept only along with a changed text.
   */
  private write(part: Partial<Pick<AnswerForm, "explanation" | "isPrivate">>): void {
    this.fill(part);
    const { question, form } = this.state;
    const { explanation, isPrivate } = form;
    const isChanged = explanation !== (question?.explanation ?? "");
    this.begun = isChanged
      ? Object.assign(new BegunExplanation(), { explanation, isPrivate })
      : null;
  }

  /**
   * Makes a new form each time and leaves the old one untouched; fields that aren't in `part` keep
   * their values.
   */
  private fill(part: Partial<AnswerForm>): void {
    this.change({ form: { ...this.state.form, ...part } });
  }
}
