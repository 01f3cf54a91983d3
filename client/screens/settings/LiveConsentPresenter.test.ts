/*
 * Turns the consent to live video on and off against a test service, with the member's answers to
 * the dialogs set beforehand. What counts is the consent in the settings slice, which has to match
 * what the server took even when a call or the reading after it fails. The partner's module is
 * watched to see that it is told.
 */
import { settingsSlice } from "../../api/store/slices";
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { LiveMeModule } from "../../platform/host";
import { TestMember } from "../../rules/TestMember";
import { LiveConsentPresenter } from "./LiveConsentPresenter";

const service = serviceForTests();
const hasConsent = () => settingsSlice.last?.hasLiveStreamingConsent === true;

let member: TestMember;
beforeAll(() => TranslationHelper.start());
beforeEach(async () => {
  member = new TestMember();
  await settingsSlice.load();
});
afterEach(() => member.leave());

test("the consent follows what the member has said, and the partner hears of it", async () => {
  const tell = jest.spyOn(LiveMeModule, "setConsentPermission");
  const logOut = jest.spyOn(LiveMeModule, "logout");
  const consent = new LiveConsentPresenter();
  // No answer has been set, so the dialog gives null and `turn` ends before it calls the server.
  await consent.turn(true);
  expect(await service.calls()).not.toContain("liveme.giveConsent");

  // One answer for each dialog: "ok" gives the consent, null keeps it at the first try to remove
  // it, "yes" removes it at the second.
  member.answers = ["ok", null, "yes"];
  // Also when the settings can't be read again.
  await service.fail("settings.get", { kind: "errorPage" }, 5);
  await consent.turn(true);
  expect(hasConsent()).toBe(true);
  expect(tell).toHaveBeenLastCalledWith("LIVEME_CONSENT_GRANTED");
  await consent.turn(false);
  expect(hasConsent()).toBe(true);
  await consent.turn(false);
  expect(hasConsent()).toBe(false);
  expect(tell).toHaveBeenLastCalledWith("LIVEME_CONSENT_DENIED");
  // Neither giving the consent nor the cancelled removal logs out; only the real removal does.
  expect(logOut).toHaveBeenCalledTimes(1);
  expect(await service.paramsOf("liveme.removeConsent")).toMatchObject([
    { deleteInstantly: true, source: "settings" },
  ]);
  expect(member.toasts).toEqual([]);
});

// A refusal leaves the consent off and is told. An unreadable answer comes after the server took
// the consent, so it shows as given and nothing is told.
test.each([
  ["refused", { kind: "notDone" }, false],
  ["taken without an answer that can be read", { kind: "errorPage" }, true],
] as const)("a consent that was %s shows as it is", async (_how, failure, isTaken) => {
  await service.fail("liveme.giveConsent", failure);
  member.answers = ["ok"];
  const consent = new LiveConsentPresenter();
  await consent.turn(true);
  expect(member.toasts).toHaveLength(isTaken ? 0 : 1);
  // The wish is cleared in `finally`, so the switch follows the settings again after either
  // failure.
  expect(consent.state.wish).toBeNull();
  expect(hasConsent()).toBe(isTaken);
  await service.fail("liveme.removeConsent", { kind: "drop" });
  member.answers = ["yes"];
  await consent.turn(false);
  expect(hasConsent()).toBe(false);
  // The same number as before: the removal that was dropped adds no message.
  expect(member.toasts).toHaveLength(isTaken ? 0 : 1);
});
