/*
 * Checks the match score and purpose texts at their limits: 10 is the lowest score shown, and 80
 * is not yet high.
 */
import { hereToKey, isHighMatch, matchText } from "./statsTexts";

test.each([
  [null, "..%", false],
  [9, "..%", false],
  [10, "10%", false],
  [80, "80%", false],
  [81, "81%", true],
])("a match score of %s reads %s", (score, text, isHigh) => {
  expect([matchText(score), isHighMatch(score)]).toEqual([text, isHigh]);
});

// 4 has no ending of its own and reads as dating.
test.each([
  [null, null],
  [0, null],
  [-1, null],
  [1, "socialprofile.profile_hereto_date"],
  [2, "socialprofile.profile_hereto_chat"],
  [3, "socialprofile.profile_hereto_makefriends"],
  [4, "socialprofile.profile_hereto_date"],
])("the purpose %s has the text %s", (hereTo, key) => {
  expect(hereToKey(hereTo)).toBe(key);
});
