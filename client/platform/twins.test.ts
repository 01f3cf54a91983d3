/*
 * Runs the same steps in Node and in a real browser, and expects both to give the same results.
 * One local server delivers the page with the bundled steps and also plays the odd servers that
 * the calls need. Each test goes through a `Run`, which either calls a step directly or evaluates
 * it by name in a tab. The later tests concern only pages: storage shared between tabs,
 * permissions, photos and history. The tabs belong to one browser context, so what one test stores
 * or is granted stays there for the next.
 */
import { execFileSync } from "node:child_process";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type Browser, type BrowserContext, chromium, type Page } from "playwright-core";
import { requireBrowser } from "../../tools/browser";
import * as steps from "./twinSteps";

/**
 * Without the two constants of expected results, each remaining key is a function, which
 * `Parameters` and `ReturnType` need.
 */
type Steps = Omit<typeof steps, "FOLDER_AS_FILLED" | "NOTES_AS_CHANGED">;
type Run = <Name extends keyof Steps>(
  name: Name,
  ...args: Parameters<Steps[Name]>
) => ReturnType<Steps[Name]>;

const HOST_PAGE = { apiUrl: "/api", appId: "7", buildType: "Debug" };

/**
 * Set in `beforeAll`, and shared by all tests below.
 */
let server: Server;
let url: string;
let browser: Browser;
/** All its pages are tabs of one browser. */
let context: BrowserContext;
/** What the server was last sent. */
let received: { headers: NodeJS.Dict<string | string[]>; body: string };

/** The steps of `twinSteps.ts`, bundled with the twins for browsers. */
function scriptOfPage(): string {
  // Trying ".web.ts" first is what picks the browser's twin of each module. The global name must
  // stay "steps", because `inTab` and some tests put it into the code that they send.
  const options = [
    "--bundle",
    "--global-name=steps",
    "--resolve-extensions=.web.ts,.ts,.js",
    "--alias:react-native=react-native-web",
    '--define:process.env={"NODE_ENV":"production"}',
  ];
  const esbuild = join(__dirname, "../../node_modules/.bin/esbuild");
  // Without an output file, esbuild prints the bundle, so the return value is the script itself. A
  // failed build throws here and stops the tests.
  return execFileSync(esbuild, ["twinSteps.ts", ...options], { cwd: __dirname, encoding: "utf8" });
}

function startServer(script: string): Server {
  return createServer((request, response) => {
    // Leaves the request open without an answer, so that only the caller's time limit can end it.
    if (request.url === "/silent") {
      return;
    }
    if (request.url === "/broken") {
      // Announces 100 bytes, but cuts the connection after 4, once they are written.
      response.writeHead(200, { "Content-Length": 100 });
      response.write("half", () => request.socket.destroy());
      return;
    }
    if (request.url === "/slow") {
      response.setHeader("Content-Type", "application/json");
      // Seven dots arrive between 0 and 600 ms, and the end follows at 700 ms. The whole takes
      // longer than the caller's limit of 400 ms, but each pause is only about 100 ms.
      for (let i = 0; i <= 6; i++) {
        setTimeout(() => response.write("."), i * 100);
      }
      setTimeout(() => response.end(), 700);
      return;
    }
    if (request.url === "/form") {
      const chunks: Buffer[] = [];
      request.on("data", (chunk) => chunks.push(chunk));
      request.on("end", () => {
        received = { headers: request.headers, body: Buffer.concat(chunks).toString() };
        response.writeHead(500).end("an answer");
      });
      return;
    }
    // Any other path gets the page. The host's values are set ahead of the bundle in the same
    // script, so they exist when its modules load.
    response.setHeader("Content-Type", "text/html; charset=utf-8");
    response.end(
      `<!doctype html><script>__VANDU_HOST__ = ${JSON.stringify(HOST_PAGE)};${script}</script>`,
    );
  });
}

async function openTab(address = ""): Promise<Page> {
  const tab = await context.newPage();
  await tab.goto(url + address);
  return tab;
}

/** Sent as text: the compiler would add helpers to a function, which the page doesn't have. */
const inTab =
  (tab: Page): Run =>
  (name, ...args) =>
    tab.evaluate(`steps.${name}(...${JSON.stringify(args)})`) as ReturnType<Steps[typeof name]>;

/**
 * The constants are taken out here too, so that what `inNode` looks up by name can be called.
 */
const { FOLDER_AS_FILLED, NOTES_AS_CHANGED, ...nodeSteps } = steps;
const inNode: Run = (name, ...args) =>
  (nodeSteps[name] as (...args: unknown[]) => unknown)(...args) as ReturnType<Steps[typeof name]>;

beforeAll(async () => {
  server = startServer(scriptOfPage());
  // Port 0 lets the system choose a free one, so the address is known only after the server
  // listens.
  await new Promise<void>((listening) => server.listen(0, "127.0.0.1", listening));
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  browser = await chromium.launch({ executablePath: requireBrowser() });
  context = await browser.newContext();
});

afterAll(async () => {
  // The browser is missing if its launch failed. The server must still be closed then.
  await browser?.close();
  // Requests to "/silent" are never answered, and their connections would keep the server from
  // closing.
  server.closeAllConnections();
  server.close();
});

describe.each(["Node", "a browser"])("in %s", (place) => {
  let run: Run;
  beforeAll(async () => {
    // The tests of this group share one tab, and so its storage.
    run = place === "Node" ? inNode : inTab(await openTab());
  });

  test("files, folders and notes are written, listed and deleted alike", async () => {
    // The order matters: `lookIntoFolder` deletes the folder that it has looked into.
    await run("fillFolder");
    expect(await run("lookIntoFolder")).toEqual(FOLDER_AS_FILLED);
    expect(await run("changeNotes")).toEqual(NOTES_AS_CHANGED);
  });

  test("a reader never sees a file that is half written", async () => {
    const size = 200_000;
    // In the browser the second writer is another tab, so the two share the files but no memory.
    const writers = place === "Node" ? [run, run] : [run, inTab(await openTab())];
    // Written before the race starts. Otherwise the first read could find no file and report a
    // length of 0.
    await run("writeLetters", "shared", "a", size);
    // The first writer has index 0 and writes "dedede", the second writes "bcbcbc". No letter is
    // common to both, so a mixture would show.
    const [seen] = await Promise.all([
      run("readLetters", "shared", 40),
      ...writers.map((write, i) => write("writeLetters", "shared", i ? "bcbcbc" : "dedede", size)),
    ]);
    for (const text of seen) {
      // A half-written text would have another length, and a mixed one would list two letters, as
      // in "200000 bd".
      expect(text).toMatch(/^200000 [a-e]$/);
    }
  });

  test("a form is sent in the order of its fields, and any status counts as an answer", async () => {
    const folder = mkdtempSync(join(tmpdir(), "vandu-upload-"));
    const path = join(folder, "picture");
    writeFileSync(path, "contents");
    // A page can't read a path of this machine, so it gets the address of a blob with the same
    // contents.
    const file = place === "Node" ? path : await run("makeBlob", "contents");
    expect(await run("upload", `${url}form`, file)).toEqual({
      status: 500,
      text: "an answer",
      date: expect.stringMatching(/GMT$/),
    });
    rmSync(folder, { recursive: true });

    const [, boundary] = String(received.headers["content-type"]).split("boundary=");
    // Three fields give five pieces. The first is what precedes the first boundary, and the last
    // is the rest of the closing one, so both are dropped.
    const parts = received.body.split(`--${boundary}`).slice(1, -1);
    expect(parts.map((part) => part.trim().replaceAll("\r\n", "|"))).toEqual([
      'Content-Disposition: form-data; name="first"||1',
      'Content-Disposition: form-data; name="file"; filename="upload.jpg"|Content-Type: image/jpeg||contents',
      'Content-Disposition: form-data; name="last"||ü',
    ]);
    expect(received.headers["x-system"]).toBe("A");
  });

  // The silent server must run into the short limit. The broken one gets a long limit, so that the
  // cut connection is what fails. The exact name also shows that the error carries no code.
  test.each([
    ["silent", 200],
    ["broken", 5_000],
  ])("a call to a %s server fails", async (address, limitMs) => {
    expect(await run("callWithoutAnswer", url + address, limitMs)).toBe("NetworkError");
  });

  test("a call goes on as long as its answer still arrives, however slowly", async () => {
    // A limit of 400 ms for the whole call would fail here, one that starts anew with each
    // arriving piece doesn't.
    const call = () => run("callWithoutAnswer", `${url}slow`, 400);
    let answer = await call();
    // A busy machine may pause for longer than the limit. Then another call has to show it.
    for (let calls = 1; answer === "NetworkError" && calls < 20; calls++) {
      answer = await call();
    }
    expect(answer).toMatchObject({ status: 200, text: "......." });
  });
});

describe("a page", () => {
  test("knows its build, and shares the id of the device with other tabs", async () => {
    const [first, second] = [await openTab(), await openTab()];
    const { ApplicationConstants, DeviceConstants } = await inTab(first)("constants");
    expect(ApplicationConstants).toMatchObject({
      apiUrl: "/api",
      appId: "7",
      appType: "vandu",
      buildType: "debug",
      environment: "development",
    });
    expect(DeviceConstants.uuid).toMatch(/^[\da-f]{32}$/);
    expect((await inTab(second)("constants")).DeviceConstants.uuid).toBe(DeviceConstants.uuid);
  });

  test("shares its secrets with other tabs, keeps them over a reload, and stores none in the clear", async () => {
    const tabs = [await openTab(), await openTab()];
    // Both need a key at once, and neither finds one.
    await Promise.all(tabs.map((tab, i) => inTab(tab)("writeSecret", `T${i}`, `token ${i}`)));
    const [tab] = tabs as [Page, Page];
    // Empties the tab's memory, so that the values must come from storage.
    await tab.reload();
    expect(await inTab(tab)("readSecrets", "T0", "T1", "T2")).toEqual(["token 0", "token 1", null]);
    const { texts, key } = await inTab(tab)("stealSecrets");
    // Counts all secrets in the shared context. Another test that writes some would change this
    // number.
    expect(texts).toHaveLength(2);
    expect(texts.join()).not.toContain("token");
    expect(key).toBe("can't be read");

    // What a damaged key had sealed is lost, but the next one is needed to sign in again.
    await inTab(tab)("damageKey");
    await Promise.all(tabs.map((tab, i) => inTab(tab)("writeSecret", `T${i}`, `new ${i}`)));
    expect(await inTab(tab)("readSecrets", "T0", "T1")).toEqual(["new 0", "new 1"]);
  });

  test("has the permission as soon as the member grants it, even if the position isn't known", async () => {
    const tab = await openTab();
    // The replacement only tells that it was called and never reports a position, so the answer
    // has to come from the permission itself.
    const asked = tab.evaluate(
      "new Promise((asked) => { navigator.geolocation.getCurrentPosition = () => asked(); })",
    );
    const answer = inTab(tab)("requestPermission", "ACCESS_FINE_LOCATION");
    await asked;
    await context.grantPermissions(["geolocation"]);
    expect(await answer).toBe("granted");
    expect(await inTab(tab)("requestPermission", "ACCESS_FINE_LOCATION")).toBe("granted");
  });

  // The camera's mark swaps the sides: 4000 × 3000 becomes 3000 × 4000, and is then reduced by
  // 0.48 to 1440 × 1920. The small photo is turned but not enlarged.
  test.each([
    [4000, 3000, [1440, 1920]],
    [400, 300, [300, 400]],
  ])(
    "prepares a photo of %i × %i: upright, no larger than needed, and without the camera's notes",
    async (...photo) => {
      const [width, height, size] = photo;
      expect(await inTab(await openTab())("prepareTurned", width, height)).toEqual({
        type: "image/jpeg",
        size,
        isUpright: true,
        hasNotes: false,
      });
    },
  );

  test("gets null if no photo was chosen, and an error if the file is no photo", async () => {
    const tab = await openTab();
    const ask = async () => {
      const asked = tab.waitForEvent("filechooser");
      const answer = inTab(tab)("choosePhoto");
      // The answer is wrapped in an object, because an async function would otherwise wait for it
      // before any file could be chosen.
      return { answer, chooser: await asked };
    };
    const { answer } = await ask();
    await tab.evaluate("document.querySelector('input').dispatchEvent(new Event('cancel'))");
    expect(await answer).toBeNull();

    const next = await ask();
    // The rejection is awaited before the file is handed over, so it can't go unhandled.
    await Promise.all([
      expect(next.answer).rejects.toThrow("could not be decoded"),
      next.chooser.setFiles({ name: "a.jpg", mimeType: "image/jpeg", buffer: Buffer.from("text") }),
    ]);
    expect(await tab.locator("input").count()).toBe(0);
  });

  test("follows its address, and each change of it, as a link", async () => {
    const run = inTab(await openTab("#/matches/profile?userid=12"));
    const links = await run("followAddress", "#/discover");
    expect(links.map((link) => JSON.parse(String(link)))).toEqual([
      { url: "vandu://matches/profile?userid=12" },
      { url: "vandu://discover" },
    ]);
  });

  test("has an entry in the browser's history for each screen, even after a reload, and none with a secret", async () => {
    const tab = await openTab("#/discover?lk=secret");
    const run = inTab(tab);
    await run("lastScreens");
    expect(await tab.evaluate("location.href")).toBe(`${url}#/discover`);

    await run("showScreens", "inbox", "settings", "settings/messages", "settings/hireply");
    expect(await run("travel", -1)).toEqual([
      "inbox",
      "settings",
      "settings/messages",
      "#/settings/messages",
    ]);
    expect(await run("travel", -2)).toEqual(["inbox", "#/inbox"]);
    // Going forward opens "settings" again as a link, on top of "inbox".
    expect(await run("travel", 1)).toEqual(["inbox", "settings", "#/settings"]);
    // A button of the app closes the screen: the browser follows.
    await run("showScreens", "search");
    expect(await run("travel", 0)).toEqual(["search", "#/search"]);

    await run("showScreens", "search", "profile");
    await tab.reload();
    expect(await run("lastScreens")).toEqual(["search", "profile"]);
    // The member goes back before the app is there again.
    const loaded = tab.waitForEvent("load");
    await tab.evaluate("history.back()");
    await loaded;
    expect(await run("lastScreens")).toEqual(["search"]);
  });

  test("stays in the app even if the browser mixes up two entries during a reload", async () => {
    const tab = await openTab();
    await inTab(tab)("showScreens", "search");
    // The browser mistakes the entry that is added here for the one that it reloads.
    await tab.evaluate(`setTimeout(() => {
      for (const end = Date.now() + 500; Date.now() < end; ) {}
      steps.pressBack(0, true);
    })`);
    // The reload is requested while the page is still busy in its loop. With 0 presses,
    // `pressBack` only adds a listener.
    await tab.reload();
    expect(await inTab(tab)("lastScreens")).toEqual(["search"]);
    await inTab(tab)("showScreens", "search");
    // If the browser left the app, it would do so within this time.
    await tab.waitForTimeout(300);
    expect(await inTab(tab)("travel", 0)).toEqual(["search", "#/search"]);
  });

  test('isn\'t left while a listener handles "back", and asks the newest listener first', async () => {
    const tab = await openTab("#/start");
    // Listener 1 is the newest and declines, so listener 0 is asked and handles it. Two presses
    // repeat that.
    expect(await inTab(tab)("pressBack", 2, true, false)).toEqual([1, 0, 1, 0]);
    expect(await tab.evaluate("location.href")).toBe(`${url}#/start`);
  });
});
