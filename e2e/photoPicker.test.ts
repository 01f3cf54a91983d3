/*
 * Takes members through adding a photo to Explore: from the camera, from a file and from the
 * photos they already have. The page's own camera function is wrapped so that the tests can ask
 * whether a camera is still running, which works only if watchCamera comes before the picker
 * opens. Other steps check that leaving is guarded while a photo is unposted, and that a refused
 * permission can be asked for again.
 */
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expectNotice } from "./notices";
import { appForTests } from "./TestApp";
import { wouldLose } from "./wouldLose";

const PHOTO = join(__dirname, "../service/portraits/p07-2.jpg");

const app = appForTests();

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

async function openPicker(page: Page): Promise<void> {
  await app.goTo(page, "#/explore/photopicker");
  await page.getByRole("heading", { name: "Add photo or video" }).waitFor();
}

/** Whether any camera that the page has ever opened is still on. */
const isCameraOn = (page: Page) =>
  page.evaluate(() => {
    const { tracks } = window as unknown as { tracks: MediaStreamTrack[] };
    // A track stays "live" until it is stopped or its source ends. With no tracks the answer is
    // false, but without watchCamera there is no list at all, and this throws.
    return tracks.some(({ readyState }) => readyState === "live");
  });

/** Makes the page remember each camera that it opens. */
const watchCamera = (page: Page) =>
  page.evaluate(() => {
    const tracks: MediaStreamTrack[] = [];
    const devices = navigator.mediaDevices;
    // The browser's function must be called on its own object, so it is bound before it is
    // replaced.
    const open = devices.getUserMedia.bind(devices);
    devices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      tracks.push(...stream.getTracks());
      return stream;
    };
    // The page gets the same array that the wrapper fills, so cameras opened later are in it too.
    // A reload would lose both.
    Object.assign(window, { tracks });
  });

async function post(page: Page, caption: string): Promise<void> {
  await page.getByRole("textbox", { name: "Add a caption..." }).fill(caption);
  await page.getByText("OK", { exact: true }).click();
  await press(page, "POST");
  await expectNotice(page, "Your photo was successfully added to Explore");
  await app.arriveHome(page);
}

test("a member posts photos from the camera and the library, and the camera is on only while it is shown", async () => {
  const { page } = await app.visitAs();
  await page.context().grantPermissions(["camera"]);
  await watchCamera(page);
  await openPicker(page);
  await press(page, "Take a photo");
  await page.getByRole("button", { name: "POST" }).waitFor();
  expect(await isCameraOn(page)).toBe(false);
  expect(await wouldLose(page)).toBe(true);
  // The member doesn't like the photo and takes another one.
  await press(page, "Back");
  await press(page, "Take a photo");
  await post(page, "Green");
  expect(await isCameraOn(page)).toBe(false);

  expect(await wouldLose(page)).toBe(false);

  await openPicker(page);
  // Begun before the press, since the chooser may open at once.
  const chooser = page.waitForEvent("filechooser");
  await press(page, "Library");
  await (await chooser).setFiles(PHOTO);
  await post(page, "In the garden");

  await openPicker(page);
  await page.getByRole("tab", { name: "Vandu" }).click();
  await page.getByRole("button", { name: /In the garden/ }).click();
  await page.getByRole("textbox", { name: "Add a caption..." }).waitFor();
  // Two uploads are right: the first shot was discarded, and the photo chosen under "Vandu" was
  // there already.
  expect((await app.calls()).filter((method) => method === "photo.upload")).toHaveLength(2);
});

test("a member who has refused the camera is asked again, and can take a photo", async () => {
  const { page } = await app.visitAs();
  await openPicker(page);
  await page.getByText("You have to give permission to use the camera option.").waitFor();
  // The permission changes behind the page's back, so the app has to ask anew to notice it.
  await page.context().grantPermissions(["camera"]);
  await press(page, "ASK AGAIN");
  await press(page, "Take a photo");
  await page.getByRole("button", { name: "POST" }).waitFor();
});
