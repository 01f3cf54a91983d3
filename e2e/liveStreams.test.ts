/*
 * Plays live streams from both sides, with a streamer in the studio and watchers who each have a
 * page and an account of their own. The order matters: openStudio, then goLive, and only then
 * watch, which waits for the sign of a running stream. What one side does is checked on the
 * other's page, mostly in the chat log. The last test has no studio and watches a stream with a
 * prepared account while the connection breaks.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { readHints } from "./hints";
import { appForTests } from "./TestApp";

const app = appForTests();

/** Opens the live studio, which only the kit page has, for a new member. */
async function openStudio() {
  const { email, userid } = await app.newMember("vip");
  const page = await app.visit();
  await app.signIn(page, email);
  await app.arriveHome(page);
  await page.context().grantPermissions(["camera"]);
  await page.goto(`${app.origin}/?root=Kit&section=Broadcast`);
  await page.getByRole("button", { name: "Open the live studio" }).click();
  return { page, userid };
}

/** Opens a stream by its link, as a new member. */
async function watch(scenario: string, streamerId: number) {
  const { email, userid } = await app.newMember(scenario);
  const page = await app.visit();
  await app.signIn(page, email);
  await app.arriveHome(page);
  await page.goto(`${app.origin}/live/${streamerId}`);
  await readHints(page);
  await page.getByText("LIVE", { exact: true }).waitFor();
  return { page, email, userid };
}

const messageField = (page: Page) => page.getByRole("textbox", { name: "Write a message..." });

async function say(page: Page, text: string): Promise<void> {
  const field = messageField(page);
  await field.fill(text);
  await field.press("Enter");
}

/**
 * Looks only in the log, so that the same words in a message field don't count as received.
 */
const hears = (page: Page, text: string) => page.getByRole("log").getByText(text).waitFor();

/**
 * Without the exact match "END" would also fit names that merely contain it, such as "Send".
 */
const endButton = (studio: Page) => studio.getByRole("button", { name: "END", exact: true });

/** Starts a stream, and waits until others can see it. */
async function goLive(studio: Page): Promise<void> {
  await studio.getByRole("button", { name: "Start" }).click();
  await endButton(studio).waitFor();
}

test("two members watch a stream and chat, and the streamer sees at the end who was the top fan", async () => {
  const { page: studio, userid } = await openStudio();
  await goLive(studio);
  const emma = await watch("member", userid);
  const robin = await watch("few-stories", userid);
  await hears(studio, "Robin joined");
  await say(emma.page, "Hello from Emma!");
  await hears(studio, "Hello from Emma!");
  // Cuts Robin off from the stream. A second "Robin joined" shows that the page came back by
  // itself, and the chat goes on only after that.
  await app.control("cut", { email: robin.email, memberId: userid });
  await studio.getByRole("log").getByText("Robin joined").nth(1).waitFor();
  await say(studio, "Welcome back!");
  await hears(emma.page, "Welcome back!");
  const like = robin.page.getByRole("button", { name: "Like", exact: true });
  await like.click();
  await say(robin.page, "I was away for a moment");
  await hears(studio, "I was away for a moment");
  // The message must not arrive twice, although Robin has joined twice.
  expect(await studio.getByText("I was away for a moment").count()).toBe(1);

  await endButton(studio).click();
  // The question that follows has a button of the same name, so the search is limited to the
  // dialog.
  await studio.getByRole("alertdialog").getByRole("button", { name: "END", exact: true }).click();
  await studio.getByText("these are your top fans").waitFor();
  // Robin has sent one message and a like, Emma one message, so Robin comes first although Emma
  // was there earlier.
  expect(await studio.getByRole("radio").allInnerTexts()).toEqual(["Robin", "Emma"]);
  await studio.getByRole("radio", { name: "Robin" }).click();
  await studio.getByRole("button", { name: "CHAT WITH ROBIN" }).click();
  await studio.getByText(`"threadId":${robin.userid}`).waitFor();
  await emma.page.getByText("Thanks for watching!").waitFor();

  await studio.getByRole("button", { name: "Close" }).click();
  await goLive(studio);
  // The address names the streamer and not the stream, so the same link leads to the second one.
  await emma.page.goto(`${app.origin}/live/${userid}`);
  await emma.page.getByText("LIVE", { exact: true }).waitFor();
  await app.control("remove-stream", { memberId: userid });
  await studio.getByText("stopped because of inappropriate content").waitFor();
  await emma.page.getByText("Thanks for watching!").waitFor();
  expect(app.faults).toEqual([]);
});

test("a message with a very long word is seen whole, even above a field with much text", async () => {
  const { page: studio, userid } = await openStudio();
  await goLive(studio);
  const { page } = await watch("member", userid);
  await say(studio, "Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichenhersteller");
  // Fills in 15 times 20 characters, 300 in all, without sending them, so the field has to hold
  // several lines.
  await messageField(page).fill("I have much to say. ".repeat(15));
  const line = page.getByRole("log").getByText("Donaudampf");
  await eventually(async () => {
    const [words, field] = [await line.boundingBox(), await messageField(page).boundingBox()];
    expect(words?.x).toBeGreaterThan(0);
    // The lower edge of the message may touch the top of the field but not go below it. A missing
    // field counts as 0 and fails.
    expect((words?.y ?? 0) + (words?.height ?? 0)).toBeLessThanOrEqual(field?.y ?? 0);
  });
});

test("a stream goes on when the connection is back", async () => {
  const page = await app.visit();
  await app.signIn(page, await app.newAccount("broadcast"));
  await readHints(page);
  const live = page.getByText("LIVE", { exact: true });
  await live.waitFor();
  await page.context().setOffline(true);
  // This has to appear before the connection returns. Otherwise the "LIVE" from before the break
  // could satisfy the last wait.
  await page.getByRole("button", { name: "We couldn’t load this Live video." }).waitFor();
  await page.context().setOffline(false);
  await live.waitFor();
});
