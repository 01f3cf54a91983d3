/*
 * Runs the service in this process on free ports and checks it from outside, through HTTP, raw
 * sockets, WebSockets and the test control. Services meant to run come from `start`, which notes
 * them in `started`, and the hook after each test stops them even when an expectation failed.
 * Tests of pushed messages collect what arrives in order and compare the whole list at the end.
 */
import { once } from "node:events";
import { mkdtemp, rm, writeFile } from "node:fs/promises";
import { connect } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { brotliCompressSync } from "node:zlib";
import { io } from "socket.io-client";
import WebSocket from "ws";
import { callControl } from "./control/callControl";
import { type RunningService, type ServiceOptions, startService } from "./startService";
import { TestClient } from "./TestClient";

const started: RunningService[] = [];
const start = async (options: Partial<ServiceOptions> = {}) => {
  // Port 0 lets the system choose a free port. The options come last, so a test can still ask for
  // a certain one.
  const service = await startService({ port: 0, quiet: true, ...options });
  started.push(service);
  return service;
};
// `splice(0)` empties the list while handing over its services, so the next test begins with none.
// A service that a test stopped itself is still in it, so `stop` has to bear a second call.
afterEach(() => Promise.all(started.splice(0).map((service) => service.stop())));

test("the same seed and time give the same world, and another seed gives another one", async () => {
  const look = async (seed: string) => {
    // The clock is fixed along with the seed, since times in the answers would otherwise differ
    // between two runs.
    const service = await start({ seed, now: 1_800_000_000 });
    const client = new TestClient(service);
    await client.signIn();
    const answers = [
      await client.call("user.self"),
      await client.call("User.getPrivateAccessList"),
      await client.call("messages.getChatServer"),
      await client.call("messages.getInbox", { limit: 25 }),
      await client.call("boost.add", { trigger: "profile", confirm: 1 }),
      await client.call("boost.fetch"),
      await client.call("qa.getHighestMatchPossible"),
    ];
    // The chat's address holds a port that the system chose, and a key. Both are cut out, so that
    // only the worlds are compared.
    return JSON.stringify(answers).replace(/127\.0\.0\.1:\d+|key=[\w-]+/g, "");
  };
  const first = await look("one");
  expect(await look("one")).toBe(first);
  // Without this, a service that ignored its seed would pass too.
  expect(await look("two")).not.toBe(first);
});

test("starts again on the same port while a client still holds a connection", async () => {
  const service = await start();
  const client = new TestClient(service);
  await client.signIn();
  const { server } = await client.call("messages.getChatServer");
  const socket = new WebSocket(`${server}&chat=0%7C0&event=0`);
  await new Promise((resolve) => socket.on("open", resolve));
  // Listens before the stop, because the socket can close while `stop` is still running.
  const ended = new Promise((resolve) => socket.on("close", resolve));
  await service.stop();
  // Asks for the very ports just given up; if one were still held, this would reject.
  await start({ port: service.port, roomsPort: service.roomsPort });
  await ended;
  await expect(client.call("auth.getConfig")).resolves.toBeTruthy();
  // The restarted service holds the port now. A start that fails closes its own servers, so
  // nothing is left to stop.
  await expect(startService({ port: service.port, quiet: true })).rejects.toThrow(
    `Port ${service.port} is taken.`,
  );
});

// Node hands upgrade requests to another event than ordinary ones, so both kinds are sent to both
// ports.
test.each([
  ["a request", ""],
  ["a socket", "Connection: Upgrade\r\nUpgrade: websocket\r\n"],
])("refuses %s whose address can't be read, and goes on", async (_, headers) => {
  const service = await start();
  for (const port of [service.port, service.roomsPort]) {
    const socket = connect(port, "127.0.0.1");
    // `//[` begins an IPv6 address that is never closed, so it can't be parsed as a URL. `fetch`
    // would refuse to send it, hence the raw socket.
    socket.write(`GET //[ HTTP/1.1\r\nHost: here\r\n${headers}\r\n`);
    const [answer] = await once(socket, "data");
    expect(String(answer)).toContain("400");
  }
  await expect(new TestClient(service).call("auth.getConfig")).resolves.toBeTruthy();
});

test("the test control takes no commands from web pages", async () => {
  const { controlPort } = await start({ controlPort: 0 });
  const reset = `http://127.0.0.1:${controlPort}/reset`;
  const headers = { Origin: "http://evil.example" };
  // Differs from the last request here only by its Origin header, which browsers add to a page's
  // POST.
  expect((await fetch(reset, { method: "POST", headers })).status).toBe(400);
  // `fetch` sends a GET unless told otherwise, so this one is refused for its method.
  expect((await fetch(reset)).status).toBe(400);
  expect((await fetch(reset, { method: "POST" })).status).toBe(200);
});

test("the chat socket tells of new messages and counters, even of those from before it was opened", async () => {
  const service = await start({ controlPort: 0 });
  const client = new TestClient(service);
  await client.signIn();
  const email = "member@demo.example";
  const { userid } = await client.call("user.self");
  const { server, lastmessageid, eventsequenceid } = await client.call("messages.getChatServer");
  // Sent after the ids were fetched and before the socket opens. The socket passes those ids on,
  // which lets the service tell what was missed since.
  await callControl(service, "message", { email, fromId: 105, text: "missed" });

  const frames: unknown[] = [];
  const socket = new WebSocket(`${server}&chat=${lastmessageid}%7C0&event=${eventsequenceid}`);
  socket.on("message", (text) => frames.push(JSON.parse(String(text))));
  // Looks every 10 milliseconds until enough frames have come. It has no limit of its own: a frame
  // that never comes ends in the test runner's timeout.
  const hear = async (count: number) => {
    while (frames.length < count) {
      await new Promise((resolve) => setTimeout(resolve, 10));
    }
  };
  // Both frames for the missed message must be in before the next is sent, or the order compared
  // below would be left to chance.
  await hear(2);
  await callControl(service, "message", { email, fromId: 105, text: "now" });
  await hear(4);
  const message = (text: string) => ({
    chat: {
      0: expect.objectContaining({ type: "MESSAGE", fromId: 105, toId: userid, message: text }),
    },
  });
  const counters = { event: { 0: { action: "COUNTER_CHANGE" } } };
  // The order is part of the check: on opening, the counters come before the missed message, while
  // a new message comes before its counters.
  expect(frames).toEqual([counters, message("missed"), message("now"), counters]);

  const closed = new Promise((resolve) => socket.on("close", resolve));
  await client.call("Auth.logout");
  await closed;
});

test("the chat socket refuses a listener without a valid key", async () => {
  const { chatUrl } = await start();
  const socket = new WebSocket(`${chatUrl}?key=guessed&chat=0%7C0&event=0`);
  // A refused handshake never opens the socket; `ws` reports it as an error whose text holds the
  // HTTP status.
  const error = await new Promise<Error>((resolve) => socket.on("error", resolve));
  expect(error.message).toContain("403");
});

test("the test control refuses to spoil the calls of a method that doesn't exist", async () => {
  const service = await start({ controlPort: 0 });
  // The name is checked when the failure is ordered, not when a call comes, so a misspelt method
  // shows at once.
  const sent = { method: "Message.send", failure: { kind: "drop" } };
  await expect(callControl(service, "fail", sent)).rejects.toThrow(
    "No method is called Message.send",
  );
});

test("tells everybody in a live room what happens there", async () => {
  const service = await start({ controlPort: 0 });
  await callControl(service, "live", { memberId: 105, isOn: true });
  const { address } = await callControl(service, "room-address", {
    email: "member@demo.example",
    memberId: 105,
  });
  const heard: unknown[] = [];
  const viewer = io(address, { path: "/" });
  // Hears a single message, so it has to be called before whatever causes the next one.
  const hear = () =>
    new Promise<void>((resolve) => {
      viewer.once("msg", (payload) => {
        heard.push(payload);
        resolve();
      });
    });
  // The first message is the viewer's own joining, which is why `viewers` is 1 below.
  await hear();
  // Listening starts before the command goes out; the other way round, the message could pass
  // unheard and `next` would never resolve.
  const next = hear();
  await callControl(service, "room", { memberId: 105, action: "share", data: { user: {} } });
  await next;
  const closed = new Promise((resolve) => viewer.on("disconnect", resolve));
  await callControl(service, "live", { memberId: 105, isOn: false });
  await closed;
  viewer.close();
  const user = expect.objectContaining({ firstName: "Emma" });
  expect(heard).toEqual([
    ["explorelive|join", { viewers: 1, user }],
    ["explorelive|share", { user: {} }],
  ]);
});

test("serves the browser build, and the app's page for every path a browser opens", async () => {
  const staticFolder = await mkdtemp(join(tmpdir(), "vandu-build-"));
  const script = "console.log('app');".repeat(100);
  const name = "index-0123456789abcdef0123456789abcdef.js";
  await writeFile(
    join(staticFolder, "index.html"),
    `<head><script src="/${name}"></script></head>`,
  );
  await writeFile(join(staticFolder, name), script);
  await writeFile(join(staticFolder, `${name}.br`), brotliCompressSync(script));
  // Lies beside the build's folder, where only a path that climbs out of it would lead.
  await writeFile(join(staticFolder, "..", "outside.txt"), "not yours");
  // This build type would end the page's script early if it were written there unescaped.
  const service = await start({ build: staticFolder, buildType: "</script>" });
  const origin = `http://127.0.0.1:${service.port}`;
  const open = (path: string, accept = "text/html", encodings = "gzip, br") =>
    fetch(origin + path, { headers: { Accept: accept, "Accept-Encoding": encodings } });

  const page = await (await open("/inbox/conversation?threadid=5")).text();
  // Also checks the order: the host's settings must stand directly before the build's script, so
  // that they are set when it runs.
  const host = /<script>globalThis\.__VANDU_HOST__=(.*?)<\/script><script src=/.exec(page)?.[1];
  expect(JSON.parse(host ?? "")).toMatchObject({
    apiUrl: service.apiUrl,
    appId: service.appId,
    appSecret: service.appSecret,
    buildType: "</script>",
  });
  const file = await open(`/${name}`, "*/*");
  expect(await file.text()).toBe(script);
  expect(file.headers.get("cache-control")).toContain("immutable");
  // `fetch` unpacks the body by itself, so only this header shows that the `.br` file was sent.
  expect(file.headers.get("content-encoding")).toBe("br");
  // Some browsers take the smallest form over secure connections only.
  expect(await (await open(`/${name}`, "*/*", "gzip")).text()).toBe(script);
  // Without `text/html` in Accept, an unknown path is a missing file and doesn't get the app's
  // page.
  expect((await open("/missing.js", "*/*")).status).toBe(404);
  // The slash is encoded because `fetch` would resolve a plain `/../` before sending, and the
  // service would never see it.
  expect((await open("/..%2Foutside.txt", "*/*")).status).toBe(404);
  await rm(staticFolder, { recursive: true });
  await rm(join(staticFolder, "..", "outside.txt"));
});
