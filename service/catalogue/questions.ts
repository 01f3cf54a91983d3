/**
 * Turns a pool of questions, grouped by category, into one flat list with ids and a turn for each.
 * The place of a category in this list and the place of a question within its category together
 * make up the id, so reordering either gives existing questions other ids. The finished list is
 * sorted by id, while `turn` holds the different order in which members are asked.
 */
export const questionCategories = ["SEX", "DATING", "LIFESTYLE", "ETHICS", "RELIGION"] as const;
export type QuestionCategory = (typeof questionCategories)[number];

export interface Question {
  id: number;
  category: QuestionCategory;
  text: string;
  /** Numbered from 1. */
  answers: string[];
  /**
   * True only for questions that use the shared `yesNo` array; "Yes", "Maybe", "No" does not
   * count.
   */
  isYesNo: boolean;
  /** Members are asked in this order. */
  turn: number;
}

/**
 * Recognised by identity, not by content: a question with its own freshly written ["Yes", "No"]
 * would not count as a yes-or-no question.
 */
const yesNo = ["Yes", "No"];

/**
 * Each category holds eight questions, and `turnOf` relies on equal lengths. With a ninth
 * question, LIFESTYLE would reach turn 32, which the first of SEX already has.
 */
const pool: Record<QuestionCategory, [string, string[]][]> = {
  SEX: [
    ["How important is physical closeness to you?", ["Very", "Somewhat", "A little", "Not at all"]],
    ["Is a kiss on the first date fine with you?", yesNo],
    ["Do you like to hold hands in public?", yesNo],
    ["Who should make the first move?", ["Me", "The other", "Whoever feels like it"]],
    ["Can you talk openly about what you like?", ["Always", "With time", "I find it hard"]],
    ["Would you wait until you know each other well?", yesNo],
    ["How often do you need an evening to yourself?", ["Often", "Sometimes", "Hardly ever"]],
    ["Do you believe in attraction at first sight?", yesNo],
  ],
  DATING: [
    ["What is a good first date?", ["Coffee", "Dinner", "A walk", "Something active"]],
    ["Who pays on a first date?", ["We share", "Whoever asked", "I do", "We take turns"]],
    [
      "Would you date someone who lives an hour away, works every other weekend and has a cat, two children and a mother next door who all want to be asked first?",
      yesNo,
    ],
    ["How soon do you write back?", ["At once", "The same day", "When I have time"]],
    ["Are you still friends with someone you dated?", yesNo],
    ["What matters most in a partner?", ["Humour", "Honesty", "Ambition", "Calm"]],
    ["Would you move for love?", ["Yes", "Maybe", "No"]],
    ["Do you like surprises?", yesNo],
  ],
  LIFESTYLE: [
    ["Are you a morning person?", yesNo],
    [
      "What does your ideal weekend look like?",
      ["Outdoors", "At home", "With friends", "On the road"],
    ],
    ["How tidy is your home?", ["Spotless", "Tidy enough", "Creative"]],
    ["Do you cook most evenings?", yesNo],
    ["Could you live without a car?", yesNo],
    ["How do you feel about pets?", ["Have one", "Want one", "Other people's", "No thanks"]],
    ["Do you smoke?", yesNo],
    ["How much do you work?", ["Too much", "Just right", "As little as I can"]],
  ],
  ETHICS: [
    ["Would you hand in a found wallet?", yesNo],
    ["Is a white lie all right?", ["Often", "Sometimes", "Never"]],
    ["Do you give to charity?", ["Regularly", "Now and then", "No"]],
    ["Do you eat meat?", ["Yes", "Sometimes", "No"]],
    ["Would you tell a friend an uncomfortable truth?", yesNo],
    ["Do you vote?", ["Always", "Usually", "No"]],
    ["Do you buy second-hand?", yesNo],
    [
      "Should people work less and earn less, so that more time is left for friends, family and whatever they love to do?",
      [
        "Yes, and I do so already: a long walk is worth more than a new sofa",
        "Not sure",
        "No, as long as so many have to count every coin at the end of the month",
      ],
    ],
  ],
  RELIGION: [
    ["Do you believe in something greater?", ["Yes", "Not sure", "No"]],
    ["Does your partner need to share your belief?", yesNo],
    ["Do you celebrate religious holidays?", ["All of them", "For the food", "No"]],
    ["Do you pray or meditate?", ["Daily", "Sometimes", "Never"]],
    ["Would you marry in a place of worship?", ["Yes", "Maybe", "No"]],
    ["Do you read your horoscope?", yesNo],
    ["Should children grow up with a religion?", ["Yes", "They decide", "No"]],
    ["Do you believe in fate?", yesNo],
  ],
};

/**
 * The order of asking, which differs from `questionCategories`. SEX is left out, and that absence
 * is what sends it to the end: the others take turns 0 to 31, it takes 32 to 39.
 */
const turns: readonly QuestionCategory[] = ["LIFESTYLE", "DATING", "ETHICS", "RELIGION"];

/**
 * The categories take turns. Only the most private one comes after all others: nobody wants to
 * begin with it.
 */
const turnOf = (category: QuestionCategory, column: number): number =>
  turns.includes(category)
    ? column * turns.length + turns.indexOf(category)
    : pool[category].length * turns.length + column;

const FIRST_QUESTION_ID = 501;

/**
 * Ids run across the categories: the second LIFESTYLE question has column 1 and row 2, so 501 + 1
 * * 5 + 2 = 508. Its turn is 1 * 4 + 0 = 4. A sixth category would change the factor 5 and with it
 * most ids.
 */
export const questions: Question[] = questionCategories.flatMap((category, row) =>
  pool[category].map(([text, answers], column) => ({
    id: FIRST_QUESTION_ID + column * questionCategories.length + row,
    category,
    text,
    answers,
    isYesNo: answers === yesNo,
    turn: turnOf(category, column),
  })),
);
// `flatMap` delivers category by category, so 501, 506, 511; sorting in place brings the ids into
// sequence.
questions.sort((a, b) => a.id - b.id);
