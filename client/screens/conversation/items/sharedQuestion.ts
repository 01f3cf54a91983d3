import { QaQuestion } from "../../../model/questions";

interface Data {
  readonly [field: string]: unknown;
}

/** Older messages give the answers one by one; only the first two are always there. */
function answersIn({ answer1, answer2, answer3, answer4 }: Data): Data {
  return {
    1: answer1,
    2: answer2,
    ...(answer3 ? { 3: answer3 } : null),
    ...(answer4 ? { 4: answer4 } : null),
  };
}

function categoryIn({ category, categories }: Data): unknown {
  return category || (Array.isArray(categories) ? categories[0] : "LIFESTYLE");
}

/** Reads the question that came with a message. Throws if there is none. */
export function sharedQuestion(data: Data | null): QaQuestion {
  const question = QaQuestion.fromJson(
    data && {
      ...data,
      category: categoryIn(data),
      answers: data.answers ?? answersIn(data),
      isPrivate: "isPrivate" in data ? data.isPrivate : data.private,
      requestUsers: data.requestUsers ?? [],
    },
  );
  if (!question?.accepted) {
    throw new Error(`The message has no ${question ? "accepted answers" : "question"}`);
  }
  return question;
}
