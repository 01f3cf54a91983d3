/*
 * Checks how a relation, held as a list of tokens, changes with what the member does, and which of
 * several overlapping answers is shown. The table runs each change as a plain function. The last
 * test uses one PressedRelation, whose ask and press each hand back the function that takes the
 * answer, and calls these out of order.
 */
import { PressedRelation } from "./PressedRelation";
import {
  afterDecline,
  afterLike,
  afterStoppedLike,
  afterUnlike,
  changeByPhotos,
  type RelationChange,
} from "./relationChanges";

/**
 * Splitting an empty string gives one empty word; the filter turns that into an empty relation.
 */
const tokens = (words: string) => words.split(" ").filter(Boolean);

/**
 * An action without a change, such as CLOSE, gives the relation back as it was.
 */
const byPhotos =
  (action: NonNullable<Parameters<typeof changeByPhotos>[0]>): RelationChange =>
  (relation) =>
    changeByPhotos(action)?.(relation) ?? relation;

// Order counts in the comparison. SUPERLIKE on "ivoteno" adds isuperlike, drops ivoteno and then
// adds ivoteyes, hence "isuperlike ivoteyes".
test.each<[what: string, change: RelationChange, before: string, after: string]>([
  ["a like", afterLike, "", "ivoteyes"],
  ["a like", afterLike, "ivoteno", "ivoteno ivoteyes"],
  ["a like back", afterLike, "othervoteyes ivoteno", "othervoteyes ivoteyes match"],
  ["a stopped like", afterStoppedLike, "othersuperlike ivoteno", "othersuperlike"],
  ["a stopped like", afterStoppedLike, "ivoteno", "ivoteno"],
  ["an unlike", afterUnlike, "othervoteyes match ivoteyes isuperlike", "othervoteyes"],
  ["a decline", afterDecline, "othervoteyes isuperlike", "othervoteyes ivoteno"],
  ["LIKE among photos", byPhotos("LIKE"), "ivoteno", "ivoteyes"],
  ["LIKE among photos", byPhotos("LIKE"), "othervoteyes ivoteyes", "othervoteyes match"],
  ["SUPERLIKE among photos", byPhotos("SUPERLIKE"), "ivoteno", "isuperlike ivoteyes"],
  [
    "SUPERLIKE among photos",
    byPhotos("SUPERLIKE"),
    "othersuperlike ivoteyes",
    "othersuperlike isuperlike match",
  ],
  ["DISLIKE among photos", byPhotos("DISLIKE"), "match isuperlike", "ivoteno"],
  ["HIDE among photos", byPhotos("HIDE"), "ivoteyes", "ivoteno"],
  ["BLOCK among photos", byPhotos("BLOCK"), "ivoteyes", "ivoteno blocked"],
  ["CLOSE among photos", byPhotos("CLOSE"), "ivoteyes", "ivoteyes"],
  ["PHOTOLIKE among photos", byPhotos("PHOTOLIKE"), "", ""],
])("%s makes of '%s' '%s'", (_what, change, before, after) => {
  expect(change(tokens(before))).toEqual(tokens(after));
});

test("what is newer stands, in whatever order the answers come", () => {
  const relation = new PressedRelation();
  relation.ask()(["othervoteyes"]);
  const takeEarly = relation.ask();
  const endLike = relation.press(afterLike);
  const takeMeanwhile = relation.ask();
  const endUnlike = relation.press(afterUnlike);

  // The server had not heard of the press yet.
  takeEarly(["othervoteyes"]);
  expect(relation.shown).toEqual(["othervoteyes"]);
  endLike(() => ["othervoteyes", "ivoteyes", "match"]);
  // The like is answered, but the later unlike is still under way and is laid over that answer,
  // which takes ivoteyes and match away again.
  expect(relation.shown).toEqual(["othervoteyes"]);
  takeMeanwhile([]);
  // The unlike has failed: what the like has made of them holds again.
  endUnlike(null);
  expect(relation.shown).toEqual(["othervoteyes", "ivoteyes", "match"]);

  // A press that fails doesn't make an earlier ask stale: the empty answer still takes over.
  const takeFresh = relation.ask();
  relation.press(afterUnlike)(null);
  takeFresh([]);
  expect(relation.shown).toEqual([]);
});
