import { appForTests } from "./TestApp";

const app = appForTests();

test("the card pays once on the paywall, though the first answer is lost, and the app goes on", async () => {
  const { page, email } = await app.visitAs();
  const openPaywall = () =>
    page.evaluate(() => {
      location.hash = "#/paywall";
    });
  const paywall = page.frameLocator("iframe");
  // Within Jest, Playwright takes a frame of another site for one that can't be clicked.
  const press = (name: string) => paywall.getByRole("button", { name }).press("Enter");

  await openPaywall();
  await press("Not now");
  await app.arriveHome(page);

  await page.route(
    "**/pages/paywall/pay",
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await openPaywall();
  await paywall.getByRole("radio", { name: "Premium, 1 month" }).press("Space");
  await press("Pay € 14.99");
  await page.getByText("Payment successful!").waitFor();
  await app.arriveHome(page);
  expect(await app.control("purse", { email })).toMatchObject({
    orders: [{ offer: "premium_month", isPaid: true }],
  });
});
