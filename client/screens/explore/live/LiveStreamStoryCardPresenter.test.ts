/*
 * Runs the presenter against a test service that plays the server and the live room, with mocks in
 * place of the card's owner. Each test gets a live story from `beforeEach`, opens a card with
 * `open`, acts through the card or through `room` and `service.control`, and then waits for a
 * state, since answers and room events arrive later. `leave` and `stop` are shared with
 * `afterEach`, which ends the visit and waits for its last calls before the service goes down.
 */
import { ExploreModule } from "../../../api/ExploreModule";
import { serviceForTests } from "../../../api/TestService";
import { ExploreController } from "../../../controllers";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { Story } from "../../../model/stories";
import { waitForState } from "../../waitForState";
import { LiveStreamStoryCardPresenter } from "./LiveStreamStoryCardPresenter";

const EMAIL = "member@demo.example";

let leave: () => void;
let story: Story;
let stop: jest.SpyInstance;

// Stands above `serviceForTests`, because its own `afterEach` ends the service.
afterEach(async () => {
  leave();
  // `leave` doesn't wait for the call it sends, so its promise is taken from the spy. `allSettled`
  // also accepts calls that fail.
  await Promise.allSettled(stop.mock.results.map(({ value }) => value));
});

const service = serviceForTests();

beforeAll(() => TranslationHelper.start());
beforeEach(async () => {
  // Keeps `afterEach` from leaving the previous test's card if this test never opens one.
  leave = () => {};
  jest.spyOn(console, "warn").mockImplementation();
  const [live] = (await ExploreModule.getLiveStories(1)) ?? [];
  if (!live) {
    throw new Error("Nobody is live");
  }
  story = live;
  // Only watches: without a mock implementation, the real method still runs.
  stop = jest.spyOn(ExploreController, "stopViewingLiveStream");
});

/**
 * Opens a card as the screen would: start the presenter, then watch the stream. The mocks accept
 * each vote and message unless a test says otherwise.
 */
function open() {
  const events = {
    onPressLike: jest.fn(async () => true),
    onPressSuperLike: jest.fn(async () => true),
    onPressSendMessage: jest.fn(async () => true),
    onTypingChanged: jest.fn(),
    onDraftChanged: jest.fn(),
    onStreamEnded: jest.fn(),
  };
  const card = new LiveStreamStoryCardPresenter({ story, ...events });
  const end = card.start();
  const leaveStream = card.watchStream();
  // A test may have called `leaveStream` already; the second call sends nothing, because a visit
  // that has ended ignores it.
  leave = () => {
    leaveStream();
    end();
  };
  return { card, events, leaveStream };
}
type Card = LiveStreamStoryCardPresenter;

const reach = (card: Card, content: Card["state"]["content"]) =>
  waitForState(card, (state) => state.content === content);
/**
 * Makes something happen in the streamer's room, as if another person there had done it.
 */
const room = (action: string, data: object) =>
  service.control("/room", { memberId: story.userId, action, data });
const linesOf = ({ log }: Card) => log.state.lines.map(({ message }) => message);
const hears = (card: Card, text: string) =>
  waitForState(card.log, () => linesOf(card).includes(text));
const user = (userid: number) => ({ userid, firstName: "Ann", gender: "FEMALE" });
/**
 * Keeps the start and stop calls, in the order in which the service got them.
 */
const streamCalls = async () =>
  (await service.calls()).filter((method) => /ViewingLiveStream$/.test(method));

/** A call that nobody waits for may still be on its way. */
async function untilStopped(times: number): Promise<void> {
  const stops = async () => (await streamCalls()).filter((each) => /stop/.test(each)).length;
  // Has no limit of its own: if the calls never come, Jest's timeout fails the test.
  while ((await stops()) < times) {
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
}

test("a viewer sees the room's last four messages, and can leave the room and come back", async () => {
  const { card, leaveStream } = open();
  await hears(card, "joined");
  expect([card.state.content, card.log.state.viewers]).toEqual(["broadcasting", 1]);
  for (const message of ["1", "2", "3", "4"]) {
    await room("message", { message, user: user(Number(message)) });
  }
  await room("message", { message: "5", user: user(story.userId ?? 0) });
  await hears(card, "5");
  // Six lines have arrived, "joined" and "1" to "5", and the oldest two have dropped out.
  expect(linesOf(card)).toEqual(["2", "3", "4", "5"]);
  expect(card.log.state.lines.map(({ isStreamer }) => isStreamer)).toEqual([
    ...[false, false, false],
    true,
  ]);
  leaveStream();
  await untilStopped(1);
  expect(card.state.content).toBe("loading");
  expect(linesOf(card)).toEqual([]);
  // A new visit on the same card: it announces the viewer again, so each start below has its own
  // stop.
  const returned = card.watchStream();
  await reach(card, "broadcasting");
  returned();
  await untilStopped(2);
  expect(await streamCalls()).toEqual([
    "Explore.startViewingLiveStream",
    "Explore.stopViewingLiveStream",
    "Explore.startViewingLiveStream",
    "Explore.stopViewingLiveStream",
  ]);
});

test("after a break of the connection, the viewer is back in the room and sees each message once", async () => {
  const { card } = open();
  await hears(card, "joined");
  await service.control("/cut", { email: EMAIL, memberId: story.userId });
  // Waits for the second "joined", so that the next message is sent when the viewer is back in the
  // room.
  await waitForState(card.log, () => linesOf(card).length === 2);
  await room("message", { message: "Again", user: user(1) });
  await hears(card, "Again");
  expect(linesOf(card)).toEqual(["joined", "joined", "Again"]);
  // Both are start calls: a cut line makes `LiveViewing` announce the viewer again, without a stop
  // in between.
  expect(await streamCalls()).toHaveLength(2);
});

test.each<[string, end: () => Promise<unknown>]>([
  ["the streamer", () => service.control("/live", { memberId: story.userId, isOn: false })],
  ["a moderator", () => service.control("/remove-stream", { memberId: story.userId })],
])("when %s ends the stream, the card says so, and the next person may come", async (_who, end) => {
  const { card, events } = open();
  await reach(card, "broadcasting");
  await end();
  await reach(card, "ended");
  expect(card.state.hasWatched).toBe(true);
  // Exactly one call: once the visit has ended, a room that closes afterwards no longer leads to
  // another announcement.
  expect(events.onStreamEnded.mock.calls).toEqual([[story]]);
});

test("a stream that was over before the viewer came says so", async () => {
  // The story was fetched before this, so the card still begins with "loading" and learns of the
  // end from the answer to its start call.
  await service.control("/live", { memberId: story.userId, isOn: false });
  const { card, events } = open();
  await reach(card, "ended");
  expect([card.state.hasWatched, events.onStreamEnded.mock.calls.length]).toEqual([false, 1]);
});

test("a viewer who leaves before the server has let them in isn't counted", async () => {
  const answer = await service.hold("Explore.startViewingLiveStream");
  const { card, leaveStream } = open();
  await answer.isKept();
  leaveStream();
  // Only the start call so far: the stop has to wait for the answer, or it could arrive first and
  // leave the viewer counted.
  expect(await streamCalls()).toHaveLength(1);
  await answer.release();
  await untilStopped(1);
  // The late answer let the viewer in, yet it no longer changes the card.
  expect(card.state.content).toBe("loading");
  const [again] = (await ExploreModule.getLiveStories(1)) ?? [];
  expect(again?.liveStream?.viewers).toBe(0);
});

test("the viewer can try again after a failed connection", async () => {
  // A call that throws leads to "failed", while an answer without success would lead to "ended".
  await service.fail("Explore.startViewingLiveStream", { kind: "lost" });
  const { card } = open();
  await reach(card, "failed");
  card.retry();
  await reach(card, "broadcasting");
});

test("hundreds of likes are drawn in a few steps, and only the last ten of them", async () => {
  const { card } = open();
  await hears(card, "joined");
  let drawn = 0;
  card.log.watch(() => {
    drawn++;
  });
  const ids = Array.from({ length: 200 }, (_, index) => index + 1);
  await Promise.all(ids.map((id) => room("like", { user: user(id) })));
  await waitForState(card.log, ({ likes }) => likes.length === 10);
  // Ten likes may be there long before all 200 have come. This message is sent after them, so its
  // arrival shows that the log has had its chance to grow past ten.
  await room("message", { message: "Enough", user: user(1) });
  await hears(card, "Enough");
  expect(card.log.state.likes).toHaveLength(10);
  // One change for each like would give at least 200.
  expect(drawn).toBeLessThan(100);
});

test("the room sees each like and share, and one of the likes counts for the streamer", async () => {
  // Without a relation the streamer isn't a match yet, so that a like is also passed to the owner.
  story.relation = [];
  const { card, events } = open();
  await hears(card, "joined");
  card.like();
  // `liked` is still false at this second press, so the single `onPressLike` call expected below
  // rests on `action` here, and on `liked` only for the third press.
  card.like();
  await waitForState(card.log, ({ likes }) => likes.length === 2);
  await waitForState(card, ({ liked }) => liked);
  card.like();
  await waitForState(card.log, ({ likes }) => likes.length === 3);
  card.onShared("whatsapp");
  await waitForState(card.log, ({ shares }) => shares === 1);
  expect(events.onPressLike).toHaveBeenCalledTimes(1);
});

test("a message goes to the room, or to the streamer after the end, and comes back if it can't be sent", async () => {
  const { card, events } = open();
  const { onPressSendMessage } = events;
  await reach(card, "broadcasting");
  card.type("  ");
  expect(card.send()).toBeNull();
  card.type("Hello!");
  onPressSendMessage.mockResolvedValueOnce(false);
  const sending = card.send();
  // Typed while "Hello!" is on its way: `send` refuses it, and the failed message is later put
  // before it on a line of its own.
  card.type("And");
  expect(card.send()).toBeNull();
  await sending;
  expect(card.state.message).toBe("Hello!\nAnd");
  await service.control("/live", { memberId: story.userId, isOn: false });
  await reach(card, "ended");
  // The mock's single false is used up, so this one succeeds and the field stays empty. As the
  // stream is over, it goes out as a comment.
  await card.send();
  expect(onPressSendMessage.mock.calls).toEqual([
    ["streamMessage", story, "Hello!"],
    ["streamComment", story, "Hello!\nAnd"],
  ]);
  expect(card.state.message).toBe("");
});
