/*
 * Checks sending a clip when the service loses the request, drops its answer or holds the answer
 * back. A failed clip is tried again in the first test; in the second, two sendings overlap.
 */
import { serviceForTests } from "../../../api/TestService";
import { ClipsController, ConversationController } from "../../../controllers";
import { shareOnce } from "./shareOnce";

const DANIEL = 1002;
const CLIP = "Clip.uploadVideo";

const service = serviceForTests();

test("a clip whose answer is lost counts as sent, and one that never arrived can be sent again", async () => {
  const path = await service.newVideo();
  const send = () => shareOnce(DANIEL, "video", () => ClipsController.sendClip(DANIEL, path, true));
  // The app has to know the server's time, which comes with its first answer.
  await ConversationController.getConversation(DANIEL);
  await service.fail(CLIP, { kind: "lost" });
  await expect(send()).rejects.toThrow();
  await service.fail(CLIP, { kind: "drop" });
  await expect(send()).resolves.toBe(true);
  // The lost request and the one whose answer was dropped: no third upload was needed to learn
  // that the clip had arrived.
  expect(await service.paramsOf(CLIP)).toHaveLength(2);
});

test("a clip that never arrived isn't taken for another one sent at the same time", async () => {
  const send = async () => {
    const path = await service.newVideo();
    return shareOnce(DANIEL, "video", () => ClipsController.sendClip(DANIEL, path, true));
  };
  await ConversationController.getConversation(DANIEL);
  const answer = await service.hold(CLIP);
  const first = send();
  await answer.isKept();
  await service.fail(CLIP, { kind: "lost" });
  // It has to fail: the first clip, still waiting for its answer, must not pass for this one.
  await expect(send()).rejects.toThrow();
  await answer.release();
  expect(await first).toBe(true);
});
