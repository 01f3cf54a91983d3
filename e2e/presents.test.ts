/*
 * Buys a gift, a sticker pack and a message to many people in a row, as one member with a fixed
 * sum of credits. The button that pays is pressed twice in quick succession each time, so a page
 * that sends the order again is caught. The calls that the service has received are compared only
 * at the end, after the three purchases.
 */
import { reachFrame } from "./reachFrame";
import { appForTests } from "./TestApp";

const app = appForTests();

test("a member sends a gift, buys stickers and writes to many people, and pays only once for each", async () => {
  const { page, email } = await app.visitAs();
  await app.control("change", { email, credits: 650 });
  const button = (name: string | RegExp) => page.getByRole("button", { name });

  await app.goTo(page, "#/inbox/gifts?userId=105&giftId=3");
  await button("1 of 12").click();
  await page.getByRole("textbox", { name: "Your message (optional)" }).fill("For your desk");
  await button("SEND GIFT").dblclick();
  await page.getByText("Send a gift to").waitFor({ state: "detached" });

  await app.goTo(page, "#/inbox/stickers");
  await button(/^Golden hour/).click();
  await button(/^Download with/).click();
  // The pack that is paid for in the shop's frame appears later beside the one bought with
  // credits.
  const shop = await reachFrame(page);
  await shop.getByRole("button", { name: /^Pay/ }).click();
  await button(/^Cat days.*250/).click();
  await button(/^DOWNLOAD FOR 250 CREDITS/).dblclick();
  await page.getByRole("tab", { name: "YOUR STICKERS" }).click();
  await button(/^Cat days.*Already owned/).waitFor();
  await button(/^Golden hour.*Already owned/).waitFor();

  await app.goTo(page, "#/inbox/messagebomb");
  await page.getByRole("textbox", { name: "Your message" }).fill("Hello");
  await page.getByText("too short").waitFor();
  await page.getByRole("textbox", { name: "Your message" }).fill("Who likes long walks?");
  await button("SEND TO 100 PEOPLE").dblclick();
  await page.getByRole("dialog").waitFor();

  // Filtering keeps the order of the calls, so the comparison checks both order and number: a
  // second "gifts.sendGift" would make four entries and fail.
  const paid = (await app.calls()).filter((method) =>
    /sendGift|buyPack|sendMessageBomb/.test(method),
  );
  expect(paid).toEqual(["gifts.sendGift", "stickers.buyPack", "Messages.sendMessageBomb"]);
  expect(app.faults).toEqual([]);
});
