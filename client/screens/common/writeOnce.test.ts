/*
 * Checks that words whose sending failed without a clear answer are neither sent twice nor lost
 * from view. Both tests make the test service fail the request itself and then the look into the
 * conversation that would settle the matter.
 */
import { PhotoModule } from "../../api/PhotoModule";
import { QaModule } from "../../api/QaModule";
import { serviceForTests } from "../../api/TestService";
import { haveArrivedAfterAll, writeOnce } from "./writeOnce";

const service = serviceForTests();

test("a comment that may have arrived already isn't sent again from the next member's account", async () => {
  const words = { userId: 105, photoId: 1, text: "Where was it?" };
  // Both calls use the same words and so find the same stored note of the first try.
  const write = () =>
    writeOnce(words, async () => (await PhotoModule.comment(105, 1, words.text))?.success === true);
  await service.fail("photo.comment", { kind: "lost" });
  await service.fail("Messages.getConversation", { kind: "lost" });
  await expect(write()).rejects.toThrow();

  const answer = await service.hold("Messages.getConversation");
  // The expectation is attached before the answer is released, so that the rejection finds a
  // handler as soon as it comes.
  const again = expect(write()).rejects.toThrow();
  await answer.isKept();
  await service.signIn("premium");
  await answer.release();
  await again;
  expect(await service.paramsOf("photo.comment")).toHaveLength(1);
});

test("a comment on an answer that arrived as the line went down is found once it is back", async () => {
  const userId = 101;
  const { questions } = (await QaModule.getQuestionsForUserWithFilter(userId, 0, 1, null)) ?? {};
  const questionId = questions?.[0]?.questionId ?? 0;
  const words = { userId, questionId, text: "Me too!" };
  // Nothing has been tried yet, so no note is stored and the answer is false without a request.
  expect(await haveArrivedAfterAll(words)).toBe(false);
  await service.fail("qa.commentOnQuestion", { kind: "drop" });
  // Two failures: one is used up within `writeOnce`, the other by the first check after it. That
  // check answers false but keeps the note, so the next one can find the comment.
  await service.fail("Messages.getConversation", { kind: "lost" }, 2);
  const send = async () =>
    (await QaModule.commentOnQuestion(userId, questionId, words.text))?.success === true;
  await expect(writeOnce(words, send)).rejects.toThrow();
  expect(await haveArrivedAfterAll(words)).toBe(false);
  expect(await haveArrivedAfterAll(words)).toBe(true);
});
