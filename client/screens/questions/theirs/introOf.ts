import type { Person, User } from "../../../model/members";
import type {
  QaQuestionsForUserWithFilter,
  QaQuestionsToAskToUser,
} from "../../../model/questions";

/**
 * What the deck offers for a better match: any question ("any"), questions that the other member
 * has answered ("theirs"), or questions to ask them ("ask").
 */
export type DeckKind = "any" | "theirs" | "ask";

type Counts = Pick<QaQuestionsForUserWithFilter, "totalCount" | "myTotalCount" | "mutualCount">;

/** Compares how many questions only one of the two has answered. */
export function chooseDeck({ totalCount, myTotalCount, mutualCount }: Counts): DeckKind {
  const both = mutualCount ?? 0;
  const onlyTheirs = (totalCount ?? 0) - both;
  const onlyMine = (myTotalCount ?? 0) - both;
  if (onlyTheirs > 0 && onlyMine < onlyTheirs) {
    return "theirs";
  }
  return onlyMine > 0 ? "ask" : "any";
}

interface Situation {
  readonly kind: DeckKind;
  readonly counts: Counts;
  /** Null until it is known whether the member may ask. */
  readonly asking: QaQuestionsToAskToUser | null;
  /** Whether nothing is left in the deck. */
  readonly isEmpty: boolean;
  readonly me: User;
  readonly other: Person;
}

interface Intro {
  readonly hasDeck: boolean;
  /** The keys of the texts above the deck. `values` fills them. */
  readonly title?: string;
  readonly text?: string;
  readonly values: object;
}

/** The texts above the deck, and whether there is a deck. */
export function introOf({ kind, counts, asking, isEmpty, me, other }: Situation): Intro {
  const values = {
    other,
    otherFirstName: other.firstName,
    otherGender: other.gender,
    myGender: me.gender,
  };
  const improve = "questions.improve_your_match_score_with";
  if (kind === "ask" && asking?.canAsk && asking.hasPassedAskLimit) {
    // The server would refuse every further question.
    return {
      hasDeck: false,
      title: "questions.congratulations",
      text: "questions.asked_enough_for_today",
      values,
    };
  }
  if (isEmpty || (kind === "ask" && asking && !asking.canAsk)) {
    return { hasDeck: false, values };
  }
  const [title, text] = {
    any: [
      counts.myTotalCount === 0 ? "questions.you_havent_answered_any_title" : improve,
      "questions.first_answer_some_yourself",
    ],
    theirs: [improve, "questions.answer_some_questions_already_answered"],
    ask: [
      counts.totalCount === 0 ? "questions.they_havent_answered_any_title" : improve,
      "questions.ask_questions_you_already_answerd",
    ],
  }[kind] as [string, string];
  return { hasDeck: true, title, text, values };
}
