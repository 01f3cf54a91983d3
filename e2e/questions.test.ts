/*
 * Follows the questions that members answer, on the member's own page and on that of another
 * member. One test goes through the own cards by keyboard and mouse, and changes an answer. The
 * others work on the second member's page, where they comment, ask and compare. Totals shown on
 * the page tell when an answer has been counted, so the steps wait for them before they go on.
 */
import type { Page } from "playwright-core";
import { eventually } from "./eventually";
import { expectFocus } from "./expectFocus";
import { expectNotice } from "./notices";
import { appForTests } from "./TestApp";

const OWN = "#/myprofile/qa";
const MIA = 101;
/**
 * The same number serves below as the thread's id, since the conversation with a member is found
 * by that member's id.
 */
const THEIRS = `#/matches/profile/qa?userid=${MIA}`;
const ASKED_PER_DAY = 5;
const REASON = "I would rather talk than chew.\nAnd it is over sooner.";

const app = appForTests();

/**
 * Several cards can have a button of the same name, so the first one on the page is taken.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true }).first();
const question = (page: Page, name: string) => page.getByRole("heading", { name });
/**
 * The caller passes the number with its noun, such as "1 question" or "2 questions", because the
 * page changes the plural.
 */
const total = (page: Page, questions: string) =>
  page.getByText(`You've answered ${questions} in total`);

test("a member skips a question, answers others, explains an answer and changes it", async () => {
  const { page } = await app.visitAs("questions-new");
  await app.goTo(page, OWN);
  await question(page, "Improve your matches").waitFor();

  await button(page, "Skip").focus();
  await page.keyboard.press("Enter");
  // The skipped card has to be gone before Tab is pressed, or the key would still start from that
  // card.
  await question(page, "Are you a morning person?").waitFor({
    state: "detached",
  });
  // The next key leads to the next card.
  await page.keyboard.press("Tab");
  await expectFocus(button(page, "Answer"));

  await page.keyboard.press("Enter");
  await page.getByRole("radio", { name: "Coffee" }).waitFor();
  await page.goBack();
  // Going back without an answer must leave the question among the open ones.
  await question(page, "What is a good first date?").waitFor();

  await button(page, "Answer").click();
  await page.getByRole("radio", { name: "Coffee" }).click();
  await page.getByRole("checkbox", { name: "Any of the above" }).click();
  await page.getByRole("textbox", { name: /^Explain/ }).fill(REASON);
  await page.getByRole("switch", { name: "Answer privately" }).click();
  await button(page, "SUBMIT ANSWER").click();
  await total(page, "1 question").waitFor();
  // Only words from the first line of the explanation are looked for, so its line break doesn't
  // matter here.
  await page.getByText("I would rather talk than chew").waitFor();
  await page.getByRole("img", { name: "Private" }).waitFor();
  await page.getByRole("img", { name: "Your answer" }).waitFor();

  // This question is answered on its card with a single press, without the form, and raises the
  // total from 1 to 2.
  await button(page, "Yes").click();
  await total(page, "2 questions").waitFor();

  await button(page, /: What is a good first date/).click();
  // The form has to open with the earlier choice still set. Only the radio button is changed after
  // that, so the "Private" sign below shows that the choice outlives the change.
  await page.getByRole("switch", { name: "Answer privately", checked: true }).waitFor();
  await page.getByRole("radio", { name: "Dinner" }).click();
  await button(page, "SUBMIT ANSWER").click();
  await page.getByRole("img", { name: "Private" }).waitFor();
});

test("a member comments on another's answer, and asks questions until the limit of the day", async () => {
  const { page } = await app.visitAs("questions-many");
  await app.goTo(page, THEIRS);
  // The pattern refuses 0 but takes 3 or 12, so the test goes on only when the page knows of
  // answers by the member.
  await page.getByText(/You’ve answered [1-9]\d* of her 29 questions/).waitFor();

  await button(page, "COMMENT").click();
  await page.getByRole("textbox", { name: "Your comment" }).fill("That makes two of us!");
  await button(page, "SEND").click();
  await expectNotice(page, "Your comment has been sent.");

  for (let asked = 1; asked <= ASKED_PER_DAY; asked++) {
    await button(page, "Ask this question").click();
    // After the third press there must be exactly three calls. Waiting for each one keeps the next
    // press from coming too early, and a question sent twice would fail here.
    await eventually(async () =>
      expect((await app.calls()).filter((method) => method === "qa.askToAnswer")).toHaveLength(
        asked,
      ),
    );
  }
  await question(page, "Congratulations!").waitFor();

  await app.goTo(page, `#/conversation?threadid=${MIA}`);
  await page.getByText("That makes two of us!").waitFor();
});

test("a member who answers another's question can then compare both answers", async () => {
  const { page } = await app.visitAs("questions-new");
  await app.goTo(page, THEIRS);
  await page.getByText("You’ve answered 0 of her 29 questions").waitFor();
  await button(page, "Answer question: Do you cook most evenings?").click();
  await page.getByRole("radio", { name: "Yes" }).click();
  await page.getByRole("checkbox", { name: "Yes" }).click();
  await page.getByRole("radio", { name: "VERY" }).click();
  await button(page, "SUBMIT ANSWER").click();
  // The count goes from 0 to 1, which shows that the answer belongs to her questions too.
  await page.getByText("You’ve answered 1 of her 29 questions").waitFor();
  await button(page, "COMMENT").waitFor();
});
