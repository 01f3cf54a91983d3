/*
 * Sets one rule of the server for a fresh account, then follows the dialogs that the rule puts in
 * the member's way. Each row of the table runs as a test of its own. The rule has to be set before
 * the log-in, so that it holds from the first page.
 */
import { appForTests } from "./TestApp";

const app = appForTests();

/**
 * Rules of the server that come before something a member
 * wants: the buttons that lead on, and the page where they end.
 */
test.each([
  { rule: "like.limit", buttons: ["Get Premium"], end: "Vandu Premium" },
  { rule: "choice.offers", buttons: ["Get credits"], end: "Vandu Credits" },
  {
    rule: "choice.photo",
    buttons: ["Add a photo", "Add a profile photo"],
    end: "Add a profile photo",
  },
  { rule: "offer.boost", buttons: [], end: "Daily Boost" },
])(
  'the rule $rule leads by the buttons $buttons to the page "$end", and back',
  async ({ rule, buttons, end }) => {
    const email = await app.newAccount("alert-secret-messages");
    await app.control("settings", { email, rules: { "chat.secretmessages": rule } });
    const page = await app.visit();
    await app.signIn(page, email);
    // The first button is common to the four rules. "choice.photo" therefore takes three presses,
    // and "offer.boost" only this one.
    for (const name of ["ACTIVATE PREMIUM", ...buttons]) {
      await page.getByRole("dialog").getByRole("button", { name, exact: true }).click();
    }
    await page.getByRole("heading", { name: end }).waitFor();
    await page.goBack();
    await app.arriveHome(page);
    expect(await page.getByRole("dialog").count()).toBe(0);
    expect(app.faults).toEqual([]);
  },
);
