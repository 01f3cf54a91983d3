/*
 * Runs the logger against a real HTTP server on this machine and checks what reaches it, then asks
 * `shouldSend` directly which failures count. Failures enter through `console.error`, wait for the
 * fake clock, and end up in `batches`, where `nextBatch` picks them up. The tests share the
 * server, the mocked `Math.random`, `answer` and the logger's user, so their order matters.
 */
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { NativeError } from "../model/NativeError";
import { ApplicationConstants, BuildSettings } from "../platform/constants";
import { postJson } from "../platform/http";
import { LoggerHandler } from "./LoggerHandler";

const original = { ...console };
const printed = jest.fn();

/** The collector: what it got, and what it answers next. */
const batches: { logs: { message: string; trace?: string }[] }[] = [];
let answer = { status: 200, body: '{"success":true}' };
let collector: Server;

/**
 * The count is taken before the clock moves, so that only a new arrival ends the loop. The request
 * itself travels over a real socket, hence the wait on real `setImmediate` turns. If nothing is
 * queued, the loop never ends.
 */
async function nextBatch() {
  const count = batches.length;
  jest.advanceTimersByTime(5000);
  while (batches.length === count) {
    await new Promise((resolve) => setImmediate(resolve));
  }
  return batches.at(-1)?.logs ?? [];
}

beforeAll(async () => {
  collector = createServer(async (request, response) => {
    let text = "";
    for await (const part of request) {
      text += part;
    }
    // Recorded before the answer goes out, so a batch that gets status 500 is counted as well.
    batches.push(JSON.parse(text));
    response.writeHead(answer.status).end(answer.body);
  });
  await new Promise<void>((resolve) => collector.listen(0, "127.0.0.1", resolve));
  const { port } = collector.address() as AddressInfo;
  Object.assign(BuildSettings, { logBatchUrl: `http://127.0.0.1:${port}/logs` });
  // The exceptions stay real because the server and `nextBatch` need them while the clock stands
  // still.
  jest.useFakeTimers({ doNotFake: ["setImmediate", "nextTick", "queueMicrotask"] });
  jest.spyOn(Math, "random").mockReturnValue(0.2);
  // Has to be in place before `setup`, which replaces the console's methods: anything still passed
  // on to the earlier one would show up in `printed`.
  console.error = printed;
  LoggerHandler.setup();
});

afterAll(() => {
  Object.assign(console, original);
  jest.useRealTimers();
  collector.closeAllConnections();
  collector.close();
});

test("failures are reported in batches, without keys and private words, and nothing is printed", async () => {
  LoggerHandler.setUserContext({ id: 42 });
  console.error("Can't open vandu://search?x=1&lk=secret&rk=other&auid=7", "a member's words");
  jest.advanceTimersByTime(1000);
  console.error("Could not save", new TypeError("Unexpected 'I'm in\nhospital'"));
  console.error("Could not save", new NativeError("ERROR_SERVER", "I'm in\nhospital"));
  console.error(new RangeError("I'm in\nhospital"));
  // Error texts made by the engine are kept only where they quote no value. The last of these
  // would repeat the string searched, so just its type, TypeError, is expected.
  for (const fail of [
    () => (null as unknown as { photo: { id: number } }).photo.id,
    () => new Date(Number.NaN).toISOString(),
    () => "photo" in ("I'm in hospital" as unknown as object),
  ]) {
    try {
      fail();
    } catch (error) {
      console.error("Could not draw", error);
    }
  }
  console.log("not this");
  // Without the `m` flag, `^` matches only the very start, so the trace must open with a frame in
  // this file and not with the error's message, which may hold private words.
  const trace = expect.stringMatching(/^ +at .*LoggerHandler.test.ts/);
  const entry = { level: 3, type: "js", userId: 42, trace, logPercentage: 25 };
  expect(await nextBatch()).toEqual([
    { ...entry, message: "Can't open vandu://search?x=1&lk=…&rk=…&auid=7" },
    { ...entry, message: "Could not save: TypeError" },
    { ...entry, message: "Could not save: ERROR_SERVER" },
    { ...entry, message: "RangeError" },
    {
      ...entry,
      message: "Could not draw: TypeError: Cannot read properties of null (reading 'photo')",
    },
    { ...entry, message: "Could not draw: RangeError: Invalid time value" },
    { ...entry, message: "Could not draw: TypeError" },
  ]);
  expect(printed).not.toHaveBeenCalled();
});

test("a batch that the collector refuses isn't sent again", async () => {
  answer = { status: 500, body: "" };
  LoggerHandler.setUserContext(null);
  const itself: { self?: unknown } = {};
  // An object that contains itself can't be turned into JSON, so its plain string form is expected
  // instead.
  itself.self = itself;
  console.error(itself);
  console.error({ code: 7 });
  const logs = await nextBatch();
  expect(logs.map(({ message }) => message)).toEqual(["[object Object]", '{"code":7}']);
  expect(logs[0]).not.toHaveProperty("userId");

  answer = { status: 200, body: '{"success":true}' };
  console.error("The next one");
  expect(await nextBatch()).toHaveLength(1);
});

test("only one failure in four is reported", () => {
  // Holds for one call, after which 0.2 applies again. The sample takes values below 0.25, so 0.25
  // itself is just outside, and no timer for a batch may be started.
  jest.spyOn(Math, "random").mockReturnValueOnce(0.25);
  const timers = jest.getTimerCount();
  console.error("Not in the sample");
  expect(jest.getTimerCount()).toBe(timers);
});

// Case and outer spaces don't matter. Patterns with `^` must match at the start, so "Push:
// SERVICE_NOT_AVAILABLE" is reported while the bare text isn't. One such value among several is
// enough to hold back the whole failure.
test.each([
  [" network ERROR: network request failed ", false],
  ["call: Network error: JSON Parse error: Unexpected end", false],
  [new Error("No permission for the camera"), false],
  ["SERVICE_NOT_AVAILABLE", false],
  ["Push: SERVICE_NOT_AVAILABLE", true],
  [undefined, true],
])("the failure %p is reported: %p", (message, isSent) => {
  expect(LoggerHandler.shouldSend(5, message)).toBe(isSent);
  expect(LoggerHandler.shouldSend(5, "Could not do it", message)).toBe(isSent);
  expect(LoggerHandler.shouldSend(4, message)).toBe(false);
});

test("a lost connection isn't reported", async () => {
  const lost = await postJson("http://127.0.0.1:1/", {}).catch((error) => error);
  const told = new NativeError("ERROR_NO_NETWORK", "No network");
  expect(LoggerHandler.shouldSend(5, "Could not load the page", lost)).toBe(false);
  expect(LoggerHandler.shouldSend(5, "Could not load the page", told)).toBe(false);
});

test("a development build reports nothing", () => {
  // Never set back, so this test has to stay the last one.
  Object.assign(ApplicationConstants, { environment: "development" });
  expect(LoggerHandler.shouldSend(5, "Could not load the page")).toBe(false);
});
