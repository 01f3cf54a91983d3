/*
 * Drives the presenter of the member's own stream against a test service, with a fake publisher,
 * navigation and app state. The tests start a stream, then break or leave it at various moments,
 * and check the stage, the calls to the server and that the camera stops. Stopping runs on without
 * being awaited by the presenter, so the tests wait for the server's list of calls before they go
 * on or end.
 */
import { serviceForTests } from "../../../api/TestService";
import { ExploreController } from "../../../controllers";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { NO_PUBLISHER } from "./LivePublisher";
import { LiveStreamBroadcasterPresenter } from "./LiveStreamBroadcasterPresenter";

/**
 * Jest lifts `jest.mock` above the imports and lets its factories use only outer variables whose
 * names begin with "mock". They are read when the functions are called, not when the factory runs.
 */
let mockState = "active";
const mockListeners = new Set<() => void>();
jest.mock("../../../platform/keyboard", () => ({ dismissKeyboard: () => {} }));
jest.mock("../../../platform/appState", () => ({
  currentAppState: () => mockState,
  onAppStateChange: (listener: () => void) => {
    mockListeners.add(listener);
    return () => mockListeners.delete(listener);
  },
}));

function turnApp(state: "active" | "background"): void {
  // Set before the listeners run, because they ask for the current state.
  mockState = state;
  for (const listener of mockListeners) {
    listener();
  }
}

let leave = () => {};
let stop: jest.SpyInstance;

// Stands above `serviceForTests`, because its own `afterEach` ends the service.
afterEach(async () => {
  // Leaving comes first, so that turning the app back on doesn't reach a presenter that still
  // listens. The stop requests are then awaited, or they would outlast the test.
  leave();
  turnApp("active");
  await Promise.allSettled(stop.mock.results.map(({ value }) => value));
});

const service = serviceForTests(null);

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  jest.spyOn(console, "warn").mockImplementation();
  // Spied on but not replaced: the real request is sent, and its promise can be awaited after the
  // test.
  stop = jest.spyOn(ExploreController, "stopLiveStream");
});

type Broadcaster = LiveStreamBroadcasterPresenter;
type Mode = Broadcaster["state"]["mode"];

const reach = (broadcaster: Broadcaster, mode: Mode) =>
  waitForState(broadcaster, (state) => state.mode === mode);
const streamCalls = async () =>
  (await service.calls()).filter((method) => /^Explore.(start|stop)LiveStream$/.test(method));

/**
 * Looks at the last call, not at whether there was one: after a second start, the stop of the
 * first stream no longer counts. If no stop comes, the test runs into its timeout.
 */
async function untilStopped(): Promise<void> {
  while ((await streamCalls()).at(-1) !== "Explore.stopLiveStream") {
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
}

/**
 * The default is made anew for each call, so each test counts the stops of its own publisher.
 */
async function open(publisher = { ...NO_PUBLISHER, start: async () => {}, stop: jest.fn() }) {
  const { user } = (await service.signIn()) ?? {};
  const navigation = fakeNavigation();
  const given = { onStartStreaming: jest.fn(), onEndStreaming: jest.fn() };
  const userId = user?.userid ?? 0;
  const broadcaster = new LiveStreamBroadcasterPresenter({
    navigation,
    userId,
    publisher,
    ...given,
  });
  const end = broadcaster.start();
  // Works once. A test may leave by itself, and the call after each test then does nothing.
  leave = () => {
    end();
    leave = () => {};
  };
  return { broadcaster, navigation, publisher, userId, ...given };
}

async function openLive() {
  const opened = await open();
  await opened.broadcaster.goLive();
  // Stands in for the countdown, so no test has to wait out its seconds.
  opened.broadcaster.onElapsed();
  return opened;
}

// The publisher is started before the server is asked, so its refusal leaves nothing to take back.
test("an app that can't send video says so, and doesn't ask the server for a stream", async () => {
  const { broadcaster } = await open({ ...NO_PUBLISHER, stop: jest.fn() });
  await broadcaster.goLive();
  expect(broadcaster.state).toMatchObject({ mode: "idle", hasFailed: true });
  expect(await streamCalls()).toEqual([]);
});

// A refused and a lost start end alike. The server is told to stop in both cases, as a lost answer
// doesn't show whether the stream began.
test.each(["notDone", "lost"] as const)(
  "a stream that the server doesn't start is reported to the member, and the camera stops (%s)",
  async (kind) => {
    const { broadcaster, publisher, onStartStreaming } = await open();
    await service.fail("Explore.startLiveStream", { kind });
    await broadcaster.goLive();
    expect(broadcaster.state).toMatchObject({ mode: "idle", hasFailed: true });
    await untilStopped();
    expect(publisher.stop).toHaveBeenCalledTimes(1);
    expect(onStartStreaming).not.toHaveBeenCalled();
  },
);

// When the answer comes, the member is already gone. `enter` must notice that itself, since no
// further change of page or app will follow.
test.each<[string, go: (opened: Awaited<ReturnType<typeof open>>) => void]>([
  ["another page", ({ navigation }) => navigation.cover()],
  ["another app", () => turnApp("background")],
  ["the page before", () => leave()],
])("a stream that is still starting is stopped when the member goes to %s", async (_where, go) => {
  const opened = await open();
  const answer = await service.hold("Explore.startLiveStream");
  const starting = opened.broadcaster.goLive();
  // The request has to be on its way before the member goes, or the test wouldn't hit the moment
  // between question and answer.
  await answer.isKept();
  go(opened);
  await answer.release();
  await starting;
  await untilStopped();
  // Just once, although several paths lead to `stop`: the first clears the broadcast, and later
  // ones find none.
  expect(opened.publisher.stop).toHaveBeenCalledTimes(1);
});

test("a member who leaves during the countdown can begin anew, and after it finds the summary", async () => {
  const { broadcaster, navigation, onEndStreaming } = await open();
  await broadcaster.goLive();
  expect(broadcaster.state.mode).toBe("countdown");
  // In the countdown there is nothing to sum up, so the presenter goes straight back to the offer
  // and reports the end. Once broadcasting, the same departure leads to "ended".
  navigation.cover();
  expect([broadcaster.state.mode, onEndStreaming.mock.calls.length]).toEqual(["idle", 1]);
  // Otherwise the stop of the first stream could reach the server after the start of the second.
  await untilStopped();
  navigation.uncover();
  await broadcaster.goLive();
  broadcaster.onElapsed();
  turnApp("background");
  expect(broadcaster.state.mode).toBe("ended");
  await untilStopped();
});

test("a stream goes on while the member shares it in another app, unless they come back to another page", async () => {
  const { broadcaster, navigation } = await openLive();
  broadcaster.openShare();
  turnApp("background");
  turnApp("active");
  expect(broadcaster.state).toMatchObject({ mode: "broadcasting", isSharing: true });
  turnApp("background");
  // Covering the page doesn't end the stream yet, since the app is still in the background while
  // sharing. Only on return does that exception lapse, and the covered page counts.
  navigation.cover();
  expect(broadcaster.state.mode).toBe("broadcasting");
  turnApp("active");
  expect(broadcaster.state).toMatchObject({ mode: "ended", isSharing: false });
  await untilStopped();
});

test("when a moderator ends the stream, the streamer is told, and an open question about it is closed", async () => {
  const { broadcaster, publisher, userId } = await openLive();
  // What happens before the room is open goes unheard.
  while (broadcaster.state.log?.state.likes.length === 0) {
    await service.control("/room", { memberId: userId, action: "like", data: {} });
  }
  // Opens the question, which `end` must clear by starting from the idle state.
  broadcaster.askToEnd();
  await service.control("/remove-stream", { memberId: userId });
  await reach(broadcaster, "kicked");
  expect(broadcaster.state.dialog).toBeNull();
  await untilStopped();
  expect(publisher.stop).toHaveBeenCalledTimes(1);
  broadcaster.close();
  expect(broadcaster.state).toMatchObject({ mode: "idle", summary: null, log: null });
});

test("the streamer hears the room again after each break of the connection, even hours later", async () => {
  const { broadcaster, userId } = await openLive();
  const hear = async (message: string) => {
    const isHeard = () =>
      broadcaster.state.log?.state.lines.some((line) => line.message === message);
    // Sends again until it is heard, as a message that falls into a break of the connection is
    // lost.
    while (!isHeard()) {
      await service.control("/room", { memberId: userId, action: "message", data: { message } });
    }
  };
  await hear("Hello!");
  // Two hours in seconds, on the clock of the service.
  await service.control("/clock", { advance: 2 * 3600 });
  // Two breaks in a row show that the room is joined again after a rejoining too.
  for (const message of ["Are you still there?", "And now?"]) {
    await service.control("/cut", { email: "member@demo.example", memberId: userId });
    await hear(message);
  }
  expect(broadcaster.state.mode).toBe("broadcasting");
});

test("a stream ends when the server closes its room", async () => {
  const { broadcaster, publisher, userId } = await openLive();
  // Closing the room reaches the presenter through `onClosed`, not `onKick`, hence "ended" and not
  // "kicked".
  await service.control("/live", { memberId: userId, isOn: false });
  await reach(broadcaster, "ended");
  await untilStopped();
  expect(publisher.stop).toHaveBeenCalledTimes(1);
});

test("a message stays in the field until it was sent, and the words typed meanwhile stay after that", async () => {
  const member = new TestMember();
  const { broadcaster } = await openLive();
  broadcaster.type("Hello!");
  // One failure is a lost request, the other a refusal; each must show a toast and leave the text
  // alone.
  await service.fail("Explore.sendLiveStreamMessage", { kind: "lost" });
  await broadcaster.send();
  await service.fail("Explore.sendLiveStreamMessage", { kind: "notDone" });
  await broadcaster.send();
  expect([broadcaster.state.message, member.toasts.length]).toEqual(["Hello!", 2]);
  const sending = broadcaster.send();
  // Typed while "Hello!" is on its way. Its 6 characters are then cut from the front of "Hello!
  // And", which leaves " And" with its space.
  broadcaster.type("Hello! And");
  await sending;
  expect(broadcaster.state.message).toBe(" And");
  member.leave();
});
