/*
 * Drives the live connection of a signed-in member through a test service and checks who hears its
 * messages and events, how it comes back after a failure and what ends with a sign-out. The
 * connection is shared, static state, so it is made before and closed after each test. Tests
 * register listeners, push a frame with `hear` and look at what was heard; `catchUp` tells them
 * when the frame has arrived. Some take hold of the socket itself to break it, or move a faked
 * clock.
 */
import { CounterModule } from "../api/CounterModule";
import { PersonCache } from "../api/cache/PersonCache";
import { RuleCache } from "../api/cache/RuleCache";
import { UserCache } from "../api/cache/UserCache";
import { countersSlice, ownUserSlice } from "../api/store/slices";
import { serviceForTests } from "../api/TestService";
import { Counters } from "../model/badgeCounters";
import { Rule } from "../model/rules";
import * as webSocket from "../platform/webSocket";
import { Zorrin } from "./Zorrin";

const email = "member@demo.example";
const SOMEBODY = 42;
const ADDRESS = "messages.getChatServer";

let ownId: number;

const service = serviceForTests(null);
beforeEach(async () => {
  ownId = (await service.signIn())?.user?.userid ?? 0;
  await Zorrin.connect();
});
afterEach(() => {
  Zorrin.disconnect();
  // Some tests fake the clock. Left that way, a real wait in a later test, such as the five
  // milliseconds in the first one, would not end.
  jest.useRealTimers();
});

/** Waits until the connection stands and all that was sent before has come. */
async function catchUp(): Promise<void> {
  // The listener is added before the service is told to send, or the news could pass unheard. It
  // removes itself at the first news, so each call waits for news anew.
  const told = new Promise<void>((resolve) => {
    const end = Zorrin.addListenerUpdateSettings(() => {
      end();
      resolve();
    });
  });
  await service.control("/settings", { email });
  await told;
}

async function hear(frame: object): Promise<void> {
  // Unlike news of the settings, a frame is lost while the connection is still being made.
  await catchUp();
  await service.control("/chat", { email, frame });
  // The news of the settings is sent after the frame, so once it is here the frame has come as
  // well. Work that the frame has started may still be going on.
  await catchUp();
}

test("every listener hears every message, even if another one fails", async () => {
  const inbox = jest.fn();
  const typing = jest.fn();
  const ends = [
    Zorrin.addListenerUpdateConversation(({ message }) => {
      if (message === "one") {
        throw new Error("This list is broken");
      }
    }),
    Zorrin.addListenerUpdateInbox(inbox),
    Zorrin.addListenerUserIsTyping(async () => {
      throw new Error("And so is this one");
    }),
    Zorrin.addListenerUserIsTyping(typing),
  ];
  const entry = { fromId: SOMEBODY, toId: ownId, dateadd: "1700000000", type: "MESSAGE" };
  // Of this frame, one typing event and two messages may be heard; the unknown action, the null,
  // the odd `messageId` and the gift must do no harm. Whole-number keys come first in an object,
  // so "one" is told before "three", although `x` is written above it. The thread is the other
  // member: 42 for "one", which came from them, and 77 for "three", which the member sent.
  await hear({
    event: { a: { action: "NEWS" }, b: { action: "TYPING", fromId: SOMEBODY }, c: null },
    chat: {
      x: { ...entry, message: "three", fromId: ownId, toId: 77, own: "extra" },
      2: { ...entry, message: "two", messageId: { not: "a text" } },
      1: { ...entry, message: "one" },
      3: { ...entry, type: "GIFT" },
    },
  });
  // Messages are told late, since the stored conversations are dropped first.
  while (inbox.mock.calls.length < 2) {
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
  for (const end of ends) {
    end();
  }
  // All listeners have been removed by now, so this event must not add a second call to `typing`.
  await hear({ event: [{ action: "TYPING", fromId: SOMEBODY }] });

  expect(typing.mock.calls).toEqual([[SOMEBODY]]);
  expect(inbox.mock.calls.map(([message]) => message)).toMatchObject([
    { message: "one", threadId: SOMEBODY, date: "1700000000" },
    { message: "three", threadId: 77 },
  ]);
  expect(inbox.mock.calls[1][0]).not.toHaveProperty("own");
});

test("after a message, the rules for its writer are read again, so that the member may answer", async () => {
  const rules = RuleCache.persons.of(SOMEBODY);
  // Something has to be stored first, or the null at the end would prove nothing.
  await rules.set([Object.assign(new Rule(), { ruleId: "profile.chat" })]);
  const heard = new Promise((resolve) => {
    const end = Zorrin.addListenerUpdateConversation(() => {
      end();
      // The rules are read inside the listener, because they must be gone by the time a page hears
      // of the message.
      resolve(rules.get());
    });
  });
  await hear({ chat: [{ fromId: SOMEBODY, toId: ownId, type: "MESSAGE", message: "Hi" }] });
  expect(await heard).toBeNull();
});

test("a message to one member never reaches the next", async () => {
  const answer = await service.hold("counters.get");
  const read = jest.spyOn(CounterModule, "get");
  let isDropped = (_isDone: boolean) => {};
  const person = PersonCache.of(SOMEBODY);
  // `of` has to return this very object, or the mocked `delete` below might not be the one that is
  // called.
  jest.spyOn(PersonCache, "of").mockReturnValue(person);
  const drop = jest.spyOn(person, "delete").mockReturnValue(
    new Promise((resolve) => {
      isDropped = resolve;
    }),
  );
  const heard = jest.fn();
  const ends = [
    Zorrin.addListenerUpdateConversation(heard),
    Zorrin.addListenerUpdateInbox(heard),
    Zorrin.addListenerRequestCounterChange(heard),
  ];
  const message = { fromId: SOMEBODY, toId: ownId, type: "MESSAGE", message: "For you only" };
  // One frame starts both kinds of work: the counters wait for the held answer, the message for
  // the drop of the stored person. The other member signs in while both are pending, and then both
  // are let go.
  await hear({ event: [{ action: "COUNTER_CHANGE" }], chat: [message] });
  await answer.isKept();
  expect(drop).toHaveBeenCalled();
  await service.signIn("empty");
  isDropped(true);
  await answer.release();
  // Waits for the counters' answer to be through, since a check made too early would pass even if
  // a listener were told afterwards.
  await read.mock.results[0]?.value;
  // Whoever waited for the same answers has gone on by then.
  await new Promise((resolve) => setImmediate(resolve));
  for (const end of ends) {
    end();
  }
  expect(heard).not.toHaveBeenCalled();
});

test("a message is heard even if the member's own data can't be read", async () => {
  // The stored copy is deleted, the store is marked as failed and the next call gets lost, so the
  // message has to be told without the member's data.
  await UserCache.self.delete();
  ownUserSlice.failed(new Error("No answer"));
  await service.fail("user.self", { kind: "lost" });
  const heard = new Promise((resolve) => {
    const end = Zorrin.addListenerUpdateConversation((message) => {
      end();
      resolve(message);
    });
  });
  await hear({ chat: [{ fromId: ownId, toId: SOMEBODY, type: "MESSAGE", message: "Hi" }] });
  expect(await heard).toMatchObject({ threadId: SOMEBODY });
});

test("when a message can't be read, it is logged without its words, and open pages load again", async () => {
  // The spy comes before the new connection, so that its first result is the socket in use.
  const open = jest.spyOn(webSocket, "openWebSocket");
  Zorrin.disconnect();
  await Zorrin.connect();
  const socket: webSocket.Socket = open.mock.results[0]?.value;
  const readAnew = jest.fn();
  const end = Zorrin.addListenerMissed(readAnew);
  // The first text is no JSON at all; the other two can be parsed but hold no frame.
  for (const text of ["secret words", '"secret words"', "null"]) {
    socket.onMessage(text);
  }
  // An empty frame is no fault: the count of three below must not grow by it.
  await hear({});
  end();
  expect(readAnew).toHaveBeenCalledTimes(3);
  const log = jest.mocked(console.error).mock.calls;
  expect(log).toHaveLength(3);
  expect(log.join()).not.toContain("secret");
});

test("there is one connection, and none after a sign-out", async () => {
  // Asking while connected costs no call, and the two attempts made together share one, which
  // leaves a single call for the address.
  const calls = await service.callsOf(async () => {
    await Zorrin.connect();
    Zorrin.disconnect();
    const both = [Zorrin.connect(), Zorrin.connect()];
    Zorrin.disconnect();
    await Promise.all(both);
  });
  expect(calls).toEqual([ADDRESS]);
  const typing = jest.fn();
  const end = Zorrin.addListenerUserIsTyping(typing);
  // This frame is sent while nobody should be connected. Had an attempt outlived the `disconnect`
  // above, `typing` would hear it.
  await service.control("/chat", { email, frame: { event: [{ action: "TYPING", fromId: 5 }] } });
  await Zorrin.connect();
  await hear({});
  end();
  expect(typing).not.toHaveBeenCalled();
});

test.each([
  ["a member who stays is connected soon", false, 5],
  ["nobody asks for a member who has signed out", true, 1],
])("when calls for the chat server get lost, %s", async (_what, hasLeft, calls) => {
  // The faked clock holds back the waits between tries, while promises and the service's answers
  // still go on by themselves.
  jest.useFakeTimers({ doNotFake: ["setImmediate", "nextTick", "queueMicrotask"] });
  Zorrin.disconnect();
  await service.fail(ADDRESS, { kind: "lost" }, 4);
  const asked = async () => (await service.calls()).filter((call) => call === ADDRESS).length;
  const before = await asked();
  let isOver = false;
  // Not awaited, since the promise can't settle until the loop below has moved the clock.
  Zorrin.connect().then(() => {
    isOver = true;
  });
  while ((await asked()) === before) {}
  if (hasLeft) {
    Zorrin.disconnect();
  }
  while (!isOver) {
    await asked();
    await jest.advanceTimersByTimeAsync(100);
  }
  expect(await asked()).toBe(before + calls);
});

test("a connection that breaks at once is tried again each minute, while a page needs it", async () => {
  jest.useFakeTimers({ doNotFake: ["setImmediate", "nextTick", "queueMicrotask"] });
  const open = jest.spyOn(webSocket, "openWebSocket");
  const connectAndBreak = async () => {
    // The number of sockets so far is also the index of the next one.
    const known = open.mock.results.length;
    while (open.mock.results.length === known) {
      await new Promise((resolve) => setImmediate(resolve));
    }
    const socket: webSocket.Socket = open.mock.results[known]?.value;
    socket.onError();
  };
  Zorrin.disconnect();
  Zorrin.connect();
  await connectAndBreak();
  await connectAndBreak();
  // The first break is followed by a new try without any time passing, the second is not. With no
  // page open, even five minutes bring no third socket.
  await jest.advanceTimersByTimeAsync(300_000);
  expect(open).toHaveBeenCalledTimes(2);

  // A conversation that is opened now gets its connection at once.
  let end = Zorrin.keepConnected(() => {});
  await connectAndBreak();
  await connectAndBreak();
  await jest.advanceTimersByTimeAsync(50_000);
  end();
  // Closing and reopening a page doesn't cut the wait short: there are still four sockets after 50
  // seconds. The next 15 seconds pass the full minute, and the fifth one opens and stays.
  end = Zorrin.keepConnected(() => {});
  expect(open).toHaveBeenCalledTimes(4);
  await jest.advanceTimersByTimeAsync(15_000);
  await hear({});
  end();
  Zorrin.disconnect();
  // After a `disconnect`, a page that asks for the connection must not bring it back.
  end = Zorrin.keepConnected(() => {});
  await jest.advanceTimersByTimeAsync(120_000);
  end();
  expect(open).toHaveBeenCalledTimes(5);
});

test("the badges count what came while the connection was broken, even if a call gets lost", async () => {
  await CounterModule.get(true);
  const before = Number(countersSlice.last?.inboxBadge);
  const open = jest.spyOn(webSocket, "openWebSocket");
  Zorrin.disconnect();
  await Zorrin.connect();
  const socket: webSocket.Socket = open.mock.results[0]?.value;
  // The old socket turns deaf, so the stranger's message can't raise the badge by itself.
  socket.onMessage = () => {};
  const stranger = { email: "stranger@test.example", scenario: "member" };
  const { userid } = (await service.control("/account", stranger)) as { userid: number };
  await service.control("/message", { email, fromId: userid, text: "Hello?" });
  // Set before the break, so that the first count after it fails and has to be repeated.
  await service.fail("counters.get", { kind: "lost" });
  const counted = new Promise((resolve) => {
    const end = countersSlice.watch(() => {
      end();
      resolve(countersSlice.last?.inboxBadge);
    });
  });
  socket.onError();
  expect(await counted).toBe(before + 1);
});

test("a burst of counter changes costs two requests", async () => {
  jest.useFakeTimers({ doNotFake: ["setImmediate", "nextTick", "queueMicrotask"] });
  const read = jest.spyOn(CounterModule, "get").mockResolvedValue(new Counters());
  const heard = jest.fn();
  const end = Zorrin.addListenerRequestCounterChange(heard);
  const change = () => hear({ event: [{ action: "COUNTER_CHANGE" }] });
  const callsAfter = async (milliseconds: number) => {
    await jest.advanceTimersByTimeAsync(milliseconds);
    return read.mock.calls.length;
  };
  await change();
  await callsAfter(1000);
  await change();
  await callsAfter(1000);
  await change();
  // The first change is read at once. The last one comes at 2000 ms, and the second read follows
  // five seconds later, at 7000 ms: 6999 ms is still too early.
  expect(await callsAfter(4999)).toBe(1);
  expect(await callsAfter(1)).toBe(2);
  expect(await callsAfter(5000)).toBe(2);

  // After a failure the next change waits its turn and then tries again.
  read.mockRejectedValueOnce(new Error("No answer"));
  await change();
  await change();
  // The third read fails at once, and the fourth follows after the wait.
  expect(await callsAfter(5000)).toBe(4);
  end();
  // Four reads, less the one that failed.
  expect(heard).toHaveBeenCalledTimes(3);
});
