/*
 * Renders the whole photo viewer, with a `userId` for another member's photos and without one for
 * the signed-in member's own, and drives it by presses and focus events. The controller's calls
 * are mocked. Where a mock returns a promise that never settles, the request stays under way, so
 * the test sees what the screen does before any answer.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Keyboard, View } from "react-native";
import { ownUserSlice } from "../../../api/store/slices";
import { SocialProfileController } from "../../../controllers";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Person, User } from "../../../model/members";
import { fakeNavigation } from "../../fakeNavigation";
import { PhotoBox } from "./PhotoBox";

const MENU_CLOSES_MS = 300;

const photos = { photosPublic: [{ photoId: "1", dateAdded: "20", type: "PUBLIC" }] };
const person = Person.fromJson({
  userid: 7,
  gender: "FEMALE",
  details: { canContact: true },
  photos,
});

beforeAll(() => TranslationHelper.start());

const button = (name: string) => screen.getByRole("button", { name });

test("the last photo can be deleted", () => {
  // The deletion is never answered, so the page can only close because the change is laid over the
  // photos at once and leaves the pager empty.
  jest.spyOn(SocialProfileController, "deletePhoto").mockReturnValue(new Promise(() => {}));
  ownUserSlice.success(User.fromJson({ photos }));
  const navigation = fakeNavigation();
  render(<PhotoBox navigation={navigation} />);
  fireEvent.press(button("More"));
  fireEvent.press(button("Delete"));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test("the header can't be pressed while a comment is written", () => {
  jest.spyOn(SocialProfileController, "getHasSuperLike").mockResolvedValue(false);
  jest.spyOn(SocialProfileController, "commentOnPhoto").mockReturnValue(new Promise(() => {}));
  const dismiss = jest.spyOn(Keyboard, "dismiss");
  render(<PhotoBox navigation={fakeNavigation()} userId={7} person={person} />);
  const message = screen.getByLabelText("Write a message...");
  fireEvent(message, "focus");
  fireEvent(message, "change", { nativeEvent: { text: "Hello" } });
  // The text field still has the focus here, which is what takes the header's buttons away.
  expect(screen.queryByRole("button", { name: "Close" })).toBeNull();
  fireEvent.press(button("Send"));
  expect(dismiss).toHaveBeenCalledTimes(1);
  fireEvent(message, "blur");
  expect(button("Close")).toBeTruthy();
});

test("a photo that disappears while the member comments on it doesn't lock them in", async () => {
  // Builds the same member with other public photos. The one private photo stays counted, also
  // when the public list is empty.
  const withPhotos = (photosPublic: object[]) =>
    Object.assign(
      Person.fromJson({
        gender: "FEMALE",
        details: { canContact: true },
        photos: { photosPublic, photoCountPrivate: 1, hasAskedPrivateAccess: true },
      }),
      { rules: null },
    );
  jest.spyOn(SocialProfileController, "getHasSuperLike").mockResolvedValue(false);
  const before = withPhotos(photos.photosPublic);
  const load = jest.spyOn(SocialProfileController, "getPerson").mockResolvedValue(before);
  const navigation = fakeNavigation();
  render(<PhotoBox navigation={navigation} userId={7} person={before} currentPhotoId="1" />);
  fireEvent(screen.getByLabelText("Write a message..."), "focus");
  expect(screen.queryByRole("button", { name: "Close" })).toBeNull();
  // From here on the server tells of no public photos. The viewer meets this record when the page
  // comes back into sight after being covered.
  load.mockResolvedValue(withPhotos([]));
  await act(async () => {
    navigation.cover();
    navigation.uncover();
  });
  // No blur was fired: the field went away together with its photo, so the header has to return
  // without that event.
  expect(button("Close")).toBeTruthy();
});

test("thousands of photos cost no more than a few", () => {
  jest.spyOn(SocialProfileController, "getHasSuperLike").mockResolvedValue(false);
  const viewsFor = (count: number) => {
    // Dates fall as the ids rise: of 10 photos, "0" gets "10" and "4" gets "6". The id "4" exists
    // for both counts, so each viewer opens on a photo that it has.
    const photosPublic = Array.from({ length: count }, (_, place) => ({
      photoId: String(place),
      dateAdded: String(count - place),
      type: "PUBLIC",
    }));
    const owner = Person.fromJson({ gender: "FEMALE", details: {}, photos: { photosPublic } });
    render(<PhotoBox navigation={fakeNavigation()} userId={7} person={owner} currentPhotoId="4" />);
    return screen.UNSAFE_getAllByType(View).length;
  };
  // Equal counts of views show that the number of mounted pages doesn't grow with the number of
  // photos.
  expect(viewsFor(1_000)).toBe(viewsFor(10));
});

test("a double tap that closes the menu doesn't like the photo behind it", () => {
  jest.useFakeTimers();
  jest.spyOn(SocialProfileController, "getHasSuperLike").mockResolvedValue(false);
  const like = jest.spyOn(SocialProfileController, "likePhoto");
  like.mockReturnValue(new Promise(() => {}));
  render(<PhotoBox navigation={fakeNavigation()} userId={7} person={person} />);
  const wait = () => act(() => jest.advanceTimersByTime(400));
  const press = () => fireEvent.press(screen.getByRole("image", { name: /^1 of/ }));
  fireEvent.press(button("More"));
  wait();
  fireEvent.press(button("Cancel"));
  // Only these 300 ms lie between Cancel and the next press, so that press still belongs to the
  // double tap. It must neither like the photo nor open the menu again. After 400 ms more, the
  // same press counts as a like.
  act(() => jest.advanceTimersByTime(MENU_CLOSES_MS));
  press();
  expect([screen.queryByText("Hide"), like.mock.calls]).toEqual([null, []]);
  wait();
  press();
  expect(like).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test("a swipe that finds no other photo doesn't like this one", () => {
  jest.spyOn(SocialProfileController, "getHasSuperLike").mockResolvedValue(false);
  const like = jest.spyOn(SocialProfileController, "likePhoto");
  // Spying on a method that is already spied on gives back the same mock, so likes counted by an
  // earlier test are cleared first.
  like.mockReset().mockReturnValue(new Promise(() => {}));
  render(<PhotoBox navigation={fakeNavigation()} userId={7} person={person} />);
  const photo = screen.getByRole("image", { name: /^1 of/ });
  // The distance between the two events decides: from 100 to 250 is a swipe of 150 and gives no
  // like, while from 100 to 103 is still a tap.
  const at = (pageX: number) => ({ nativeEvent: { pageX, pageY: 300 } });
  fireEvent(photo, "pressIn", at(100));
  fireEvent.press(photo, at(250));
  expect(like).not.toHaveBeenCalled();
  fireEvent(photo, "pressIn", at(100));
  fireEvent.press(photo, at(103));
  expect(like).toHaveBeenCalledTimes(1);
});
