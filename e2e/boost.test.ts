/*
 * Follows one boost from buying credits, over a payment page in a frame, to its result. The
 * service's clock is moved on instead of waiting, and the page is then made to ask for news. The
 * order matters: the first jump stays within the boost, and the second passes its end.
 */
import { reachFrame } from "./reachFrame";
import { appForTests } from "./TestApp";

const BOOST_SECONDS = 900;

const app = appForTests();

test("a member without credits buys some for a boost, and sees how it goes until its end", async () => {
  const { page, email } = await app.visitAs("no-credits");
  await app.goTo(page, "#/boost");
  const button = (name: string | RegExp) => page.getByRole("button", { name });
  await button("Boost now").click();
  await page.getByRole("dialog").getByRole("button", { name: "Boost now" }).click();
  const paywall = await reachFrame(page);
  await paywall.getByRole("button", { name: /^Pay/ }).click();
  await button("No thanks").click();
  await button(/^14:\d\d left/).waitFor();
  // The member began without credits, so 550 bought and 450 left mean that the boost has cost 100.
  expect(await app.control("purse", { email })).toMatchObject({
    credits: 450,
    orders: [{ offer: "credits_550", isPaid: true }],
  });

  /** Lets time pass, and has the page ask for news, as when the member comes back to the app. */
  const comeBackAfter = async (seconds: number) => {
    await app.control("clock", { advance: seconds });
    await page.evaluate(() => dispatchEvent(new Event("online")));
  };
  await comeBackAfter(60);
  await button("Profile").nth(1).waitFor();
  // Together with the minute before, 960 seconds have now passed, more than the 900 of the boost.
  await comeBackAfter(BOOST_SECONDS);
  await page.getByText("36 people saw you").waitFor();
  await button("Boost again").waitFor();
  expect(app.faults).toEqual([]);
});
