/*
 * Joins a real presenter to the touch object and checks the order in which the owner hears of
 * holds, releases and photos.
 */
import { Photo } from "../../../model/photos";
import { Story } from "../../../model/stories";
import { PhotoStoryCardPresenter } from "./PhotoStoryCardPresenter";
import { PhotoStoryCardTouch } from "./PhotoStoryCardTouch";

const HEIGHT = 700;

test("a card is held as long as a finger turns its photos, even after a long press", () => {
  const told: string[] = [];
  const never = () => new Promise<boolean>(() => {});
  const card = new PhotoStoryCardPresenter({
    story: Object.assign(new Story(), { photos: [new Photo(), new Photo()] }),
    onPressPerson: () => {},
    onHoldStart: () => told.push("held"),
    onHoldEnd: () => told.push("let go"),
    onPressLike: never,
    onPressSuperLike: never,
    onPressSendMessage: never,
    onPhotoIndexChanged: (_identifier, index) => told.push(`photo ${index + 1}`),
    onDraftChanged: () => {},
  });
  const touch = new PhotoStoryCardTouch(card, 2);
  touch.align(HEIGHT);
  touch.take();
  expect(told).toEqual(["held"]);
  // Half a page at no speed is enough to turn. The hold ends before the new photo is told.
  touch.release(-HEIGHT / 2, 0);
  touch.take();
  // Goes back to the photo already showing, so no photo is told again.
  touch.cancel(-HEIGHT);
  expect(told).toEqual(["held", "let go", "photo 2", "held", "let go"]);

  // The finger has rested on the photo before: the phone ends such a press only once the photos
  // turn.
  told.length = 0;
  // The press ends in the middle of the turn, so `letGo` stays silent and `cancel` ends the hold.
  touch.hold();
  touch.take();
  touch.letGo();
  expect(told).not.toContain("let go");
  touch.cancel(-HEIGHT);
  expect(told.at(-1)).toBe("let go");
});
