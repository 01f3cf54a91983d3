import { expectNotice } from "./notices";
import { appForTests, messageField } from "./TestApp";

const app = appForTests();

test("the rows above the conversations lead to live video and to people whom the member has liked", async () => {
  const { page } = await app.visitAs("inbox");
  const inbox = page.getByRole("tab", { name: /^Inbox/ });
  await inbox.click();

  await page.getByRole("button", { name: "LIVE", exact: true }).first().click();
  await page.waitForURL(/#\/live/);
  await inbox.click();

  await page.getByRole("heading", { name: "People you've liked" }).waitFor();
  const face = page.getByRole("button", { name: "Carmen", exact: true });
  const placeOf = async () => (await face.boundingBox())?.x ?? 0;
  const place = await placeOf();
  // A mouse reaches the faces past the edge only by dragging, which must not open one.
  await face.hover();
  await page.mouse.down();
  await page.mouse.move(10, 200, { steps: 5 });
  await page.mouse.up();
  expect(await placeOf()).toBeLessThan(place);
  await face.click();
  await messageField(page).waitFor();
  expect(app.faults).toEqual([]);
});

test("a member archives a conversation by keyboard, and the next key goes on from there", async () => {
  const { page } = await app.visitAs("inbox");
  await page.getByRole("tab", { name: /^Inbox/ }).click();
  const row = page.getByRole("button", { name: "Are you there?" });
  const nameInFocus = () => page.locator(":focus").getAttribute("aria-label");
  await row.focus();
  // Some rows have one more button: the ring of a sibling service.
  while (!(await nameInFocus())?.startsWith("Archive conversation")) {
    await page.keyboard.press("Tab");
  }
  await page.keyboard.press("Enter");
  await expectNotice(page, "Conversation archived");
  await row.waitFor({ state: "detached" });
  // Without the focus a screen reader would begin again at the top of the page.
  expect(await page.locator(":focus").textContent()).toContain("Delivery pending");
  await page.keyboard.press("Tab");
  expect(await nameInFocus()).toContain("Delivery pending");
  expect(app.faults).toEqual([]);
});
