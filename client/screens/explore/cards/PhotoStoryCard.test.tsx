/*
 * Mounts a card with three photos and plays the arrival of pictures by hand, to show that a card
 * is activated by whichever photo comes first, not by the first in order.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Image } from "expo-image";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Photo } from "../../../model/photos";
import { Story } from "../../../model/stories";
import { MovingValue } from "../../../platform/movement";
import { PhotoStoryCard } from "./PhotoStoryCard";

beforeAll(() => TranslationHelper.start());

const photos = ["1", "2", "3"].map((photoId) =>
  Object.assign(new Photo(), { photoId, fullUrl: `https://photos.example/${photoId}` }),
);
const story = Object.assign(new Story(), { identifier: "emma", name: "Emma", photos });

const addressesOf = () =>
  screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source?.uri ?? "");

/**
 * `act` lets the state changes that follow from loading be drawn before the next check.
 */
function arrive(photoId: string): void {
  const [photo] = screen
    .UNSAFE_getAllByType(Image)
    .filter(({ props }) => props.source?.uri.endsWith(photoId));
  act(() => photo?.props.onLoad());
}

test("a card counts as seen when the second photo arrives before the first one, and then loads the third", async () => {
  const onActivated = jest.fn();
  const answer = async () => true;
  render(
    <PhotoStoryCard
      active
      story={story}
      hasSuperLike={false}
      containerSize={{ width: 360, height: 600 }}
      animatedKeyboard={new MovingValue(0)}
      onActivated={onActivated}
      onHoldStart={() => {}}
      onHoldEnd={() => {}}
      onPressPerson={() => {}}
      onPressLike={answer}
      onPressSuperLike={answer}
      onPressSendMessage={answer}
      onPressMorePhotos={() => {}}
      onPhotoIndexChanged={() => {}}
      onDraftChanged={() => {}}
    />,
  );
  // The dots are drawn a few steps after the photo, so the button has to be awaited. Its press
  // moves from 1/3 to 2/3 while no photo has arrived.
  fireEvent.press(await screen.findByRole("button", { name: /1\/3/ }));
  expect(onActivated).not.toHaveBeenCalled();
  arrive("2");
  expect(onActivated).toHaveBeenCalledTimes(1);
  // Once ready, the card also loads the neighbours of the photo it shows: 3 here, beside 2.
  expect(addressesOf()).toContain("https://photos.example/3");
});
