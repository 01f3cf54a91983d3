/*
 * Drives the presenter without its screen: heights and scroll offsets are fed in by hand, dialogs
 * are answered through the member, and the test service tells which answers were sent. Each test
 * has to call open, because the clean-up calls the leave function that open sets.
 */
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { TestMember } from "../../rules/TestMember";
import { fakeNavigation } from "../fakeNavigation";
import { LiveMeConfirmPresenter } from "./LiveMeConfirmPresenter";

const service = serviceForTests("live-consent");
const ANSWERS = ["liveme.giveConsent", "liveme.skipConsent"];

let member: TestMember;
let leave: () => void;
beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  member = new TestMember();
});
afterEach(() => {
  leave();
  member.leave();
});

function open() {
  const navigation = fakeNavigation();
  const scrollToEnd = jest.fn();
  const page = new LiveMeConfirmPresenter(navigation, scrollToEnd);
  leave = page.start();
  return { navigation, scrollToEnd, page };
}
const answers = async () => (await service.calls()).filter((method) => ANSWERS.includes(method));

test("nobody answers before they have seen the whole text", async () => {
  const { scrollToEnd, page } = open();
  page.measure("area", 500);
  page.measure("text", 700);
  await page.skip();
  expect(scrollToEnd).not.toHaveBeenCalled();
  // The text counts as read from 700 - 5 = 695 on: 500 + 194 falls one short, 500 + 195 reaches
  // it.
  page.onScroll(194);
  expect(page.state.hasReadAll).toBe(false);
  page.onScroll(195);
  expect(page.state.hasReadAll).toBe(true);
  // A changed height judges the text afresh by 700 <= 400, so what was scrolled before no longer
  // counts.
  page.measure("area", 400);
  expect(page.state.hasReadAll).toBe(false);
  member.answers = ["ok"];
  await page.accept();
  expect(scrollToEnd).toHaveBeenCalledTimes(1);
  expect(page.state.hasReadAll).toBe(true);
  // The "ok" only scrolls and marks the text as read; sending the consent takes another press.
  expect(await answers()).toEqual([]);
  page.measure("area", 500);
  expect(page.state.hasReadAll).toBe(false);
  page.measure("area", 700);
  expect(page.state.hasReadAll).toBe(true);
});

test("one answer leads on, whatever else is pressed meanwhile, and a lost one can be given again", async () => {
  const { navigation, page } = open();
  page.measure("area", 500);
  page.measure("text", 500);
  // The failure comes after skipConsent has gone out, which is why that call is in the list below
  // although nothing was opened.
  await service.fail("liveme.getNextStartPage", { kind: "drop" });
  await page.skip();
  expect(member.toasts).toHaveLength(1);
  expect(navigation.navigate).not.toHaveBeenCalled();

  await Promise.all([page.accept(), page.skip()]);
  expect(await answers()).toEqual(["liveme.skipConsent", "liveme.giveConsent"]);
  expect(navigation.navigate.mock.calls).toEqual([["vandu://discover"]]);
});
