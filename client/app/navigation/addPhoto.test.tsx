/*
 * Walks through an upload in the real navigator, with a small tree of routes in place of the
 * app's. The two upload pages are the real ones and the others are only texts. The server's answer
 * is held back, so that pages can be opened and closed while the upload is under way, and is then
 * released to see which pages remain.
 */
import "../../screens/reachService";
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { DeviceEventEmitter, Text } from "react-native";
import { serviceForTests } from "../../api/TestService";
import { UploadController } from "../../controllers/UploadController";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import * as photoPicker from "../../platform/photoPicker";
import { UploadMethodSelector as mockSelector } from "../../screens/photos/UploadMethodSelector";
import { UploadProgress as mockProgress } from "../../screens/photos/UploadProgress";
import { RootNavigator } from "./RootNavigator";
import type * as entries from "./routeEntries";

const mockText = (text: string) => () => <Text>{text}</Text>;

// Jest lifts this call above the imports. Its factory may therefore name outside variables only if
// they begin with "mock", which is why the two screens are imported under such names. Each page
// takes a function, so they aren't read until a screen is needed.
jest.mock("./routeTree", () => {
  const { screen: page, stack } = jest.requireActual<typeof entries>("./routeEntries");
  return {
    routeTree: {
      Splash: page(() => mockText("Splash")),
      LoggedIn: stack({
        Settings: page(() => mockText("The page that needs a photo")),
        UploadMethodSelector: page(() => mockSelector),
        UploadProgress: page(() => mockProgress),
        Conversation: page(() => mockText("A conversation")),
      }),
    },
  };
});

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());

test("the pages for a new photo close once it is stored, but not a page that was opened above them", async () => {
  jest.spyOn(UploadController, "requestPermissionsLibrary").mockResolvedValue(true);
  jest.spyOn(photoPicker, "choosePhoto").mockResolvedValue(await service.newPicture());
  // Must come before the press that starts the upload, or the answer could arrive before the
  // checks below.
  const answer = await service.hold("photo.upload");
  // Set by `navigationRef` during the render, hence the `!`.
  let root!: Pick<Navigation, "navigate">;
  const onResult = jest.fn();
  render(
    <RootNavigator
      isLoggedIn
      navigationRef={(way) => {
        root = way;
      }}
    />,
  );
  root.navigate(Path.PATH_SETTINGS);
  root.navigate(Path.PATH_UPLOAD, { uploadInBackground: false, onResult });
  fireEvent.press(await screen.findByRole("button", { name: "Photo library" }));
  await screen.findByText("Uploading...");
  await answer.isKept();
  const openConversation = () => act(() => root.navigate(Path.PATH_CONVERSATION, { threadId: 1 }));
  const pressBack = () => act(() => DeviceEventEmitter.emit("hardwareBackPress"));
  openConversation();
  expect(screen.getByText("A conversation")).toBeTruthy();
  // The first press closes the conversation. The second finds the progress page on top, which
  // stays because the upload isn't done.
  pressBack();
  expect(screen.queryByText("A conversation")).toBeNull();
  pressBack();
  expect(screen.getByText("Uploading...")).toBeTruthy();
  // Now the pages that have to close lie below the top one, so simply going back once would close
  // the wrong page.
  openConversation();
  await answer.release();
  // Compares the whole list of calls: the result must come exactly once, and as true.
  await waitFor(() => expect(onResult.mock.calls).toEqual([[true]]));
  expect(screen.getByText("A conversation")).toBeTruthy();
  // Pages below the conversation are hidden, and a plain query would miss them even if they were
  // still mounted.
  expect(screen.queryByText("Uploading...", { includeHiddenElements: true })).toBeNull();
  expect(screen.queryByText("Camera", { includeHiddenElements: true })).toBeNull();
  expect(
    screen.getByText("The page that needs a photo", { includeHiddenElements: true }),
  ).toBeTruthy();
});
