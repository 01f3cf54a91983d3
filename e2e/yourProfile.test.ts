/*
 * Walks through a member's own profile as a browser shows it: details, photos and invited
 * contacts. Each test signs in a member of its own, makes changes through the dialogs and then
 * reads them back, mostly after a reload, which shows whether the service has kept them. Where the
 * page shows a change early, the test waits for the service's answer before it reloads.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { appForTests } from "./TestApp";
import { waitForAnswer } from "./waitForAnswer";

const app = appForTests();

/**
 * A plain string matches any part of the name, in upper or lower case. Patterns with ^ keep to
 * names that begin so, since a row's name also holds its value, as in "City Rotterdam".
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });

const apply = (page: Page) => page.getByRole("button", { name: "APPLY" }).click();

test("a member completes their profile, and finds all of it after a reload", async () => {
  const { page } = await app.visitAs("vip");
  await page.getByRole("tab", { name: "Profile" }).click();
  await page.getByText("4 out of 24").waitFor();
  await button(page, "About me").click();
  // Types after the text that is already there, where fill() would replace it. The check below
  // expects the old ending "everything." before the new words.
  await page.getByRole("dialog").getByRole("textbox").pressSequentially(" Say hello!");
  // What was typed is there again.
  await page.reload();
  await button(page, "About me").click();
  await apply(page);
  await page.getByText(/everything\. Say hello!$/).waitFor();
  await page.getByRole("button", { name: "COMPLETE YOUR PROFILE" }).click();
  await button(page, /^City/).click();
  await page.getByRole("combobox", { name: "Search for city" }).fill("Rott");
  await page.getByRole("option", { name: "Rotterdam" }).click();
  await button(page, "City Rotterdam").waitFor();

  await button(page, /^Job/).click();
  await page.getByRole("combobox").fill("pil");
  await page.getByRole("option", { name: "Pilot" }).click();

  await button(page, /^Languages/).click();
  await page.getByRole("checkbox", { name: "Dutch" }).click();
  await page.getByRole("checkbox", { name: "French" }).click();
  await apply(page);

  // The second press lands beside the picker, but must not close it.
  await button(page, /^Smoking/).dblclick();
  await page.getByRole("radio", { name: "Never" }).click();
  // Here it hits the row below, but must not open another picker.
  await page.getByRole("button", { name: "APPLY" }).dblclick();

  await button(page, /^Book/).click();
  // The markup has to come back as plain characters: the row is later looked up by this very text,
  // tags included.
  await page.getByRole("dialog").getByRole("textbox").fill("Maps & <b>tea</b>");
  await apply(page);

  const all = [
    "City Rotterdam",
    "Job Pilot",
    "Languages Dutch, French",
    "Smoking Never",
    "Book Maps & <b>tea</b>",
  ];
  // Runs twice, before and after the reload, so the same five rows prove first the display and
  // then the saving.
  const areShown = () => Promise.all(all.map((name) => button(page, name).waitFor()));
  await areShown();
  await page.getByRole("button", { name: "Back" }).click();
  await page.getByText("8 out of 24").waitFor();
  await page.reload();
  await page.getByRole("button", { name: "COMPLETE YOUR PROFILE" }).click();
  await areShown();
  expect(app.faults).toEqual([]);
});

test("a change that can't be saved is undone, and its text stays in the dialog for another try", async () => {
  const { page } = await app.visitAs();
  await app.goTo(page, "#/myprofile/details");
  const dialog = page.getByRole("dialog", { name: "Film" });
  // Only the next call gets lost, so the first APPLY fails and the second one, with the same text,
  // goes through.
  await app.control("fail", { method: "User.saveProfileDetailEntry", failure: { kind: "lost" } });
  await button(page, /^Film/).click();
  await dialog.getByRole("textbox").fill("Any with a dog");
  await apply(page);
  await dialog.getByText(/^You’re offline/).waitFor();
  // The row lies behind the dialog, which hides it from screen readers.
  await page.getByRole("button", { name: "Film Please select", includeHidden: true }).waitFor();
  expect(await dialog.getByRole("textbox").inputValue()).toBe("Any with a dog");
  // Begins to listen before the press, since an answer that came before the listener would be
  // missed and the wait would run out.
  const saved = waitForAnswer(page, /saveProfileDetailEntry/);
  await apply(page);
  await saved;
  await page.reload();
  await button(page, "Film Any with a dog").waitFor();
});

test("a member chooses another profile photo, makes one private, and deletes one", async () => {
  const { page } = await app.visitAs("vip");
  await page.getByRole("tab", { name: "Profile" }).click();
  const face = button(page, "Choose a profile photo");
  // Reads the address of the picture afresh at each call, so comparing two results tells whether
  // the photo has changed.
  const faceShown = () => face.locator("img").first().getAttribute("src");
  const oldFace = await faceShown();
  await face.click();
  await page.getByRole("heading", { name: "Choose a profile photo" }).waitFor();
  // The last one, since the profile behind this page has photos with the same names.
  await button(page, /^Photo 2/)
    .last()
    .click();
  await eventually(async () => expect(await faceShown()).not.toBe(oldFace));
  const newFace = await faceShown();

  await button(page, /^Photo 3/).click();
  await button(page, /^More$/).click();
  // Listens from before the press, but is awaited only ahead of the reload. Until then the test
  // works with what the page shows already.
  const moved = waitForAnswer(page, /photo\.move/i);
  await button(page, "Make photo private").click();
  await page.getByText("Private", { exact: true }).last().waitFor();
  await button(page, "Close").click();

  await button(page, /^Photo 1/).click();
  await button(page, /^More$/).click();
  await button(page, "Delete").click();
  await page.getByText("1 of 2").waitFor();
  await button(page, "Close").click();

  // Of three photos, one is deleted and two remain. The private one is the last of them, hence "2
  // of 2" after the reload.
  const photos = button(page, /^Photo \d/);
  await eventually(async () => expect(await photos.count()).toBe(2));
  await moved;
  await page.reload();
  await photos.last().click();
  await page.getByText("2 of 2").waitFor();
  await page.getByText("Private", { exact: true }).waitFor();
  await button(page, "Close").click();
  await eventually(async () => expect(await faceShown()).toBe(newFace));
  expect(app.faults).toEqual([]);
});

test("a new member invites two contacts after the log-in, and finds the others later", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("invites"));
  const contact = (name: string | RegExp) => page.getByRole("checkbox", { name });
  await button(page, "FIND OUT NOW").click();
  await contact("Connect with friends").click();
  await contact("Anna Berg").click();
  await button(page, /^SHOW 1/).click();
  await contact("Marta Silva").click();
  await button(page, "CONNECT").click();
  await app.arriveHome(page);

  await page.getByRole("tab", { name: "Profile" }).click();
  await button(page, "Friends").click();
  // count() doesn't wait. Without this line, the check for no invited contacts would also pass on
  // a list that is still empty.
  await contact("Joris Visser").waitFor();
  expect(await contact(/Anna|Marta/).count()).toBe(0);
  expect(await contact(/./).count()).toBe(3);
  expect(app.faults).toEqual([]);
});
