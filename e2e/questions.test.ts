import type { Page } from "playwright-core";
import { expectFocus } from "./expectFocus";
import { appForTests } from "./TestApp";

const OWN = "#/myprofile/qa";
const REASON = "I would rather talk than chew.\nAnd it is over sooner.";

const app = appForTests();

const button = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true }).first();
const question = (page: Page, name: string) => page.getByRole("heading", { name });
const total = (page: Page, questions: string) =>
  page.getByText(`You've answered ${questions} in total`);

test("a member answers, skips, explains and changes their mind", async () => {
  const { page } = await app.visitAs("questions-new");
  await app.goTo(page, OWN);
  await question(page, "Improve your matches").waitFor();

  await button(page, "Skip").focus();
  await page.keyboard.press("Enter");
  await question(page, "How important is physical closeness to you?").waitFor({
    state: "detached",
  });
  // By keys they go on with the next card.
  await page.keyboard.press("Tab");
  await expectFocus(button(page, "Answer"));

  await page.keyboard.press("Enter");
  await page.getByRole("radio", { name: "Coffee" }).waitFor();
  await page.goBack();
  await question(page, "What is a good first date?").waitFor();

  await button(page, "Answer").click();
  await page.getByRole("radio", { name: "Coffee" }).click();
  await page.getByRole("checkbox", { name: "Any of the above" }).click();
  await page.getByRole("textbox", { name: /^Explain/ }).fill(REASON);
  await page.getByRole("switch", { name: "Answer privately" }).click();
  await button(page, "SUBMIT ANSWER").click();
  await total(page, "1 question").waitFor();
  await page.getByText("I would rather talk than chew").waitFor();
  await page.getByRole("img", { name: "Private" }).waitFor();

  await button(page, "Yes").click();
  await total(page, "2 questions").waitFor();

  await button(page, /: What is a good first date/).click();
  await page.getByRole("switch", { name: "Answer privately", checked: true }).waitFor();
  await page.getByRole("radio", { name: "Dinner" }).click();
  await button(page, "SUBMIT ANSWER").click();
  await page.getByRole("img", { name: "Private" }).waitFor();
});
