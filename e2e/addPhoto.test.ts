/*
 * Drives the upload page as a member would: through the file chooser, as a step inside a purchase,
 * and with a computer's camera. The tests share one app fixture, which opens pages for a member,
 * makes chosen service calls fail and tells which calls have arrived. `openUpload` leads to the
 * page, and `choose` then presses a button there, so it works only while an upload page is open.
 */
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expectNotice } from "./notices";
import { appForTests } from "./TestApp";

const PHOTO = join(__dirname, "../service/portraits/p07-2.jpg");
const OTHER_PHOTO = join(__dirname, "../service/portraits/p08-2.jpg");
/**
 * Behind the HEIC name and type stand just eight characters and no picture, so the page is
 * expected to turn the file down with a notice.
 */
const NO_PHOTO = { name: "beach.heic", mimeType: "image/heic", buffer: Buffer.from("ftypheic") };

const app = appForTests();

async function openUpload(page: Page): Promise<void> {
  await app.goTo(page, "#/upload?type=PUBLIC");
  await page.getByRole("heading", { name: "Add a photo" }).waitFor();
}

async function choose(page: Page, photo: string | typeof NO_PHOTO): Promise<void> {
  // Starts listening before the click and awaits the result after it. If the click came first, the
  // chooser could open before anyone listens, and the wait would time out.
  const chooser = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "Photo library" }).click();
  await (await chooser).setFiles(photo);
}

test("a photo is uploaded while the member does something else, and a notice tells if that fails", async () => {
  const { page } = await app.visitAs();
  await openUpload(page);
  await choose(page, NO_PHOTO);
  await expectNotice(page, "We couldn’t accept your photo");
  await choose(page, PHOTO);
  await app.arriveHome(page);
  await app.waitForCall("photo.upload");

  // Set only after the first upload has reached the service, so that the failure hits the second
  // photo.
  await app.control("fail", { method: "photo.upload", failure: { kind: "lost" } });
  await openUpload(page);
  await choose(page, OTHER_PHOTO);
  await app.arriveHome(page);
  await expectNotice(page, "Please check your internet connection");

  // The service has stored the first photo, so it knows this one.
  await openUpload(page);
  await choose(page, PHOTO);
  const dialog = page.getByRole("dialog", { name: "You already have this photo" });
  await dialog.getByRole("button", { name: "OK" }).click();
});

const refuse = { method: "photo.upload", failure: { kind: "code", code: 852 } };

// A `spoil` of null marks the purchase that succeeds. The test body also uses it to decide whether
// `next` is looked for in a notice or anywhere on the page.
test.each<[how: string, spoil: ((page: Page) => Promise<unknown>) | null, next: RegExp]>([
  ["goes on when the photo is stored", null, /Boost your profile/],
  [
    "ends when the photo is refused",
    () => app.control("fail", refuse),
    /already one of your profile photos/,
  ],
  [
    "ends when the connection breaks",
    (page) => page.context().setOffline(true),
    /check your internet connection/,
  ],
])("a purchase for which the member has to add a photo %s", async (_how, spoil, next) => {
  const { page } = await app.visitAs("new");
  await app.goTo(page, "#/boost");
  // The button stays busy until the last purchase has ended.
  const buy = page
    .getByRole("button", { name: "Boost now" })
    .and(page.locator(":not([aria-busy=true])"));
  const offer = page.getByRole("dialog").getByRole("button", { name: "Add a profile photo" });
  const openUploadToBuy = async () => {
    await buy.click();
    await offer.click();
  };
  await openUploadToBuy();
  // A member who comes back without a photo can press again.
  await page.getByRole("heading", { name: "Add a profile photo" }).waitFor();
  await page.goBack();
  await openUploadToBuy();
  // Comes after the upload page has opened. Going offline or failing earlier could disturb the way
  // there instead of the upload itself.
  await spoil?.(page);
  await choose(page, PHOTO);
  await (spoil ? expectNotice(page, next) : page.getByText(next).first().waitFor());
  await page.waitForURL(/#\/boost/);
  await page.context().setOffline(false);
  // Proves that the failed purchase has ended: `buy` matches only a button that isn't busy, so
  // this would time out if the purchase still hung. The line above has to restore the connection
  // first.
  if (spoil) {
    await openUploadToBuy();
  }
});

test("a photo from a computer's camera is uploaded only once the member agrees to it", async () => {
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
  await expectNotice(page, "The photo is being uploaded");
  await app.arriveHome(page);
  await app.waitForCall("photo.upload");
});
