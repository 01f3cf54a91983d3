/*
 * Follows texts through `Changes`, where noted changes newer than the copy are applied first and
 * those still pressed come after them, in the order of the presses.
 */
import { Changes } from "./Changes";

const add = (text: string) => (words: string) => `${words}${text}`;
const become = (words: string) => () => words;

test("the newest change is shown, in whatever order the answers come", () => {
  const changes = new Changes<number, string>();
  const shown = (copy: string, asked: number) => changes.over(1, copy, asked);
  const early = changes.now;
  const endLike = changes.show(1, add(" liked"));
  const endUnlike = changes.show(1, become("unliked"));
  expect(shown("open", early)).toBe("unliked");
  changes.note(1, become("matched"));
  endLike();
  // The like alone has arrived by now.
  expect(shown("open", early)).toBe("unliked");
  endUnlike();
  // The unlike has failed: a copy from before the like shows the match again.
  expect(shown("open", early)).toBe("matched");
  // The match was noted at 1 and this copy is asked for at 1, so it counts as included.
  expect(shown("gone", changes.now)).toBe("gone");
  expect(changes.over(2, "open")).toBe("open");
});

test("when one of two equal changes ends, the other one stays", () => {
  const changes = new Changes<number, string>();
  const press = add("!");
  const endFirst = changes.show(1, press);
  changes.show(1, press);
  endFirst();
  // Ending twice must not take the other press along, though both were made from the same
  // function.
  endFirst();
  expect(changes.over(1, "a")).toBe("a!");
});
