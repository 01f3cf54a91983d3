/*
 * Takes new members through signing up, by way of Facebook or with an account whose registration
 * is unfinished. The helpers each cover one stage and rely on the page that the stage before has
 * left: first the form is opened, then a photo or a phone number is added, and the form is
 * finished. Refusals are tested along the same path, for example a missing consent, a wrong code,
 * a taken number or an age that is too low. Success mostly means arriving at the home page.
 */
import { join } from "node:path";
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { appForTests } from "./TestApp";

/**
 * Built from this folder, so the photo is found whatever directory the tests are started from.
 */
const PHOTO = join(__dirname, "../service/portraits/p07-2.jpg");

const app = appForTests();

/**
 * A string matches any part of a name here, regardless of case, unlike the helpers of the same
 * kind that ask for an exact name.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).click();

/** Takes somebody new to the form that completes what Facebook knows of them. */
async function comeFromFacebook(name: string): Promise<Page> {
  const page = await app.visit();
  // The wait begins before the press that opens the window. Begun afterwards, it could miss the
  // event and never end well. The file chooser below is handled in the same order.
  const opened = page.waitForEvent("popup");
  await press(page, "Continue with Facebook");
  await (await opened).getByRole("link", { name: `Continue as ${name}` }).click();
  await page.getByRole("heading", { name: "Complete your profile" }).waitFor();
  return page;
}

async function choosePhoto(page: Page): Promise<void> {
  await press(page, "Change your photo");
  const chooser = page.waitForEvent("filechooser");
  await press(page, "Photo library");
  await (await chooser).setFiles(PHOTO);
  // The heading comes back once the photo has been taken over, so the caller can go on with the
  // form.
  await page.getByRole("heading", { name: "Complete your profile" }).waitFor();
}

async function finish(page: Page): Promise<void> {
  await page.getByRole("checkbox", { name: /Safe Message Filters/ }).click();
  await press(page, "Finish");
}

async function proveNumber(page: Page, phoneNumber: string): Promise<void> {
  const field = page.getByRole("textbox", { name: "Phone verification" });
  await field.fill(phoneNumber);
  await press(page, "Continue");
  const codeField = page.getByRole("textbox", { name: "Verification code" });
  // The first code is there to be refused. Its error has to appear before the right code is filled
  // in, or the two answers could be confused.
  await codeField.fill("000000");
  await press(page, "Verify");
  await page.getByText("The code you entered").waitFor();
  // The field takes the number without the country's prefix, but the service knows it with the
  // prefix: "6 12345678" is asked for as "+31 6 12345678".
  const { code } = await app.control("phone", { phoneNumber: `+31 ${phoneNumber}` });
  await codeField.fill(code);
  await press(page, "Verify");
}

test("a new member signs up with Facebook, adds a photo, and sees the first story", async () => {
  const page = await comeFromFacebook("Bram");
  // Pressed before the box for the consent is ticked, to see the form refuse. The helper finish
  // ticks it later.
  await press(page, "Finish");
  await page.getByText("Without your consent").waitFor();
  await choosePhoto(page);
  await finish(page);
  await app.arriveHome(page);
  await app.waitForCall("photo.upload");
  // A hint for new members covers the page.
  await page.getByText("LET'S GO").click();
  await page.getByRole("textbox", { name: /Write a message/ }).waitFor();
});

test("whoever leaves out their name on a small phone sees so, though the field lies far above the button", async () => {
  const page = await comeFromFacebook("Dirk");
  await page.setViewportSize({ width: 320, height: 480 });
  await page.getByRole("textbox", { name: "Your first name" }).fill("");
  await finish(page);
  const error = page.getByText("Please enter your first name.");
  // Positions count from the upper edge of the screen. With a header at 0 that is 60 high, the
  // error has to start below 60, where the header doesn't cover it. Until the error is drawn its
  // top is undefined, which fails the comparison and leads to another attempt.
  await eventually(async () => {
    const top = (await error.boundingBox())?.y;
    const header = await page.getByRole("heading", { name: "Complete your profile" }).boundingBox();
    expect(top).toBeGreaterThan((header?.y ?? 0) + (header?.height ?? 0));
  });
});

test("a new member proves their phone number, but can't use one that has an account", async () => {
  const page = await comeFromFacebook("Cleo");
  await finish(page);
  // A refused number leaves the field for the number in reach, so the same helper can start over
  // with another one.
  await proveNumber(page, "6 12345678");
  await page.getByText("An account with this phone number already exists.").waitFor();
  await proveNumber(page, "6 87654321");
  await app.arriveHome(page);
});

test("nobody too young can sign up, and nobody with an address that is taken", async () => {
  const young = await comeFromFacebook("Finn");
  await finish(young);
  await young.waitForURL(/#\/underaged/);
  const taken = await comeFromFacebook("Emma");
  await finish(taken);
  await taken.getByRole("dialog", { name: "Sign-up failed" }).waitFor();
});

test("a member goes back and forth while completing their profile, and no answer is lost", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("unfinished"));
  // Pressed with an answer still missing. Exactly one such message must remain, the one for the
  // choice made next.
  await press(page, "Next");
  // The answers that the service knows already may arrive later.
  await eventually(async () =>
    expect(await page.getByText("Please make a selection.").count()).toBe(1),
  );
  await press(page, /looking to meet/);
  await page.getByRole("radio", { name: "Everyone" }).click();
  await press(page, /apply/i);
  await press(page, "Next");
  await press(page, /City/);
  // The first step back leaves the choice of a city, and the second returns to the page before,
  // where the earlier answer must still be part of the button's name.
  await page.goBack();
  await page.goBack();
  await page.getByRole("button", { name: /looking to meet… Everyone/ }).waitFor();
  await press(page, "Next");
  await finish(page);
  await app.arriveHome(page);
});

test("after the log-in, one member has to give an e-mail address, and another is asked about Ornu", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("no-email"));
  const field = page.getByRole("textbox", { name: "Enter your email address" });
  // The service turns this address down. The next one replaces it in the same field and is
  // accepted.
  await field.fill("member@demo.example");
  await press(page, "Finish");
  await page.getByText("Invalid e-mail address").waitFor();
  await field.fill("mine@test.example");
  await press(page, "Finish");
  await app.arriveHome(page);

  const other = await app.visit();
  await app.signIn(other, await app.newAccount("ornu"));
  await press(other, "No Thanks");
  await app.arriveHome(other);
});

test("a member who leaves the registration is signed out, and sees the page for signing up", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("unfinished"));
  // Waiting for this heading makes sure that "Back" is pressed within the registration, and not
  // while the log-in is still under way.
  await page.getByRole("heading", { name: "Your profile 1/2" }).waitFor();
  await press(page, "Back");
  await page.getByRole("tab", { name: /Sign up/, selected: true }).waitFor();
});
