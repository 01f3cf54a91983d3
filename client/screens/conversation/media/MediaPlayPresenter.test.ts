/*
 * Runs the presenter without its page against a test service, and checks when a photo or video
 * that may be seen once counts as seen. `open` stands in for the page, each test then calls what
 * the page would call, and `left` asks the service what can still be opened. Reports to the server
 * aren't awaited by the presenter, so the tests poll for their effect.
 */
import { ConversationModule } from "../../../api/ConversationModule";
import { serviceForTests } from "../../../api/TestService";
import { ClipsController, SplashController } from "../../../controllers";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { Clip } from "../../../model/clips";
import { optionsOf } from "../../../model/noticeOptions";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { MediaPlayPresenter } from "./MediaPlayPresenter";

beforeAll(() => TranslationHelper.start());
/**
 * Each test signs in before anything else and expects to find the photo or video unseen, though an
 * earlier test has used it up.
 */
const service = serviceForTests("member");

async function attachments(): Promise<Clip[]> {
  // The thread's number is what follows the first "=" in the start page's address.
  const threadId = Number((await SplashController.getStartPage()).split("=")[1]);
  const conversation = await ConversationModule.getConversation(threadId, undefined, true);
  // A message without an attachment yields an empty array, which `flatMap` drops.
  return (conversation?.messages ?? []).flatMap((message) => optionsOf(message).attachment ?? []);
}

async function open(clip: Clip, isOwner = false) {
  const navigation = fakeNavigation();
  const onMediaUpdate = jest.fn();
  const presenter = new MediaPlayPresenter({
    navigation,
    fromId: Number(clip.fromId),
    mediaId: Number(clip.attachmentId),
    mediaType: clip.type,
    isOwner,
    onMediaUpdate,
  });
  // Calling `end` runs what was registered with `untilEnd`, here `finish`, as when the page goes
  // away without `close`.
  const end = presenter.start();
  // Before the clip has come, `finish` returns early and nothing would be counted.
  await waitForState(presenter, ({ media }) => media !== null);
  return { presenter, navigation, onMediaUpdate, end };
}

/** The captions of the photos and videos that can still be opened. */
const left = async () =>
  (await attachments()).filter((clip) => !clip.reachedPlayLimit).map(({ message }) => message);
const PHOTO = "Look quickly!";
const VIDEO = "And this is how it sounds";

test("a photo to be seen once is used up however the page closes, but not before it could be seen", async () => {
  await service.signIn("chat-seen-once");
  const clips = await attachments();
  const clipWith = (caption: string) => clips.find(({ message }) => message === caption) as Clip;
  const before = await left();
  expect(before).toEqual(expect.arrayContaining([PHOTO, VIDEO]));

  // The clip is loaded but `isThere` is still false, so an expiring photo isn't counted. The first
  // `close` sets `isOver`, which makes the second one and `end` do nothing.
  const early = await open(clipWith(PHOTO));
  early.presenter.close();
  early.presenter.close();
  early.end();
  expect(early.navigation.goBack).toHaveBeenCalledTimes(1);
  expect(early.onMediaUpdate).not.toHaveBeenCalled();

  const seen = await open(clipWith(PHOTO));
  seen.presenter.onPicture(true);
  // The phone's back key closes the page without `close`.
  seen.end();
  // Unlike the photo, the video is reported by `close` and not when it begins. The `end` after it
  // must not count a second time.
  const video = await open(clipWith(VIDEO));
  video.presenter.onThere();
  video.presenter.close();
  video.end();
  for (const { onMediaUpdate } of [seen, video]) {
    expect(onMediaUpdate).toHaveBeenCalledTimes(1);
    // The count goes from none to 1, and `reachedPlayLimit` takes over the value of `expiring`.
    expect(onMediaUpdate.mock.lastCall?.[0]).toMatchObject({
      playCount: 1,
      reachedPlayLimit: true,
    });
  }
  // Both reports may still be under way here. If one never arrives, the loop goes on until the
  // test times out.
  while ((await left()).length > before.length - 2) {
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
  expect(await left()).toEqual(before.filter((text) => text !== PHOTO && text !== VIDEO));
});

test("a photo to be seen once is used up as soon as it shows, even if the app ends then", async () => {
  await service.signIn("chat-seen-once");
  const photo = (await attachments()).find(({ message }) => message === PHOTO) as Clip;
  // Neither `close` nor `end` is called in this test, so the report can only come from
  // `onPicture`.
  const { presenter } = await open(photo);
  expect(await left()).toContain(PHOTO);
  presenter.onPicture(true);
  while ((await left()).includes(PHOTO)) {
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
});

test("a video to be seen once doesn't play again after the app has ended in its middle", async () => {
  await service.signIn("chat-seen-once");
  const video = (await attachments()).find(({ message }) => message === VIDEO) as Clip;
  const { presenter } = await open(video);
  presenter.onThere();
  // Must be asked before `getClip`: it shows that beginning the video hasn't used it up yet.
  expect(await left()).toContain(VIDEO);
  // Asking for the same video again is refused, since `onThere` noted that it had begun.
  expect(await ClipsController.getClip(Number(video.attachmentId))).toMatchObject({
    success: false,
  });
  expect(await left()).not.toContain(VIDEO);
});

test("a photo that was seen is used up, even if the first report of that is lost", async () => {
  await service.signIn("chat-seen-once");
  const photo = (await attachments()).find(({ message }) => message === PHOTO) as Clip;
  const { presenter } = await open(photo);
  // When the report from `onPicture` fails, `isMarked` resolves to false, so the one that `close`
  // queues behind it tells the server again.
  await service.fail("clip.setPhotoSeen", { kind: "lost" });
  presenter.onPicture(true);
  presenter.close();
  while ((await left()).includes(PHOTO)) {
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
});

test("a photo that can't be loaded closes its page, and isn't used up", async () => {
  await service.signIn("chat-seen-once");
  // Keeps the expected error, which `fail` logs, out of the test's output.
  const error = jest.spyOn(console, "error").mockImplementation();
  const clips = await attachments();
  const photo = clips.find(({ message }) => message === PHOTO) as Clip;
  const { presenter, navigation, onMediaUpdate, end } = await open(photo);
  // The failure leaves the page and sets `isOver`, so the `end` that follows neither counts the
  // photo nor goes back again.
  presenter.onPicture(false);
  end();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(onMediaUpdate).not.toHaveBeenCalled();
  expect(await left()).toContain(PHOTO);
  error.mockRestore();
});
