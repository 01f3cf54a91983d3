/*
 * Runs the presenter of the media sharing page against a test service and keeps one list, in
 * order, of what the page tells the outside: "send", "close" and "back". The tests open a page,
 * act on it or on its camera as a member would, and compare that list; those about sending a photo
 * or video twice also count the requests that the service got.
 */
import { serviceForTests } from "../../../api/TestService";
import { ConversationController } from "../../../controllers";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { fakeNavigation } from "../../fakeNavigation";
import { MediaSharingPresenter } from "./MediaSharingPresenter";

const DANIEL = 1002;
const VIDEO = "clip.uploadVideo";
const PHOTO = "clip.uploadPhoto";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());

function open(params: Partial<PageProps<typeof Path.PATH_INBOX_MEDIASHARING>>) {
  const heard: string[] = [];
  const navigation = fakeNavigation();
  navigation.goBack.mockImplementation(() => heard.push("back"));
  const page = new MediaSharingPresenter({
    ...params,
    navigation,
    threadId: DANIEL,
    onClose: () => heard.push("close"),
    onSend: () => heard.push("send"),
  });
  // The page is live from here on. Calling `end` stands for the member leaving it.
  return { heard, page, end: page.start() };
}

test("a photo that couldn't be sent stays with its text, and is then sent once", async () => {
  jest.spyOn(console, "error").mockImplementation();
  const { heard, page, end } = open({ dataVideo: { uri: await service.newVideo() } });
  page.onChangeMessage(" At the lake ");
  page.onChangeExpiring(true);
  await service.fail(VIDEO, { kind: "lost" });
  await page.camera.onPressSend();
  // The press resolves although the sending failed, so only the empty list shows that the page
  // stayed open.
  expect(heard).toEqual([]);
  expect(page.state.message).toBe(" At the lake ");
  expect(page.camera.state).toMatchObject({ isSending: false, capture: page.chosen });

  await Promise.all([page.camera.onPressSend(), page.camera.onPressSend()]);
  // The page is still seen while it closes.
  await page.camera.onPressSend();
  expect(heard).toEqual(["send", "back"]);
  const sent = { toId: DANIEL, expiring: true, message: " At the lake " };
  // Two requests in all: the lost one, and a single one for the three presses after it. The spaces
  // around the text are kept.
  expect(await service.paramsOf(VIDEO)).toEqual([sent, sent]);
  end();
});

test.each(["drop", "brokenJson"] as const)(
  "a photo whose answer is lost by %p counts as sent",
  async (kind) => {
    const { heard, page, end } = open({ dataPhoto: { uri: await service.newPicture() } });
    // The app has to know the server's time, which comes with its first answer.
    await ConversationController.getConversation(DANIEL);
    await service.fail(PHOTO, { kind });
    await page.camera.onPressSend();
    expect(heard).toEqual(["send", "back"]);
    expect(await service.paramsOf(PHOTO)).toHaveLength(1);
    end();
  },
);

test("the conversation hears of a photo that was sent after the member had left, and no other page closes", async () => {
  const { heard, page, end } = open({ dataPhoto: { uri: await service.newPicture() } });
  // Not awaited, so that the page ends while the photo is still on its way.
  page.camera.onPressSend();
  end();
  while (heard.length === 0) {
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
  // One more round of timers gives a wrong "back" the time to reach the list before it is
  // compared.
  await new Promise((resolve) => setTimeout(resolve));
  expect(heard).toEqual(["send"]);
});

test("a photo is sent once when its sender leaves on a slow line, finds nothing, and chooses it again", async () => {
  const { sharePhoto } = ConversationController;
  let arrive = () => {};
  const line = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // Holds each upload until `arrive` is called. The real method was taken out beforehand, as the
  // spy would otherwise call itself.
  jest
    .spyOn(ConversationController, "sharePhoto")
    .mockImplementation((...photo) => line.then(() => sharePhoto(...photo)));
  // The presenter names a sending by libraryId before it falls back on the path, so both choices
  // count as the same photo.
  const choose = async () =>
    open({ dataPhoto: { uri: await service.newPicture() }, libraryId: "photo 7" });
  const first = await choose();
  first.page.camera.onPressSend();
  first.end();
  const again = await choose();
  const sending = again.page.camera.onPressSend();
  arrive();
  await sending;
  expect(again.heard).toEqual(["send", "back"]);
  expect(await service.paramsOf(PHOTO)).toHaveLength(1);
  again.end();
});

test("the way back leads from a chosen photo to where it was chosen, and from a new one to the camera", () => {
  const chosen = open({ dataPhoto: { uri: "photo.jpg" } });
  chosen.page.onPressBackToRecord();
  expect(chosen.heard).toEqual(["back"]);

  // With nothing chosen beforehand, the way back stays within the page, and the text survives it.
  const { heard, page } = open({});
  page.onChangeMessage("Look");
  page.onPressBackToRecord();
  expect(heard).toEqual([]);
  expect(page.state.message).toBe("Look");
  page.onClosePress();
  expect(heard).toEqual(["close", "back"]);
});
