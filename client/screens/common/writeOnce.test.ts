import { PhotoModule } from "../../api/PhotoModule";
import { serviceForTests } from "../../api/TestService";
import { writeOnce } from "./writeOnce";

const service = serviceForTests();

test("a comment that may have arrived already isn't sent again from the next member's account", async () => {
  const words = { userId: 105, photoId: 1, text: "Where was it?" };
  const write = () =>
    writeOnce(words, async () => (await PhotoModule.comment(105, 1, words.text))?.success === true);
  await service.fail("photo.comment", { kind: "lost" });
  await service.fail("Messages.getConversation", { kind: "lost" });
  await expect(write()).rejects.toThrow();

  const answer = await service.hold("Messages.getConversation");
  const again = expect(write()).rejects.toThrow();
  await answer.isKept();
  await service.signIn("premium");
  await answer.release();
  await again;
  expect(await service.paramsOf("photo.comment")).toHaveLength(1);
});
