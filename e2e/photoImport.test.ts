/*
 * Plays the import of photos from Instagram, from a cancelled log-in in a popup to the call that
 * imports the chosen ones.
 */
import { expectNotice } from "./notices";
import { appForTests } from "./TestApp";

const app = appForTests();

test("a member cancels the log-in at Instagram, tries again, and imports two photos", async () => {
  const { page } = await app.visitAs();
  await page.goto(`${app.origin}/#/upload?type=PUBLIC`);
  const logIn = async (button: string, answer: string) => {
    // The wait has to begin before the click, or the popup could open unnoticed.
    const opened = page.waitForEvent("popup");
    await page.getByRole("button", { name: button, exact: true }).click();
    await (await opened).getByRole("link", { name: answer }).click();
  };
  await logIn("Instagram", "Cancel");
  await logIn("Log in", "Continue as Ada");

  // From an empty selection, the two clicks below make exactly the 2 that the import button has to
  // name.
  await page.getByRole("button", { name: "Deselect all" }).click();
  await page.getByRole("checkbox", { name: "Photo 2", exact: true }).click();
  await page.getByRole("checkbox", { name: /^Photo 7, / }).click();
  expect(page.url()).not.toContain("instagram-ada");
  await page.getByRole("button", { name: "IMPORT 2 PHOTOS" }).click();
  await expectNotice(page, "Importing your Instagram photos...");
  await app.arriveHome(page);
  await app.waitForCall("user.importPhotos");
  expect(app.faults).toEqual([]);
});
