/*
 * Drives the camera roll panel through its buttons, with the phone's library and the video player
 * replaced by fakes. `open` draws the panel with a fake navigation and returns the spies, and
 * `press` finds a button by its accessible name. One test follows a photo, a video and a library
 * choice to the sending page; the other follows a refused permission that is granted at the second
 * request.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { FlatList } from "react-native";
import { ConversationController } from "../../../controllers";
import { PageContext } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Permissions } from "../../../core/Permissions";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { LoopedVideo } from "../../../platform/LoopedVideo";
import { fakeNavigation } from "../../fakeNavigation";
import { SelectorCameraRoll } from "./SelectorCameraRoll";

/** The photos and videos on the phone. */
const mockAssets = [
  { uri: "file:///1.jpg", kind: "photo", seconds: null },
  { uri: "file:///2.mp4", kind: "video", seconds: 75.9 },
];
/**
 * Without a length and outside `mockAssets`, so it can't be mistaken for an asset from the strip.
 */
const mockChosen = { uri: "file:///chosen.mp4", kind: "video", seconds: null };

// Jest lifts this call above the imports, and its factory may refer to outer variables only if
// their names begin with `mock`. The arrays are read inside the functions, when these are called,
// and by then they are filled.
jest.mock("../../../platform/cameraRoll", () => ({
  HAS_CAMERA_ROLL: true,
  mayReadCameraRoll: async () => true,
  readCameraRoll: async (wanted: string) => mockAssets.filter(({ kind }) => kind === wanted),
  prepareAsset: async (asset: object) => ({ ...asset, uri: "file:///prepared" }),
  chooseMedia: async () => mockChosen,
}));
jest.mock("../../../platform/LoopedVideo", () => ({ LoopedVideo: () => null }));

beforeAll(() => TranslationHelper.start());

async function open() {
  const navigation = fakeNavigation();
  const onShareMediaClose = jest.fn();
  const onSendMedia = jest.fn();
  render(
    <PageContext value={navigation}>
      <SelectorCameraRoll threadId={7} {...{ onShareMediaClose, onSendMedia }} />
    </PageContext>,
  );
  // Lets the promises that start on mounting settle, so the tests begin with the permission
  // answered.
  await act(async () => {});
  const shared = { threadId: 7, onClose: onShareMediaClose, onSend: onSendMedia };
  return { navigation, onShareMediaClose, shared };
}

async function press(name: string | RegExp) {
  // `findByRole` waits for the button, and the async `act` lets the work that the press starts
  // finish before the next step.
  await act(async () => fireEvent.press(await screen.findByRole("button", { name })));
}

test("photos and videos of the phone lead to the page that sends them", async () => {
  jest.spyOn(ConversationController, "hasPermissions").mockResolvedValue(true);
  const { navigation, onShareMediaClose, shared } = await open();
  await press("Camera roll 1");
  await press("Photos and videos");
  expect(screen.UNSAFE_queryAllByType(LoopedVideo)).toHaveLength(0);
  // Nothing is laid out in the test renderer, so the report of cells in sight is sent by hand.
  // Before it no player is mounted; after it there is one.
  const viewableItems = [{ item: mockAssets[1] }];
  fireEvent(screen.UNSAFE_getByType(FlatList), "viewableItemsChanged", { viewableItems });
  expect(screen.UNSAFE_queryAllByType(LoopedVideo)).toHaveLength(1);
  await press("Camera roll 1, 01:15");
  await press("Photo library");
  // One close for each asset that was opened: the photo, the video and the one from the library.
  expect(onShareMediaClose).toHaveBeenCalledTimes(3);
  const prepared = { uri: "file:///prepared" };
  // `libraryId` keeps the asset's first address, while the data carries the prepared one.
  const [photo, video] = mockAssets.map(({ uri }) => ({ ...shared, libraryId: uri }));
  expect(navigation.navigate.mock.calls).toEqual([
    [Path.PATH_INBOX_MEDIASHARING, { ...photo, dataPhoto: prepared, dataVideo: null }],
    [Path.PATH_INBOX_MEDIASHARING, { ...video, dataPhoto: null, dataVideo: prepared }],
    [
      Path.PATH_INBOX_MEDIASHARING,
      { ...shared, dataPhoto: null, dataVideo: { uri: mockChosen.uri } },
    ],
  ]);
});

test("a member who has refused is asked again, and then finds the photos", async () => {
  jest.spyOn(ConversationController, "hasPermissions").mockResolvedValue(false);
  const request = jest.spyOn(ConversationController, "requestPermissions");
  // The opening panel uses up the first answer, and the press gets the second.
  request.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  const settings = jest.spyOn(Permissions, "openSettings");
  await open();
  expect(screen.queryByRole("button", { name: /Camera roll/ })).toBeNull();
  await press("Allow Camera & Library Access");
  await screen.findByRole("button", { name: "Camera roll 1" });
  // The second request was granted, so there was no reason to leave for the settings.
  expect(settings).not.toHaveBeenCalled();
});
