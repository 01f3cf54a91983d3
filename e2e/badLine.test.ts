import type { Page } from "playwright-core";
import { Random } from "../service/world/Random";
import { eventually } from "./eventually";
import { appForTests, messageField } from "./TestApp";

const MESSAGES = 100;
/** Another seed brings other faults at other moments. */
const SEED = "1";

/** A busy machine needs minutes for so many messages on such a line. */
const PATIENCE_MS = 300_000;
jest.setTimeout(2 * PATIENCE_MS);

const app = appForTests();

const again = (page: Page) => page.getByRole("log").getByRole("button", { name: "Try again" });

/** The messages that the list has loaded. It also scrolls up, so that older ones come. */
const read = (page: Page) =>
  page.getByRole("log").evaluate((log) => {
    log.scrollTop = -log.scrollHeight;
    return log.textContent?.match(/(Ann|Ben) says \d+\./g) ?? [];
  });

/** Goes on writing while the connection comes and goes, and tries again when the page gives up. */
async function write(page: Page, name: string): Promise<void> {
  await page.addLocatorHandler(page.getByRole("button", { name: "RETRY" }), (retry) =>
    retry.click(),
  );
  const random = new Random(SEED + name);
  for (let number = 1; number <= MESSAGES; number++) {
    await messageField(page).fill(`${name} says ${number}.`);
    await page.getByRole("button", { name: "Send", exact: true }).click();
    const event = random.next();
    if (event < 0.08) {
      await page.context().setOffline(true);
    } else if (event < 0.3) {
      await page.context().setOffline(false);
    }
  }
  await page.context().setOffline(false);
  await messageField(page).click();
}

test("two members see the same conversation after writing on a very bad connection", async () => {
  const [ann, ben] = [await app.newMember("premium"), await app.newMember("premium")];
  await app.control("message", { email: ann.email, fromId: ben.userid, text: "Hi there!" });
  const pages = await Promise.all([
    app.openConversation(ann.email, ben.userid),
    app.openConversation(ben.email, ann.userid),
  ]);
  await app.control("line", { seed: SEED, delayMs: 50, lost: 0.1 });
  const [one, other] = pages;
  await Promise.all([write(one, "Ann"), write(other, "Ben")]);
  await app.control("line", {});

  // Only the writer sees what has failed, and decides whether it is still to be sent.
  for (const page of pages) {
    await again(page).first().waitFor();
  }
  // Messages that were still on their way may fail now, too.
  await eventually(async () => {
    for (const page of pages) {
      if ((await again(page).count()) > 0) {
        await again(page)
          .first()
          .click({ timeout: 500 })
          .catch(() => {});
      }
    }
    for (const page of pages) {
      expect(await again(page).count()).toBe(0);
      expect(await read(page)).toHaveLength(2 * MESSAGES);
    }
  }, PATIENCE_MS);
  const [first, second] = await Promise.all(pages.map(read));
  expect(first).toEqual(second);
  expect(new Set(first).size).toBe(2 * MESSAGES);
});
