import { PagedList, type Progress } from "../../core/PagedList";
import type { QaQuestion } from "../../model/questions";

export const idOf = ({ questionId }: QaQuestion): number => questionId ?? 0;

interface Source<Answer> {
  /** Completes "Could not load …" in the log. */
  readonly name: string;
  readonly ask: (start: number) => Promise<Answer | null>;
  readonly questionsOf: (answer: Answer) => readonly QaQuestion[] | null;
  /** A page with fewer questions is the last one. */
  readonly pageSize: number;
}

/**
 * A list of questions, with what the server tells beside them, such as how many there are in all.
 */
export class QuestionList<Answer> extends PagedList<QaQuestion> {
  /** The newest answer of the server; null before the first. It changes together with the rows. */
  newest: Answer | null = null;
  private asked = 0;

  constructor({ name, ask, questionsOf, pageSize }: Source<Answer>) {
    super({
      name,
      keyOf: idOf,
      load: async ({ offset }: Progress<QaQuestion>) => {
        const number = ++this.asked;
        const answer = await ask(offset);
        if (!answer) {
          throw new Error(`The server has told nothing of ${name}`);
        }
        if (number === this.asked) {
          this.newest = answer;
        }
        const rows = questionsOf(answer) ?? [];
        return { rows, hasMore: rows.length >= pageSize };
      },
    });
  }
}
