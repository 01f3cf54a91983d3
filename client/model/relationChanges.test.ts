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

const tokens = (words: string) => words.split(" ").filter(Boolean);

test.each<[what: string, change: RelationChange, before: string, after: string]>([
  ["a like", afterLike, "", "ivoteyes"],
  ["a like", afterLike, "ivoteno", "ivoteno ivoteyes"],
  ["a like back", afterLike, "othervoteyes ivoteno", "othervoteyes ivoteyes match"],
  ["a stopped like", afterStoppedLike, "othersuperlike ivoteno", "othersuperlike"],
  ["a stopped like", afterStoppedLike, "ivoteno", "ivoteno"],
  ["a super-like", afterSuperLike, "ivoteno", "isuperlike ivoteyes"],
  [
    "a super-like back",
    afterSuperLike,
    "othersuperlike ivoteyes",
    "othersuperlike isuperlike match",
  ],
  ["a decline", afterDecline, "othervoteyes isuperlike", "othervoteyes ivoteno"],
  ["a decline", afterDecline, "match isuperlike", "ivoteno"],
  ["a block", afterBlock, "ivoteyes", "ivoteyes blocked"],
  ["a hide", afterHide, "match", "match hidden"],
  ["an answer", afterAnswer(["ivoteyes"]), "ivoteno blocked hidden", "ivoteyes blocked hidden"],
  ["an older like", afterAnswer(["ivoteyes"]), "match othervoteyes", "ivoteyes match othervoteyes"],
  ["an older no", afterAnswer(["ivoteno"]), "match othervoteyes", "ivoteno othervoteyes"],
])("%s makes of '%s' '%s'", (_what, change, before, after) => {
  expect(change(tokens(before))).toEqual(tokens(after));
});
