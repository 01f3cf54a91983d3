// How many frames come late while a member moves something, on a phone that is four times slower
// than this machine. A bare page that is treated in the same way shows what the machine itself
// adds.
import type { BrowserContext, CDPSession, Locator, Page } from "playwright-core";
import { buildBarePage } from "../../e2e/buildBarePage";
import { middleOf, type Point } from "../../e2e/fingers";
import { launchBrowser, newPhone, signIn } from "../../e2e/TestApp";
import { emailOf } from "../../service/scenarios";
import { type RunningService, startService } from "../../service/startService";
import { copyList } from "./copyList";

const SLOWNESS = 4;
const ROUNDS = 5;
const FRAME_MS = 1000 / 60;
const DRAG_FRAMES = 15;
const REST_MS = 500;
const FLICKS = 6;
/** In points per second. */
const WHEEL_SPEED = 2000;

interface Scenario {
  readonly name: string;
  readonly place: string;
  /** The demo account whose member opens the place. */
  readonly account?: string;
  /** Where the finger lands. */
  readonly target: (page: Page) => Locator;
  readonly act: (finger: Finger) => Promise<void>;
  /** What the bare page shows, where that is more than a text. */
  readonly bare?: (page: Page) => Promise<string>;
  /** The bare page shows the rows of the list that the target is in. */
  readonly isList?: boolean;
}

/** Nothing but the picture of the card on top. */
const bareCard = async (page: Page) =>
  `?card=${encodeURIComponent((await page.locator("img").last().getAttribute("src")) ?? "")}`;

/** Nothing but the pictures of the cards that are there. */
async function bareGrid(page: Page): Promise<string> {
  const pictures = await page
    .locator("img[src*='/pictures/small/']")
    .evaluateAll((images) => images.map((image) => ["grid", (image as HTMLImageElement).src]));
  return `?${new URLSearchParams(pictures)}`;
}

/** Throws a list up or down, so many points each time. */
const flick = (points: number) => async (finger: Finger) => {
  for (let time = 0; time < FLICKS; time++) {
    await finger.drag(0, points);
  }
};

const scenarios: readonly Scenario[] = [
  {
    name: "dragging a card",
    place: "?root=Kit&section=Dragging",
    target: (page) => page.getByRole("button", { name: "Press or drag" }),
    act: async (finger) => {
      for (const way of [150, -150, 100, -100]) {
        await finger.drag(way);
      }
    },
  },
  {
    name: "swiping a row",
    place: "?root=Kit&section=Swiping",
    target: (page) => page.getByText("Bram", { exact: true }),
    act: async (finger) => {
      for (const way of [-60, -60, -60, -180]) {
        await finger.drag(way);
      }
    },
  },
  {
    name: "swiping twenty stories",
    place: "?root=Kit&section=StoryCards",
    target: (page) => page.getByRole("img", { name: "Marieke" }).last(),
    act: async (finger) => {
      for (let swipe = 0; swipe < 20; swipe++) {
        await finger.drag(swipe % 2 ? 200 : -200);
      }
    },
    bare: bareCard,
  },
  {
    name: "scrolling a long list",
    place: "#/myprofile/about/likes/ilike",
    account: "crowd",
    target: (page) => page.getByRole("button").nth(6),
    act: flick(-400),
    isList: true,
  },
  {
    name: "turning the wheel over a long list",
    place: "#/myprofile/about/likes/ilike",
    account: "crowd",
    target: (page) => page.getByRole("button").nth(6),
    act: (finger) => finger.turnWheel(5000),
    isList: true,
  },
  {
    name: "scrolling through 10,000 conversations",
    place: "#/inbox",
    account: "crowd",
    target: (page) => page.getByRole("button", { name: /ago$/ }).nth(4),
    act: flick(-400),
    isList: true,
  },
  {
    name: "scrolling through 2,000 likes",
    place: "#/discover/likesyou",
    account: "crowd",
    target: (page) => page.getByRole("button", { name: /Likes you/ }).nth(3),
    act: flick(-400),
    isList: true,
  },
  {
    name: "scrolling through everybody whom the search finds",
    place: "#/search",
    account: "crowd",
    target: (page) => page.getByRole("button", { name: /, \d\d/ }).nth(4),
    act: flick(-400),
    bare: bareGrid,
  },
  {
    name: "reading back in a long conversation",
    place: "",
    account: "chat-long",
    target: (page) => page.getByRole("log"),
    act: flick(400),
    isList: true,
  },
];

/** A finger that lands at the same point of the page each time. */
class Finger {
  constructor(
    private readonly screen: CDPSession,
    private readonly at: Point,
  ) {}

  /** Goes that far, as fast as a member does, and waits for what follows. */
  async drag(dx: number, dy = 0): Promise<void> {
    const [x, y] = this.at;
    const touch = (type: "touchStart" | "touchMove", share: number) =>
      this.screen.send("Input.dispatchTouchEvent", {
        type,
        touchPoints: [{ x: x + share * dx, y: y + share * dy }],
      });
    await touch("touchStart", 0);
    for (let step = 1; step <= DRAG_FRAMES; step++) {
      await Promise.all([touch("touchMove", step / DRAG_FRAMES), pause(FRAME_MS)]);
    }
    await this.screen.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
    await pause(REST_MS);
  }

  async turnWheel(distance: number): Promise<void> {
    const [x, y] = this.at;
    const gesture = { x, y, yDistance: -distance, speed: WHEEL_SPEED, preventFling: true };
    await this.screen.send("Input.synthesizeScrollGesture", gesture);
  }
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Sent as text: the compiler would add helpers to a function, which the page doesn't have. */
const WATCH = `
  frameTimes = [];
  function note(time) { frameTimes.push(time); requestAnimationFrame(note); }
  requestAnimationFrame(note);
`;
const READ = "frameTimes.splice(0)";

/** How many frames of 1,000 were missing. */
function lateShare(times: readonly number[]): number {
  const frames = Math.round(((times.at(-1) ?? 0) - (times[0] ?? 0)) / FRAME_MS) + 1;
  return (1000 * (frames - times.length)) / frames;
}

async function watch(page: Page, at: Point, act: Scenario["act"]): Promise<() => Promise<number>> {
  const screen = await page.context().newCDPSession(page);
  await screen.send("Emulation.setTouchEmulationEnabled", { enabled: true });
  await page.evaluate(WATCH);
  return async () => {
    await page.bringToFront();
    await screen.send("Emulation.setCPUThrottlingRate", { rate: SLOWNESS });
    await page.evaluate(READ);
    await act(new Finger(screen, at));
    const times = await page.evaluate<number[]>(READ);
    await screen.send("Emulation.setCPUThrottlingRate", { rate: 1 });
    return lateShare(times);
  };
}

async function open(phone: BrowserContext, { port }: RunningService, place = ""): Promise<Page> {
  const page = await phone.newPage();
  await page.goto(`http://127.0.0.1:${port}/${place}`);
  return page;
}

async function main(): Promise<void> {
  const browser = await launchBrowser();
  const app = await startService({ port: 0, buildType: "debug", quiet: true });
  const bare = await startService({ port: 0, quiet: true, build: await buildBarePage() });
  for (const { name, place, account, target, act, bare: bareOf, isList } of scenarios) {
    const phone = await newPhone(browser);
    const page = await open(phone, app, place);
    if (account) {
      await signIn(page, emailOf(account));
      const tab = page.getByRole("tab", { name: "Explore", includeHidden: true });
      await tab.waitFor({ state: "attached" });
      await page.goto(`http://127.0.0.1:${app.port}/${place}`);
    }
    await target(page).waitFor();
    const at = await middleOf(target(page));
    const inApp = await watch(page, at, act);
    const barePage = isList
      ? await copyList(target(page))
      : await open(phone, bare, await bareOf?.(page));
    const onBarePage = await watch(barePage, at, act);
    const shares: [number, number][] = [];
    for (let round = 0; round < ROUNDS; round++) {
      shares.push([await inApp(), await onBarePage()]);
    }
    // Of all rounds the best one counts: other work of the machine can only add late frames.
    const [late, least] = [0, 1].map((which) =>
      Math.round(Math.min(...shares.map((pair) => pair[which] ?? 0))),
    );
    console.log(`${late} of 1,000 frames late  ${name} (a bare page: ${least})`);
    await phone.close();
  }
  await browser.close();
  await Promise.all([app.stop(), bare.stop()]);
}

main();
