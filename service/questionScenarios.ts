/*
 * Defines two accounts for trying out the questions: one without answers and one with many. In
 * both, begin sets the member's own answers and change ignores the requests of others.
 */
import { type Scenario, type Stage, scenario } from "./scenario";
import { randomAnswers } from "./world/community";
import { Random } from "./world/Random";

/** More than the client asks for at a time. */
const MANY_ANSWERS = 30;

const EXPLANATION =
  "It took me years to find that out. Ask me about it over a coffee, and bring some time: " +
  "there is a story behind it, with a dog, a train and the wrong suitcase in it.";

const askNothing = ({ world, me }: Stage) => {
  for (const { question } of world.questionRequests.asked(me)) {
    world.questionRequests.ignore(me, question);
  }
};

/** Accounts for states of the questions that an ordinary account isn't in. */
export const questionScenarios: Scenario[] = [
  scenario("questions-new", "has answered no question yet, and nobody has asked", {
    begin: (me) => me.answers.clear(),
    change: askNothing,
  }),
  scenario("questions-many", "has answered most questions, some privately or with a reason", {
    begin: (me) => {
      // The member's address seeds the random answers. The index spreads the extras: 1, 5 and 9
      // are private, 1, 4 and 7 have an explanation, so index 1 has both.
      me.answers = new Map(
        [...randomAnswers(new Random(me.email), MANY_ANSWERS)].map(([id, answer], index) => [
          id,
          {
            ...answer,
            isPrivate: index % 4 === 1,
            explanation: index % 3 === 1 ? EXPLANATION : "",
          },
        ]),
      );
    },
    change: askNothing,
  }),
];
