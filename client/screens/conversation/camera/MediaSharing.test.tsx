/*
 * Tests a member who allows everything except the microphone. With a chosen photo the page has to
 * stay open and offer to send it. Without one it has to close and show a dialog that names the
 * microphone and not the camera.
 */
import { render, screen, waitFor } from "@testing-library/react-native";
import { EventHandler } from "../../../core/EventHandler";
import { Permissions } from "../../../core/Permissions";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { GenericDialogRequest } from "../../../model/dialogs";
import { fakeNavigation } from "../../fakeNavigation";
import { MediaSharing } from "./MediaSharing";

beforeAll(() => TranslationHelper.start());

// Asking for a permission and looking it up give the same answer, so it doesn't matter which of
// the two the code uses.
beforeEach(() => {
  for (const question of ["request", "check"] as const) {
    jest
      .spyOn(Permissions, question)
      .mockImplementation(async (name) => (name === "microphone" ? "denied" : "granted"));
  }
});

test("members who refuse the microphone can still send a photo from their library", async () => {
  const navigation = fakeNavigation();
  const dataPhoto = { uri: "file:///chosen.jpg" };
  render(<MediaSharing navigation={navigation} threadId={1002} dataPhoto={dataPhoto} />);
  expect(await screen.findByRole("button", { name: "Send" })).toBeOnTheScreen();
  expect(navigation.goBack).not.toHaveBeenCalled();
});

test("members who refuse the microphone alone aren't told that they have refused the camera", async () => {
  let dialog: GenericDialogRequest | null = null;
  const end = EventHandler.addListener("DIALOG_SHOW", (shown) => {
    dialog = shown;
  });
  const navigation = fakeNavigation();
  render(<MediaSharing navigation={navigation} threadId={1002} />);
  // The page reports the refusal as "CAMERA" whatever was refused, so this checks that the dialog
  // still names the permission that is missing.
  await waitFor(() => expect(dialog).toMatchObject({ message: { text: "Switch on Microphone" } }));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  // Ends the listener, which would otherwise outlive the test.
  end();
});
