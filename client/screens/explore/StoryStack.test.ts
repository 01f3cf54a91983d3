/*
 * Checks how stories become cards, wait, leave and come back, without drawing anything. Each test
 * deals stories to `NO_STACK` and hands the stack that one function returns to the next, so an
 * older stack can still be continued in another way. Stories are named by single letters, from
 * which `read` writes a stack as two short strings. Cards are thrown and removed in two steps,
 * because others may come or go in between.
 */
import { Story } from "../../model/stories";
import {
  addStories,
  bringBack,
  clear,
  countSwipe,
  drawnOf,
  NO_STACK,
  needsMore,
  remove,
  type StoryStack,
  throwOut,
  topOf,
} from "./StoryStack";

/**
 * The same letter gives the same member, "b" being 98, so that `smartMatch("b")` and `person("b")`
 * are two stories of one person.
 */
const idOf = (name: string) => name.codePointAt(0);
const person = (identifier: string) =>
  Story.fromJson({ identifier, userId: idOf(identifier), photos: [{ photoId: "1" }] });
const people = (names: string) => [...names].map(person);
const advert = (identifier: string, xSell: object = { xSellPartner: 2 }) =>
  Story.fromJson({ identifier, xSell });
/** The offer of a smart match with somebody who may have a card already. */
const smartMatch = (name: string) =>
  Story.fromJson({ identifier: "M", userId: idOf(name), photos: [{}], virirEriva: {} });

/** The stack from the top down, with brackets around what is leaving, and who waits. */
const read = ({ cards, waiting }: StoryStack) => {
  const names = cards?.map(({ story, isLeaving }) =>
    isLeaving ? `(${story.identifier})` : story.identifier,
  );
  // Cards that are null stay null here, while an empty stack reads as "".
  return [names?.join("") ?? null, waiting.map(({ identifier }) => identifier).join("")];
};
const keyOf = (stack: StoryStack, name: string) =>
  stack.cards?.find(({ story }) => story.identifier === name)?.key ?? "";

function swipe(stack: StoryStack, direction: "left" | "right" = "right"): StoryStack {
  // Read before the throw: from then on `topOf` finds the next card, and `remove` would take the
  // wrong one.
  const key = topOf(stack)?.key ?? "";
  return remove(throwOut(stack, key, direction), key);
}

test("the first three stories become cards, the others wait, and those without anything to show are left out", () => {
  const live = Story.fromJson({ identifier: "L", userId: 1, photos: [{}], liveStream: {} });
  const faceless = Story.fromJson({ identifier: "F", photos: [] });
  const ornu = Story.fromJson({ identifier: "O", ornuXsell: { gameIndex: 4 } });
  const match = smartMatch("m");
  // X goes to the adverts and F has no photo, while O needs none. L and M join only as the wanted
  // story, on top of the usual three cards.
  const answer = [advert("X"), ...people("ab"), live, faceless, match, ornu, ...people("cd")];
  expect(read(addStories(NO_STACK, answer, null))).toEqual(["abO", "cd"]);
  expect(read(addStories(NO_STACK, answer, "M"))).toEqual(["MabO", "cd"]);
  expect(read(addStories(NO_STACK, answer, "L"))).toEqual(["LabO", "cd"]);
  expect(read(addStories(NO_STACK, [advert("X")], null))).toEqual(["", ""]);
});

test("as one card leaves, the next is on top and another joins at the end", () => {
  let stack = addStories(NO_STACK, people("abcdefghi"), null);
  expect([read(stack), needsMore(stack)]).toEqual([["abc", "defghi"], false]);
  const before = stack.cards;
  stack = throwOut(stack, keyOf(stack, "a"), "right");
  expect([read(stack)[0], topOf(stack)?.story.identifier]).toEqual(["(a)bc", "b"]);
  const gone = remove(stack, keyOf(stack, "a"));
  expect([read(gone), needsMore(gone)]).toEqual([["bcd", "efghi"], true]);
  expect(gone.cards?.[0]).toBe(before?.[1]);
  // Two cards on their way at once, of which the lower is faster.
  stack = throwOut(stack, keyOf(stack, "b"), "left");
  // Without b only c stays, so d and e move up. When a goes as well, three are staying and nobody
  // follows.
  expect(read(remove(remove(stack, keyOf(stack, "b")), keyOf(stack, "a")))).toEqual([
    "cde",
    "fghi",
  ]);
});

test("new stories are added below a last card that is just leaving", () => {
  let stack = addStories(NO_STACK, people("a"), null);
  const key = keyOf(stack, "a");
  stack = addStories(throwOut(stack, key, "right"), people("bcde"), null);
  expect(read(stack)).toEqual(["(a)bcd", "e"]);
  expect(read(remove(stack, key))).toEqual(["bcd", "e"]);
});

test("the smart match of a link comes on top, in place of all other stories of that member", () => {
  const stack = addStories(NO_STACK, people("abcdef"), null);
  // b leaves the cards, d moves up, and the b dealt along with the match is dropped, too.
  expect(read(addStories(stack, [smartMatch("b"), ...people("bg")], "M"))).toEqual(["Macd", "efg"]);
  const withMatch = addStories(stack, [smartMatch("e")], "M");
  expect(read(withMatch)).toEqual(["Mabc", "df"]);
  expect(read(addStories(withMatch, [smartMatch("e")], "M"))).toEqual(["Mabc", "df"]);
});

test("adverts come after three swipes to the left in a row, and not again once they were answered", () => {
  const ofUnknownPartner = advert("U", { xSellPartner: 9 });
  const answer = [advert("X"), ofUnknownPartner, advert("Y"), ...people("abcdefgh")];
  let stack = addStories(NO_STACK, answer, null);
  // The count goes 1, 2, 0, 1, and the card that springs back makes it 2, so that throwing e is
  // the third.
  stack = swipe(swipe(swipe(swipe(stack, "left"), "left"), "right"), "left");
  // A card that springs back counts as well.
  stack = countSwipe(stack, "left");
  expect(read(stack)).toEqual(["efg", "h"]);
  const thrown = throwOut(stack, keyOf(stack, "e"), "left");
  expect(read(thrown)[0]).toBe("(e)YXfg");
  // The adverts were used up when e was thrown, so f doesn't bring them again. It now lies at
  // index 3, where only a leaving card is still drawn.
  const thrownBelow = throwOut(thrown, keyOf(thrown, "f"), "left");
  expect(read(thrownBelow)[0]).toBe("(e)YX(f)g");
  expect(drawnOf(thrownBelow)).toContainEqual(
    expect.objectContaining({ isLeaving: true, key: keyOf(thrown, "f") }),
  );
  stack = remove(thrown, keyOf(thrown, "e"));
  stack = swipe(swipe(stack, "left"), "left");
  expect(read(stack)).toEqual(["fgh", ""]);
  expect(read(swipe(stack, "left"))).toEqual(["gh", ""]);
});

test("a question for consent comes after one swipe, Qel's advert after three, which then count anew", () => {
  const consent = advert("W", { xSellPartner: 1, womConsentCard: true });
  expect(read(swipe(addStories(NO_STACK, [consent, ...people("abcd")], null)))[0]).toBe("Wbc");
  const qel = advert("Q", { xSellPartner: 1 });
  let stack = addStories(NO_STACK, [qel, ...people("abcdef")], null);
  stack = swipe(swipe(swipe(stack, "left"), "left"), "left");
  // The count falls to 0 as soon as Q is among the drawn cards, not when it is answered.
  expect([read(stack)[0], stack.leftSwipes]).toEqual(["Qde", 0]);
});

test("a person whose like was lost comes back at the end as a new card, once the old one has left", () => {
  const stack = addStories(NO_STACK, people("abcde"), null);
  const [card] = stack.cards ?? [];
  const thrown = throwOut(stack, card?.key ?? "", "right");
  if (!card) {
    throw new Error("There is no card");
  }
  // Early, the card is only marked, and `remove` puts the story back; late, `bringBack` does so
  // itself. Either way a is the fifth card dealt, so its key changes from "a 0" to "a 4".
  const early = remove(bringBack(thrown, card), card.key);
  const late = bringBack(remove(thrown, card.key), card);
  for (const after of [early, late]) {
    expect(read(after)).toEqual(["bcda", "e"]);
    expect(keyOf(after, "a")).not.toBe(card.key);
  }
});

test("a change of the filter empties the stack, and a card that is still leaving brings nobody back", () => {
  const stack = addStories(NO_STACK, people("abcde"), null);
  const cleared = clear(stack);
  // The cards have to stay null: an empty list would mean that the member has seen everybody.
  expect(read(remove(cleared, keyOf(stack, "a")))).toEqual([null, ""]);
});
