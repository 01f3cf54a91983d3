/*
 * Sets each search option through the real page, reloads, and checks that the service gave the
 * same values back. The locator helpers take the page afresh on each use, so they still work after
 * the reload. Changes are sent while the test goes on, so the answers to the two filter changes
 * are collected as promises and awaited before the reload.
 */
import type { Locator, Page } from "playwright-core";
import { eventually } from "./eventually";
import { dragWithFinger, dragWithMouse, reachThumb } from "./fingers";
import { appForTests } from "./TestApp";
import { waitForAnswer } from "./waitForAnswer";

const app = appForTests();

const agesOf = (page: Page) => page.getByRole("slider", { name: "Age" });
const distanceOf = (page: Page) => page.getByRole("slider", { name: "Distance" });
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });

/**
 * Polls, because the text of a slider may change a moment after the input that caused it.
 */
const reads = (slider: Locator, text: string) =>
  eventually(async () => expect(await slider.getAttribute("aria-valuetext")).toBe(text));

test("a member sets all search options by finger, mouse and keyboard, and finds them after a reload", async () => {
  const { page } = await app.visitAs();
  await app.goTo(page, "#/search/options");
  await distanceOf(page).waitFor();

  await page.getByRole("radio", { name: "Women" }).click();
  await dragWithMouse(page, await reachThumb(agesOf(page).last()), [-500, 0], [-140, 0]);
  await agesOf(page).first().focus();
  // Two presses bring the lower thumb to 20, the age that is expected after the reload.
  await page.keyboard.press("ArrowRight");
  await page.keyboard.press("ArrowRight");
  await dragWithFinger(page, await reachThumb(distanceOf(page)), [-400, 0]);
  await reads(distanceOf(page), "The whole city");
  await distanceOf(page).focus();
  // From "The whole city" one step to the right makes "Within 25 km", which the reload has to
  // bring back.
  await page.keyboard.press("ArrowRight");

  await button(page, /^Location/).click();
  await page.getByRole("combobox", { name: "Search for city" }).fill("Rott");
  await page.getByRole("option", { name: "Rotterdam" }).click();
  await button(page, "Location Rotterdam, Netherlands").waitFor();

  await button(page, /^Preferred languages/).press("Enter");
  await page.getByRole("checkbox", { name: "Dutch" }).click();
  // Changes are sent one after the other, this one last.
  const filterSaved = waitForAnswer(page, /saveFilter/, /"selectedOptions":\[[^\]]*"nl"/);
  await button(page, "APPLY").click();
  await button(page, "Preferred languages English, Dutch").waitFor();

  await button(page, /^Add an advanced filter/).click();
  // The second press lands beside the picker, but must not close it.
  await button(page, "Education").dblclick();
  await page.getByRole("checkbox", { name: "University" }).click();
  // The wait starts before the click, as an answer that came earlier would be missed.
  const educationSaved = waitForAnswer(page, /addFilterOption/);
  await button(page, "APPLY").click();
  await button(page, "Delete: Education").waitFor();

  // Where the drag ends depends on pixels, so the age is read here and compared later. A value
  // below 90 shows that the thumb has moved.
  const oldest = await agesOf(page).last().getAttribute("aria-valuetext");
  expect(Number(oldest)).toBeLessThan(90);
  // A reload could cut off a request that is still under way.
  await Promise.all([filterSaved, educationSaved]);
  await page.reload();
  await distanceOf(page).waitFor();
  await page.getByRole("radio", { name: "Women", checked: true }).waitFor();
  await reads(agesOf(page).first(), "20");
  await reads(agesOf(page).last(), oldest ?? "");
  await reads(distanceOf(page), "Within 25 km");
  await button(page, "Location Rotterdam, Netherlands").waitFor();
  await button(page, "Preferred languages English, Dutch").waitFor();
  await button(page, "Delete: Education").click();
  await eventually(async () => expect(await button(page, "Delete: Education").count()).toBe(0));
  expect(app.faults).toEqual([]);
});
