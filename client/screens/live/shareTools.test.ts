/*
 * Checks toolsOf as a plain function, and shareWith against a test service with spies on the
 * host's module and the clipboard. What the member is told is read from the toasts of a
 * TestMember, a new one for each test.
 */
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import * as clipboard from "../../platform/clipboard";
import { InviteModule } from "../../platform/host";
import { TestMember } from "../../rules/TestMember";
import { shareWith, toolsOf } from "./shareTools";

const service = serviceForTests();
/**
 * The stream type is text, as in a page's address; the service has to get the number 2.
 */
const video = { imageUrl: "a.png", streamType: "2", streamerName: "Ann", videoId: "5" };

let member: TestMember;
beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  member = new TestMember();
});
afterEach(() => member.leave());

test("the host's tools come first, however they are written, and none twice", () => {
  expect(toolsOf(["WhatsApp", "copy"])).toEqual(["whatsapp", "copy", "more"]);
  expect(toolsOf("sms,Mail")).toEqual(["sms", "mail", "copy", "more"]);
  // Splitting an empty text gives one empty name, which the filter drops.
  expect(toolsOf("")).toEqual(["copy", "more"]);
  expect(toolsOf(["Messenger", "unheard-of"])).toEqual(["messenger", "copy", "more"]);
});

test("each tool sends what the server says for it", async () => {
  const send = jest.spyOn(InviteModule, "sendOther").mockResolvedValue(null);
  const copy = jest.spyOn(clipboard, "copyText").mockResolvedValue();
  await shareWith("more", video);
  // Only the start and the video's id at the end are fixed.
  const link = expect.stringMatching(/^http.*video=5$/);
  expect(send).toHaveBeenCalledWith(expect.stringContaining("Ann"), "Ann is live", link);
  await shareWith("copy", video);
  expect(copy).toHaveBeenCalledWith(link);
  expect(member.toasts).toEqual([expect.objectContaining({ text: "Link copied" })]);
  expect(await service.paramsOf("liveme.getShareData")).toMatchObject([
    { shareType: "more", streamType: 2 },
    { shareType: "copy" },
  ]);
});

test.each(["copy", "sms", "messenger"])(
  "the member is told if they can't share by %s",
  async (tool) => {
    // Matters for "copy" alone. "messenger" has a name but no action, so it fails before the
    // server is asked.
    jest.spyOn(clipboard, "copyText").mockRejectedValue(new Error("The browser refuses"));
    await shareWith(tool, video);
    expect(member.toasts).toEqual([expect.objectContaining({ text: "Something went wrong" })]);
  },
);
