/*
 * Checks that the iOS action sheet of the photo viewer acts on the photo that was on show when it
 * opened. The system's sheet is mocked, so nothing appears: the test takes the options and the
 * callback handed to it, and then answers in the member's place.
 */
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { ActionSheetIOS } from "react-native";
import { SocialProfileController } from "../../../controllers";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Person } from "../../../model/members";
import { fakeNavigation } from "../../fakeNavigation";
import { PhotoBox } from "./PhotoBox";

const photo = (photoId: string, dateAdded: string) => ({ photoId, dateAdded, type: "PUBLIC" });

const person = Person.fromJson({
  userid: 7,
  firstName: "Mia",
  gender: "FEMALE",
  details: { canContact: true, relation: ["isuperlike"] },
  photos: { photosPublic: [photo("1", "20"), photo("2", "10")] },
});

beforeAll(() => TranslationHelper.start());

test("the system's menu reports the photo on which it was opened", async () => {
  jest.spyOn(SocialProfileController, "getHasSuperLike").mockResolvedValue(false);
  const show = jest.spyOn(ActionSheetIOS, "showActionSheetWithOptions").mockImplementation();
  const navigation = fakeNavigation();
  render(<PhotoBox navigation={navigation} userId={7} person={person} currentPhotoId="2" />);
  fireEvent.press(screen.getByRole("button", { name: "More" }));
  // If the sheet was never shown, the empty array leaves both undefined, and the next expectation
  // fails with a readable message.
  const [options, choose] = show.mock.calls[0] ?? [];
  expect(options?.options).toEqual(["Hide", "Block her", "Report", "Cancel"]);
  // Index 2 of the options above is "Report", and `currentPhotoId` had opened photo "2".
  await act(async () => choose?.(2));
  await waitFor(() => expect(screen.queryByText("Report")).toBeNull());
  expect(navigation.navigate.mock.calls).toEqual([
    ["vandu://report?userId={userId:Number}", { userId: 7, photoId: "2" }],
  ]);
});
