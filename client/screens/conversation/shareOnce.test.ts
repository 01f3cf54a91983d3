/*
 * Checks that a clip reaches the conversation once, even when the connection fails at a bad
 * moment. Two failures are played through: "lost" stands for a request that never arrived, "drop"
 * for one that arrived but whose answer didn't. The number of uploads shows whether a press sent
 * the clip again or recognised it as sent.
 */
import { serviceForTests } from "../../api/TestService";
import { ClipsController, ConversationController } from "../../controllers";
import { shareOnce } from "./shareOnce";

const DANIEL = 1002;
const CLIP = "Clip.uploadVideo";

const service = serviceForTests();
// The app has to know the server's time, which comes with its first answer.
beforeEach(() => ConversationController.getConversation(DANIEL));

/** Returns what the button below a new clip does. */
async function record() {
  // The path is made once for each recording, so repeated presses share a name and count as the
  // same message. The text is part of the name, too.
  const path = await service.newVideo();
  return (text = "") =>
    shareOnce({ threadId: DANIEL, look: "video", name: [path, text] }, () =>
      ClipsController.sendClip(DANIEL, path, true),
    );
}

test("a clip whose answer is lost counts as sent, and one that never arrived can be sent again", async () => {
  const send = await record();
  await service.fail(CLIP, { kind: "lost" });
  await expect(send()).rejects.toThrow();
  await service.fail(CLIP, { kind: "drop" });
  await expect(send()).resolves.toBe(true);
  // One upload was lost and one dropped; the count includes failed requests.
  expect(await service.paramsOf(CLIP)).toHaveLength(2);
});

test("a clip that arrives as the line goes down is sent once, however often the member presses", async () => {
  const send = await record();
  await service.fail(CLIP, { kind: "drop" });
  // While the conversation can't be read either, nothing tells whether the clip arrived, so two
  // presses fail. The third finds it there and needs no second upload.
  await service.fail("Messages.getConversation", { kind: "lost" }, 2);
  await expect(send()).rejects.toThrow();
  await expect(send()).rejects.toThrow();
  await expect(send()).resolves.toBe(true);
  expect(await service.paramsOf(CLIP)).toHaveLength(1);
  // Another text makes another message of it.
  await expect(send("Look!")).resolves.toBe(true);
  expect(await service.paramsOf(CLIP)).toHaveLength(2);
});

test("a clip is sent once, too, right after the phone has slept", async () => {
  const send = await record();
  // Moves the phone's clock on by an hour (3,600,000 milliseconds) after the server's time was
  // learned, so the time known from before no longer fits.
  const hour = Date.now() + 3_600_000;
  jest.spyOn(Date, "now").mockReturnValue(hour);
  await service.fail(CLIP, { kind: "drop" });
  await service.fail("Messages.getConversation", { kind: "lost" });
  await expect(send()).rejects.toThrow();
  await expect(send()).resolves.toBe(true);
  expect(await service.paramsOf(CLIP)).toHaveLength(1);
});

test("a clip that never arrived isn't taken for another one sent at the same time", async () => {
  const answer = await service.hold(CLIP);
  const first = (await record())();
  // The first upload must be held before the failure is set, so that the failure hits the second
  // clip.
  await answer.isKept();
  await service.fail(CLIP, { kind: "lost" });
  await expect((await record())()).rejects.toThrow();
  await answer.release();
  expect(await first).toBe(true);
});

test("two clips that arrive as the line goes down are both sent once, though others went out since", async () => {
  const clips = [await record(), await record()];
  // Both uploads arrive without an answer and both looks at the conversation fail, so each clip
  // stays in doubt while a third one is sent.
  await service.fail(CLIP, { kind: "drop" }, 2);
  await service.fail("Messages.getConversation", { kind: "lost" }, 2);
  await Promise.all(clips.map((send) => expect(send()).rejects.toThrow()));
  await expect((await record())()).resolves.toBe(true);
  for (const send of clips) {
    await expect(send()).resolves.toBe(true);
  }
  // Two clips in doubt and the one in between: the later presses uploaded nothing.
  expect(await service.paramsOf(CLIP)).toHaveLength(3);
});

test("a clip that got lost isn't taken for one that was sent right before it", async () => {
  await expect((await record())()).resolves.toBe(true);
  await service.fail(CLIP, { kind: "lost" });
  const send = await record();
  // Resolving here would mean that the earlier clip was mistaken for this one. The total is three
  // uploads: the earlier clip, the lost try and its repeat.
  await expect(send()).rejects.toThrow();
  await expect(send()).resolves.toBe(true);
  expect(await service.paramsOf(CLIP)).toHaveLength(3);
});
