import { type Scenario, scenario } from "./scenario";

/** An account whose lists of likes and visits are unlike the usual ones. */
export const activityScenarios: Scenario[] = [
  scenario("unnoticed", "nobody has liked or visited her, until she buys what is offered there", {
    begin: (me) => {
      me.startPage = "vandu://discover/likesyou";
    },
    change: ({ world, me }) => {
      for (const other of world.relations.from(me, () => true)) {
        world.relations.record(other, me, { vote: null, isSuperLike: false, visitedAt: 0 });
      }
      world.activity.clear(me);
    },
  }),
];
