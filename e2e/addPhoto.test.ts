import { join } from "node:path";
import type { Page } from "playwright-core";
import { appForTests } from "./TestApp";

const PHOTO = join(__dirname, "../service/portraits/p07-2.jpg");
const OTHER_PHOTO = join(__dirname, "../service/portraits/p08-2.jpg");
const NO_PHOTO = { name: "beach.heic", mimeType: "image/heic", buffer: Buffer.from("ftypheic") };

const app = appForTests();

async function openUpload(page: Page): Promise<void> {
  await page.evaluate(() => {
    location.hash = "#/upload?type=PUBLIC";
  });
  await page.getByRole("heading", { name: "Add a photo" }).waitFor();
}

async function choose(page: Page, photo: string | typeof NO_PHOTO): Promise<void> {
  const chooser = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "Photo library" }).click();
  await (await chooser).setFiles(photo);
}

test("a photo goes up while the member does something else, and is told of when it can't be had", async () => {
  const { page } = await app.visitAs();
  await openUpload(page);
  await choose(page, NO_PHOTO);
  await page.getByText("We couldn’t accept your photo").waitFor();
  await choose(page, PHOTO);
  await app.arriveHome(page);

  await app.control("fail", { method: "photo.upload", failure: { kind: "drop" } });
  await openUpload(page);
  await choose(page, OTHER_PHOTO);
  await app.arriveHome(page);
  await page.getByText("Please check your internet connection").waitFor();

  // Only what has been stored is there already.
  await openUpload(page);
  await choose(page, PHOTO);
  const dialog = page.getByRole("dialog", { name: "You already have this photo" });
  await dialog.getByRole("button", { name: "OK" }).click();
});

test("the camera of the computer takes a photo that the member has looked at", async () => {
  const { page } = await app.visitAs();
  await page.context().grantPermissions(["camera"]);
  await openUpload(page);
  const press = (name: string) => page.getByRole("button", { name }).click();
  await press("Camera");
  await press("Cancel");
  await press("Camera");
  await press("Take a photo");
  await press("Retake");
  await press("Take a photo");
  await press("Use photo");
  await page.getByText("The photo is being uploaded").waitFor();
  await app.arriveHome(page);
  await app.waitForCall("photo.upload");
});
