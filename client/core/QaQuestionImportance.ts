/** How much an answer to a question matters to the member. */
export class QaQuestionImportance {
  static readonly IRRELEVANT = 0;
  static readonly LITTLE = 1;
  static readonly SOMEWHAT = 2;
  static readonly VERY = 3;
  static readonly MANDATORY = 4;
}
