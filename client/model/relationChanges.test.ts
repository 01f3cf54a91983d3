/*
 * Checks how votes, blocks and hiding change a relation, written as tokens separated by spaces.
 * Each row runs one change on the "before" tokens and compares the result, order included.
 */
import {
  afterAnswer,
  afterBlock,
  afterDecline,
  afterHide,
  afterLike,
  afterStoppedLike,
  afterSuperLike,
  type RelationChange,
} from "./relationChanges";

/**
 * Splitting "" gives one empty text; the filter turns it into an empty relation.
 */
const tokens = (words: string) => words.split(" ").filter(Boolean);

// For "othersuperlike ivoteno", the stopped like first replays the like, giving "othersuperlike
// ivoteyes match", then removes the last two; the "no" stays lost. In the "older" rows the
// answer's tokens come first, and "match" survives only if the answer holds "ivoteyes".
test.each<[what: string, before: string, after: string, change: RelationChange]>([
  ["a like", "", "ivoteyes", afterLike],
  ["a like", "ivoteno", "ivoteno ivoteyes", afterLike],
  ["a like back", "othervoteyes ivoteno", "othervoteyes ivoteyes match", afterLike],
  ["a stopped like", "othersuperlike ivoteno", "othersuperlike", afterStoppedLike],
  ["a stopped like", "ivoteno", "ivoteno", afterStoppedLike],
  ["a super-like", "ivoteno", "isuperlike ivoteyes", afterSuperLike],
  [
    "a super-like back",
    "othersuperlike ivoteyes",
    "othersuperlike isuperlike match",
    afterSuperLike,
  ],
  ["a decline", "othervoteyes isuperlike", "othervoteyes ivoteno", afterDecline],
  ["a decline", "match isuperlike", "ivoteno", afterDecline],
  ["a block", "ivoteyes", "ivoteyes blocked", afterBlock],
  ["a hide", "match", "match hidden", afterHide],
  ["an answer", "ivoteno blocked hidden", "ivoteyes blocked hidden", afterAnswer(["ivoteyes"])],
  ["an older like", "match othervoteyes", "ivoteyes match othervoteyes", afterAnswer(["ivoteyes"])],
  ["an older no", "match othervoteyes", "ivoteno othervoteyes", afterAnswer(["ivoteno"])],
])("%s changes the relation '%s' to '%s'", (_what, before, after, change) => {
  expect(change(tokens(before))).toEqual(tokens(after));
});
