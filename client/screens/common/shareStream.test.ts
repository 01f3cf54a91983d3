/*
 * Runs shareStream once for each way of sharing, first with platform calls that succeed, then with
 * the same calls failing. Each row gives the way and what the platform must receive: an object for
 * Facebook, a string for the other two. A TestMember collects the toasts, which shows that a
 * failure is told.
 */
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import * as addresses from "../../platform/addresses";
import * as clipboard from "../../platform/clipboard";
import { type FacebookLink, FacebookModule } from "../../platform/host";
import { TestMember } from "../../rules/TestMember";
import { type ShareWay, shareStream } from "./shareStream";

/**
 * The "?", "=" and "&" in this address show whether it is encoded: for WhatsApp "&ref=7" has to
 * become "%26ref%3D7", or the text would end before it.
 */
const stream = { shareUrl: "https://a.example/live?id=5&ref=7", shareDescription: "Ann is live" };

beforeAll(() => TranslationHelper.start());
afterEach(() => jest.restoreAllMocks());

test.each<[way: ShareWay, told: unknown]>([
  ["facebook", { contentUrl: stream.shareUrl, contentDescription: "Ann is live" }],
  ["whatsapp", "whatsapp://send?text=https%3A%2F%2Fa.example%2Flive%3Fid%3D5%26ref%3D7"],
  ["link", stream.shareUrl],
])(
  "by %s, friends get the whole address of a stream, and the member is told if that fails",
  async (way, told) => {
    jest.spyOn(console, "error").mockImplementation();
    const member = new TestMember();
    const sent: unknown[] = [];
    const take = async (what: string | FacebookLink) => void sent.push(what);
    const calls = [
      jest.spyOn(addresses, "openAddress").mockImplementation(take),
      jest.spyOn(clipboard, "copyText").mockImplementation(take),
      jest.spyOn(FacebookModule, "showShareDialog").mockImplementation(take),
    ];
    jest.spyOn(FacebookModule, "canShowShareDialog").mockResolvedValue(true);
    expect(await shareStream(stream, way)).toBe(true);
    // Facebook's object may hold further fields, while a string has to match exactly.
    expect(sent).toEqual([typeof told === "object" ? expect.objectContaining(told) : told]);

    for (const call of calls) {
      // From here on each of the three spies rejects, so whichever one the way uses makes
      // shareStream answer false.
      call.mockRejectedValue(new Error("Refused"));
    }
    expect(await shareStream(stream, way)).toBe(false);
    expect(member.toasts).toHaveLength(1);
    member.leave();
  },
);
