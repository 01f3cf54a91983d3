/*
 * Drives the presenter without drawing anything, and checks both its state and what it tells its
 * owner. The votes and messages stay unanswered until a test settles them, so that what happens in
 * between can be checked too. All tests share one story, and with it the store of unsent words.
 */
import { setWriter } from "../../../api/cache/UnsentTexts";
import { Photo } from "../../../model/photos";
import { Story } from "../../../model/stories";
import { wordsTo } from "../wordsTo";
import { PhotoStoryCardPresenter } from "./PhotoStoryCardPresenter";

const story = Object.assign(new Story(), {
  identifier: "emma",
  photos: [new Photo(), new Photo()],
});

beforeAll(() => setWriter(1));

/** A card whose owner answers when the test says so. */
function open(unsent = "") {
  // Has to come before the card is made, because the constructor takes its first message from
  // here. It also clears what an earlier test left unsent.
  wordsTo(story).text = unsent;
  const told: string[] = [];
  let hasDraft = false;
  const answers: ((answer: boolean) => void)[] = [];
  const answerLater = (what: string) => {
    told.push(what);
    return new Promise<boolean>((resolve) => answers.push(resolve));
  };
  const card = new PhotoStoryCardPresenter({
    story,
    onPressPerson: () => told.push("opened"),
    onHoldStart: () => told.push("held"),
    onHoldEnd: () => told.push("let go"),
    onPressLike: () => answerLater("like"),
    onPressSuperLike: () => answerLater("super like"),
    // The quotes make spaces at the ends of the text visible in `told`.
    onPressSendMessage: (_type, _story, text) => answerLater(`"${text}"`),
    onPhotoIndexChanged: (_identifier, index, typing) =>
      told.push(`${index}${typing ? ", typing" : ""}`),
    onDraftChanged: (_story, isThere) => {
      hasDraft = isThere;
    },
  });
  card.start();
  // Settles the oldest open question first. Waiting for `setImmediate` lets the presenter's
  // pending promise steps finish before the test looks at it.
  const answer = async (value: boolean) => {
    answers.shift()?.(value);
    await new Promise(setImmediate);
  };
  return { card, told, answer, hasDraft: () => hasDraft };
}

test("two presses are one like, and it is shown only once it counts", async () => {
  const { card, told, answer } = open();
  card.like();
  card.like();
  await answer(false);
  expect(card.state.liked).toBe(false);
  card.like();
  await answer(true);
  expect(card.state.liked).toBe(true);
  expect(told).toEqual(["like", "like"]);
});

test("a comment is sent exactly as it was typed, but never blank", async () => {
  const { card, told } = open();
  card.showPhoto(1);
  // Showing the same photo again tells nothing, which is why `told` has a single "1" before the
  // typing starts.
  card.showPhoto(1);
  card.beginTyping();
  card.type("   ");
  // Blank text is refused but stays in the field.
  expect(card.send()).toBeNull();
  expect(card.state.message).toBe("   ");
  card.type("hi ");
  card.send();
  expect(card.state.message).toBe("");
  card.endTyping();
  expect(told).toEqual(["1", "1, typing", '"hi "', "1"]);
});

test("a comment that wasn't sent comes back in front of newer words, and the card waits for it", async () => {
  const { card, answer, hasDraft } = open();
  card.type("hello");
  expect(hasDraft()).toBe(true);
  card.send();
  expect(hasDraft()).toBe(false);
  await answer(false);
  expect([card.state.message, hasDraft()]).toEqual(["hello", true]);
  card.send();
  card.type("something else");
  await answer(false);
  // The failed "hello" goes first and the newer words follow on a line of their own, so neither is
  // lost.
  expect(card.state.message).toBe("hello\nsomething else");
  // A new card finds the words in the store, but the owner hears of the draft only through
  // `tellAgain`.
  const next = open("hello");
  next.card.tellAgain();
  expect([next.card.state.message, next.hasDraft()]).toEqual(["hello", true]);
});

test("a finger lets the card go only if it has held it, and only once", () => {
  const { card, told } = open();
  expect(card.letGo()).toBe(false);
  card.hold();
  expect([card.letGo(), card.letGo()]).toEqual([true, false]);
  expect(told).toEqual(["held", "let go"]);
});
