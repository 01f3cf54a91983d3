/*
 * Checks as tables which buttons the bar shows for each relation, and when a hint about
 * super-likes goes with them. Relations and buttons are written as words parted by spaces, and
 * tokens turns them into lists before the functions are called.
 */
import { SuperLikeData } from "../../model/superLikes";
import { barButtons, superLikeHint } from "./barButtons";

/**
 * The order of the buttons counts too. A wanted vote can change the bar: after "othervoteyes
 * ivoteno" it asks again with decline and accept, where a passing visit offers like and superLike.
 */
const relations: [relation: string, inPassing: string, forVote: string][] = [
  ["", "like superLike", "decline accept"],
  ["ivoteyes", "like superLike", "like superLike"],
  ["ivoteyes isuperlike", "superLike", "superLike"],
  ["isuperlike", "superLike", ""],
  ["ivoteno", "like superLike", "decline accept"],
  ["othervoteyes", "decline accept", "decline accept"],
  ["othersuperlike", "decline accept", "decline accept"],
  ["othervoteyes ivoteno", "like superLike", "decline accept"],
  ["othervoteyes ivoteyes", "like superLike", "like superLike"],
  ["match ivoteyes othervoteyes", "match", "match"],
];
/**
 * Splitting an empty text gives one empty word; the filter drops it, so "" means no relation or no
 * buttons.
 */
const tokens = (words: string) => words.split(" ").filter(Boolean);

test.each(relations)(
  "with the relation '%s', the bar shows %s, and where a vote is wanted %s",
  (...row) => {
    const [relation, inPassing, forVote] = row.map(tokens) as [string[], string[], string[]];
    const shown = (shouldVote: boolean, hasSuperLike = true) =>
      barButtons(relation, { shouldVote, hasSuperLike });
    expect(shown(false)).toEqual(["chat", ...inPassing]);
    expect(shown(true)).toEqual(["chat", ...forVote]);
    // Without super-likes the rest of the bar must stay as it was: "ivoteyes isuperlike" leaves
    // chat alone.
    expect(shown(false, false)).toEqual(shown(false).filter((button) => button !== "superLike"));
  },
);

// With both hints unseen, the general one comes before the one about a free super-like.
test.each<[relation: string, data: object | null, hint: string | null]>([
  ["", { onboardingShown: false, hasFree: true, freeOnboardingShown: false }, "onboarding"],
  ["ivoteyes", { onboardingShown: false }, "onboarding"],
  ["", { onboardingShown: true, hasFree: true, freeOnboardingShown: false }, "onboarding_free"],
  ["", { onboardingShown: true, hasFree: false, freeOnboardingShown: false }, null],
  ["", null, null],
  ["match", { onboardingShown: false }, null],
  ["othervoteyes", { onboardingShown: false }, null],
  ["ivoteyes isuperlike", { onboardingShown: false }, null],
])("with the relation '%s' and the super-like data %j, the hint is %s", (relation, data, hint) => {
  const offer = { shouldVote: false, hasSuperLike: true };
  // Null stays null, for data not yet known; fields a row leaves out keep the defaults of the
  // class.
  const known = data && Object.assign(new SuperLikeData(), data);
  expect(superLikeHint(tokens(relation), known, offer)).toBe(hint);
  expect(superLikeHint(tokens(relation), known, { ...offer, hasSuperLike: false })).toBe(null);
  expect(superLikeHint(tokens(relation), known, { ...offer, shouldVote: true })).toBe(null);
});
