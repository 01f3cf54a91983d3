import type { Page } from "playwright-core";
import { appForTests } from "./TestApp";

const app = appForTests();

const detail = (page: Page, name: string | RegExp) => page.getByRole("button", { name });
const apply = (page: Page) => page.getByRole("button", { name: "APPLY" }).click();

test("a member completes their profile, and finds it so after a reload", async () => {
  const { page } = await app.visitAs("vip");
  await page.getByRole("tab", { name: "Profile" }).click();
  await page.getByText("4 out of 24").waitFor();
  await page.getByRole("button", { name: "COMPLETE YOUR PROFILE" }).click();
  await detail(page, /^City/).click();
  await page.getByRole("combobox", { name: "Search for city" }).fill("Rott");
  await page.getByRole("option", { name: "Rotterdam" }).click();
  await detail(page, "City Rotterdam").waitFor();

  await detail(page, /^Job/).click();
  await page.getByRole("combobox").fill("pil");
  await page.getByRole("option", { name: "Pilot" }).click();

  await detail(page, /^Languages/).click();
  await page.getByRole("checkbox", { name: "Dutch" }).click();
  await page.getByRole("checkbox", { name: "French" }).click();
  await apply(page);

  // The second press lies beside the picker by then, but isn't meant to dismiss it.
  await detail(page, /^Smoking/).dblclick();
  await page.getByRole("radio", { name: "Never" }).click();
  await apply(page);

  await detail(page, /^Book/).click();
  await page.getByRole("dialog").getByRole("textbox").fill("Maps & <b>tea</b>");
  await apply(page);

  const all = [
    "City Rotterdam",
    "Job Pilot",
    "Languages Dutch, French",
    "Smoking Never",
    "Book Maps & <b>tea</b>",
  ];
  const areShown = () => Promise.all(all.map((name) => detail(page, name).waitFor()));
  await areShown();
  await page.getByRole("button", { name: "Back" }).click();
  await page.getByText("8 out of 24").waitFor();
  await page.reload();
  await page.getByRole("button", { name: "COMPLETE YOUR PROFILE" }).click();
  await areShown();
  expect(app.faults).toEqual([]);
});

test("a change that can't be saved is undone, and what was typed is offered again", async () => {
  const { page } = await app.visitAs();
  await app.goTo(page, "#/myprofile/details");
  const dialog = page.getByRole("dialog", { name: "Film" });
  await app.control("fail", { method: "User.saveProfileDetailEntry", failure: { kind: "drop" } });
  await detail(page, /^Film/).click();
  await dialog.getByRole("textbox").fill("Any with a dog");
  await apply(page);
  await page.getByRole("alert").waitFor();
  await detail(page, "Film Please select").waitFor({ state: "attached" });
  expect(await dialog.getByRole("textbox").inputValue()).toBe("Any with a dog");
  // The row shows it before the server has it, which a reload would cut off.
  const saved = page.waitForResponse((answer) =>
    /saveProfileDetailEntry/.test(answer.request().postData() ?? ""),
  );
  await apply(page);
  await saved;
  await page.reload();
  await detail(page, "Film Any with a dog").waitFor();
});
