/*
 * Works the controls of the kit page by keyboard, mouse and finger, and checks what the page shows
 * afterwards. Each test begins by setting the shared page, nearly always through openSection, and
 * its local helpers then read that variable. Functions given to evaluate run in the browser, so
 * they see only their arguments and what they declare themselves. Changes that take time are
 * polled with eventually or waitFor, while single checks follow once the state is known to be
 * settled.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { dragWithFinger, dragWithMouse, middleOf, reachThumb } from "./fingers";
import { appForTests } from "./TestApp";

/** Longer than any endless movement on the kit page takes for one round. */
const WATCH_MS = 1500;

const app = appForTests();
/**
 * Replaced by each test. One that used it before opening a page would act on the page of the test
 * before.
 */
let page: Page;

async function openSection(name: string): Promise<void> {
  page = await app.visit({ place: `?root=Kit&section=${name}` });
}

test("arrow keys choose within a group of radio buttons, where the Tab key stops only once", async () => {
  await openSection("Choices");
  const answers = page.getByRole("radiogroup", { name: "Answer" }).getByRole("radio");
  // None is chosen yet, and still the key has to find the group.
  await answers.and(page.locator("[tabindex='0']")).focus();
  // With nothing chosen, ArrowUp has to land on the last answer and choose it at once, without a
  // further key.
  await page.keyboard.press("ArrowUp");
  await page.getByRole("radio", { checked: true }).and(answers.last()).waitFor();
  await page.keyboard.press("Tab");
  // An index of -1 means that the focus is on none of the answers, so a single Tab has left the
  // whole group.
  expect(await answers.evaluateAll((all) => all.indexOf(document.activeElement as never))).toBe(-1);
});

test("a slider can be moved by keyboard and mouse, and its value is saved at the end", async () => {
  await openSection("Sliders");
  const told = (state: string) => page.getByText(new RegExp(`^Two thumbs.*${state}`)).waitFor();
  const [lower, upper] = [0, 1].map((index) =>
    page.getByRole("slider", { name: "Age" }).nth(index),
  );
  // This check is for the types. A locator exists even when nothing on the page matches it, so a
  // thumb that isn't drawn shows up only at the first action.
  if (!lower || !upper) {
    throw new Error("A thumb is missing");
  }
  await lower.focus();
  await page.keyboard.down("ArrowRight");
  // A second press without a release counts as the repeat of a held key. The value goes from 25 to
  // 27, but 25 stays saved until the key is let go.
  await page.keyboard.down("ArrowRight");
  await told("27 to 40, saved 25 to 40");
  await page.keyboard.up("ArrowRight");
  await told("27 to 40, saved 27 to 40");

  // Becomes [400, 0] and [-400, 0]. The upper thumb ends up pulled far to the left, where it must
  // stop at the lower one, at 27, and not pass it.
  const way = [400, -400].map((dx) => [dx, 0] as const);
  await dragWithMouse(page, await reachThumb(upper), ...way);
  await told("27 to 27, saved 27 to 27");
});

test("a slider's thumb moves as far as the finger, and jumps to a press on the bar", async () => {
  await openSection("Sliders");
  const thumb = page.getByRole("slider", { name: "Weight" });
  const told = (value: number) => page.getByText(`Free under the finger: ${value}`).waitFor();
  const [x, y] = await reachThumb(thumb);
  // Takes hold 10 points beside the middle, so that following and jumping give different results.
  await page.mouse.move(x + 10, y);
  await page.mouse.down();
  // Fifty steps over 50 points make one point each, so the start of the drag swallows only a few
  // of them.
  await page.mouse.move(x + 60, y, { steps: 50 });
  const [moved] = await middleOf(thumb);
  // The thumb follows after the few points that begin a drag.
  // If it jumped to the finger, it would be 10 points further.
  expect(moved - x).toBeGreaterThan(40);
  expect(moved - x).toBeLessThanOrEqual(50);
  await page.mouse.up();
  await told(7);
  // The value was 5 at x. A press 100 points to the left gives 1, so one unit is about 25 points
  // wide, which is also why the drag of nearly 50 gave 7.
  await page.mouse.click(x - 100, y);
  await told(1);
});

test("a finger that scrolls the page from a slider doesn't move the thumb", async () => {
  await openSection("Sliders");
  await page.setViewportSize({ width: 390, height: 400 });
  const thumb = page.getByRole("slider", { name: "Weight" });
  const [x, y] = await reachThumb(thumb);
  // Goes further down than across, so it has to count as scrolling although it begins on the
  // thumb.
  await dragWithFinger(page, [x, y], [60, 90]);
  // Compares the thumb's top edge with its former middle, so the page must have moved by more than
  // half a thumb.
  await eventually(async () => expect((await thumb.boundingBox())?.y).toBeGreaterThan(y));
  await dragWithFinger(page, [x - 80, y], [-30, 90]);
  await page.getByText("Free under the finger: 5").waitFor();
  expect((await middleOf(thumb))[0]).toBe(x);
});

test("a message field grows with its text and shrinks again", async () => {
  await openSection("Inputs");
  const field = page.getByRole("textbox", { name: "Growing message" });
  const height = async () => (await field.boundingBox())?.height;
  const before = await height();
  await field.fill("One line\nand another\nand a third");
  await eventually(async () => expect(await height()).toBeGreaterThan(before ?? 0));
  await field.fill("One line");
  await eventually(async () => expect(await height()).toBe(before));
});

test("a tooltip is wide enough to show its text in one line", async () => {
  await openSection("Overlays");
  const balloon = page.getByRole("button", { name: "Neu" });
  // The height of one line with its margins.
  await eventually(async () => expect((await balloon.boundingBox())?.height).toBe(32));
});

test("a long title gets smaller when it has too little room, and larger again when it has enough", async () => {
  page = await app.visit();
  await page.getByText("Forgot password?").click();
  const title = page.getByRole("heading", { name: "Forgot password?" });
  // Gives the width of the title's box and of the words in it. These rectangles include any
  // scaling by a transform, which the layout widths would leave out.
  const roomAndWidth = () =>
    title.evaluate((box) => {
      const words = box.firstElementChild ?? box;
      return [box, words].map((element) => element.getBoundingClientRect().width);
    });
  await title.waitFor();
  const [, whole = 0] = await roomAndWidth();
  // Even a part of a pixel can cut off the last letter, so one width alone proves little.
  for (let width = 250; width > 240; width -= 1) {
    // Tries the ten widths from 250 down to 241. At each the words must be narrower than at rest
    // and still fit into their box.
    await page.setViewportSize({ width, height: 600 });
    await eventually(async () => {
      const [room = 0, words] = await roomAndWidth();
      expect(words).toBeLessThan(whole);
      expect(words).toBeLessThanOrEqual(room);
    });
  }
  await page.setViewportSize({ width: 390, height: 844 });
  // The page may still have been sliding in when it was measured first, between two pixels.
  await eventually(async () => expect((await roomAndWidth())[1]).toBeCloseTo(whole));
});

test("endless animations stand still for members who want less movement", async () => {
  await openSection("Overlays");
  // Counts the changes of style attributes during WATCH_MS. The time is passed as an argument
  // because the page can't see the constants of the test.
  const countChanges = () =>
    page.evaluate(async (ms) => {
      let changes = 0;
      const observer = new MutationObserver((records) => {
        changes += records.length;
      });
      observer.observe(document.body, { subtree: true, attributeFilter: ["style"] });
      await new Promise((resolve) => setTimeout(resolve, ms));
      observer.disconnect();
      return changes;
    }, WATCH_MS);
  await eventually(async () => expect(await countChanges()).toBeGreaterThan(0));
  await page.emulateMedia({ reducedMotion: "reduce" });
  // Each attempt watches for a new period, so changes made while the animations are still stopping
  // spoil only the early ones.
  await eventually(async () => expect(await countChanges()).toBe(0));
});

test("the video of a ring is transparent, survives the background, and isn't shown with less movement", async () => {
  await openSection("Avatars");
  // Such a script runs before those of the page, but only from the next load on, hence the reload
  // below. It makes every WebGL context lose itself when the window gets a "blur" event.
  await page.addInitScript(() => {
    const { getContext } = HTMLCanvasElement.prototype;
    // Needs a function with its own "this", because the original method has to be called on the
    // same canvas.
    HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, kind: string) {
      const context = getContext.call(this, kind);
      if (context instanceof WebGLRenderingContext) {
        addEventListener("blur", () => context.getExtension("WEBGL_lose_context")?.loseContext());
      }
      return context;
    } as typeof getContext;
  });
  await page.reload();
  const ring = page.locator("canvas");
  // Reads the alpha value, from 0 to 255, of one pixel at half the height. A canvas that already
  // has a WebGL context gives no 2D one, so the result would be undefined and the check would
  // fail.
  const opacityAt = (place: number) =>
    ring.evaluate((canvas: HTMLCanvasElement, share) => {
      const { width, height } = canvas;
      const picture = canvas.getContext("2d")?.getImageData(width * share, height / 2, 1, 1);
      return picture?.data[3];
    }, place);
  const [edge, face] = [0.13, 0.5];
  await eventually(async () => expect(await opacityAt(edge)).toBeGreaterThan(200));
  // Means something only after the check of the edge: a canvas with nothing drawn yet is
  // transparent here too.
  expect(await opacityAt(face)).toBeLessThan(20);
  // Phones take the drawing context away from a page that is left.
  await page.evaluate(() => dispatchEvent(new Event("blur")));
  // Setting the width wipes a canvas. The old picture is gone, so the next check can pass only if
  // the ring is drawn again.
  await ring.evaluate((canvas: HTMLCanvasElement) => {
    canvas.width = 0;
  });
  await eventually(async () => expect(await opacityAt(edge)).toBeGreaterThan(200));
  await page.emulateMedia({ reducedMotion: "reduce" });
  await ring.waitFor({ state: "detached" });
});

test("a page in a frame can't reach the app around it", async () => {
  await openSection("Webpages");
  const frame = await (await page.waitForSelector("iframe")).contentFrame();
  await frame?.waitForLoadState();
  // Runs inside the frame. The browser throws when a page touches the document of another origin,
  // which gives null. A missing frame would give undefined and fail the test.
  const reach = () => {
    try {
      return window.parent.document.title;
    } catch {
      return null;
    }
  };
  expect(await frame?.evaluate(reach)).toBeNull();
});

test("a picture that was shown before appears at once", async () => {
  await openSection("Pictures");
  await page.locator("img").first().waitFor();
  await page.waitForFunction(() => [...document.images].every(({ complete }) => complete));
  // Sent to the page as one piece, so its helpers have to be declared inside it.
  const drawAnew = async () => {
    const pictures = () => [...document.querySelectorAll("img")];
    const press = async () => {
      const [button] = [...document.querySelectorAll<HTMLElement>("[role=button]")].filter(
        ({ textContent }) => textContent === "Draw anew",
      );
      button?.click();
      await new Promise(requestAnimationFrame);
    };
    await press();
    // Remembers the pictures after the first press, so that only elements created by the second
    // one are judged, one frame later.
    const others = new Set(pictures());
    await press();
    return pictures()
      .filter((picture) => !others.has(picture))
      .map((picture) => picture.complete && picture.style.opacity !== "0");
  };
  const areThere = await page.evaluate(drawAnew);
  // Without this line an empty list, with no new picture at all, would pass the next one.
  expect(areThere).toContain(true);
  expect(areThere).not.toContain(false);
});

test("holding the shutter records a video that is small enough for slow computers", async () => {
  await openSection("Camera");
  await page.context().grantPermissions(["camera", "microphone"]);
  await page.getByRole("button", { name: "Open the camera: hybrid" }).click();
  const shutter = page.getByRole("button", { name: "Tap for photo, hold to record" }).last();
  // The shutter shows a spinner until the camera is ready, maybe only for a moment.
  await page.locator("video").waitFor();
  await shutter.getByRole("progressbar").waitFor({ state: "detached" });
  await shutter.hover();
  await page.mouse.down();
  // Reads the size of the video itself, not of its element on the page. It serves for the live
  // camera and again for the finished recording.
  const hasSmallVideo = () =>
    eventually(async () => {
      const size = await page
        .locator("video")
        .evaluate((video: HTMLVideoElement) => [video.videoWidth, video.videoHeight]);
      expect(size).toEqual([640, 480]);
    });
  // What the camera shows changes its size when the recording begins.
  await hasSmallVideo();
  await page.mouse.up();
  await page.getByRole("button", { name: "Send" }).waitFor();
  await hasSmallVideo();
});
