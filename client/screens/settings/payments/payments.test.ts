/*
 * Tests the presenters of these pages against a test service, without rendering a screen. A table
 * gives, for each thing that can be stopped or removed, the server's method, a press and a check
 * of the settings, and the same tests run on each entry: the member declines, the server fails, or
 * it accepts but something else goes wrong. A separate test follows the switch for the top-up.
 * Each test starts with a new member, a new navigation and freshly loaded settings.
 */
import { settingsSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { DialogFactory, SettingsController } from "../../../controllers";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { findDailyProduct } from "../dailyProducts";
import { CreditsTopUpPresenter } from "./CreditsTopUpPresenter";
import { PaymentMethodsPresenter } from "./PaymentMethodsPresenter";
import { RenewalPresenter } from "./RenewalPresenter";

/**
 * Has to stand for the product that isGone looks up as "boost", or the case would stop one product
 * and check another.
 */
const BOOST = 38;

const service = serviceForTests("subscriber");
let member: TestMember;
let navigation: ReturnType<typeof fakeNavigation>;

beforeAll(() => TranslationHelper.start());
beforeEach(async () => {
  member = new TestMember();
  navigation = fakeNavigation();
  await settingsSlice.load();
});
afterEach(() => member.leave());

/** Until the page has nothing under way any more. */
const settled = async (page: { state: object; watch: (watcher: () => void) => () => void }) => {
  // Any truthy value counts as busy, such as isStopping: true. This suits only states whose values
  // at rest are false, null or the like.
  const isBusy = () => Object.values(page.state).some(Boolean);
  // Looks again after each change, since one change needn't be the last. A page at rest returns at
  // once, so the press must have changed the state before this is called.
  while (isBusy()) {
    await new Promise<void>((resolve) => {
      const end = page.watch(() => {
        end();
        resolve();
      });
    });
  }
};

interface Case {
  readonly method: string;
  /** What a press does, until all has come to its end. */
  readonly press: () => Promise<unknown>;
  readonly isGone: () => boolean;
}

const cases: { readonly [name: string]: Case } = {
  "the renewal of premium": {
    method: "Payment.stopUnlimitedRecurring",
    press: () => {
      const page = new RenewalPresenter(navigation, {
        ask: DialogFactory.createConfirmDisablePremiumRecurringDialog,
        stop: SettingsController.stopUnlimitedRecurring,
      });
      // The second press comes while the first is still under way. The tests expect one dialog and
      // one call, so it must have no effect.
      page.turn(false);
      page.turn(false);
      return settled(page);
    },
    isGone: () => settingsSlice.last?.isdiamondRecurring === false,
  },
  "the renewal of a daily product": {
    method: "Payment.stopProductRecurring",
    press: () => {
      const page = new RenewalPresenter(navigation, {
        ask: DialogFactory.createConfirmDisablePremiumRecurringDialog,
        stop: () => SettingsController.stopProductRecurring(BOOST),
      });
      page.turn(false);
      return settled(page);
    },
    // A product that has vanished from the settings gives undefined, which isn't false: the
    // renewal has to end while the product itself stays.
    isGone: () =>
      settingsSlice.last !== null &&
      findDailyProduct(settingsSlice.last, "boost")?.isRecurring === false,
  },
  "a payment method": {
    method: "Payment.deleteAlias",
    press: () => {
      const page = new PaymentMethodsPresenter(navigation);
      // Awaits the presses themselves, because settled would return too early: removed stays null
      // while the dialog is open.
      return Promise.all([page.remove("paypal"), page.remove("paypal")]);
    },
    isGone: () => !settingsSlice.last?.activeAliases?.some(({ type }) => type === "paypal"),
  },
};

describe.each(Object.entries(cases))("%s", (_, { method, press, isGone }) => {
  test("stays when the member thinks better of it", async () => {
    // No answers are set for the member here, so the dialog isn't answered with "ok".
    await press();
    expect(member.dialogs).toHaveLength(1);
    expect(await service.calls()).not.toContain(method);
  });

  test.each([{ kind: "notDone" }, { kind: "code", code: 500 }, { kind: "lost" }] as const)(
    "stays when the server answers %j, and the member is told",
    async (failure) => {
      member.answers = ["ok"];
      await service.fail(method, failure);
      await press();
      expect(isGone()).toBe(false);
      // One is the question, the other the message about the failure. They are added up because
      // that message may be a toast or a dialog, depending on the presenter and the answer.
      expect(member.toasts.length + member.dialogs.length).toBe(2);
      expect(navigation.goBack).not.toHaveBeenCalled();
    },
  );

  test.each([
    ["the settings can't be read", "settings.get", { kind: "code", code: 500 }],
    ["its answer gets lost", method, { kind: "drop" }],
  ] as const)(
    "is gone once the server has accepted that, even if %s",
    async (_what, spoilt, failure) => {
      member.answers = ["ok"];
      await service.fail(spoilt, failure);
      await press();
      expect(isGone()).toBe(true);
      expect(navigation.goBack).toHaveBeenCalledTimes(1);
      // One call in spite of the repeated press and the lost answer: the request must not be sent
      // again.
      expect(await service.paramsOf(method)).toHaveLength(1);
    },
  );
});

test("the switch for the top-up shows what the server does, not what the member wanted", async () => {
  const topUp = new CreditsTopUpPresenter();
  await service.fail("Payment.enableCreditsTopup", { kind: "notDone" });
  const turned = topUp.turn(true);
  // Checked before anything is awaited, so the switch has to follow the press at once.
  expect(topUp.state.wish).toBe(true);
  // The presenter throws its error again inside the action, but the promise that turn returns must
  // not reject, or the test would end here.
  await turned;
  expect(topUp.state.wish).toBeNull();
  expect(settingsSlice.last?.hasCreditsTopup).toBe(false);
  expect(member.toasts).toHaveLength(1);
  // The server accepts the next call, but the settings can't be read. They still have to show the
  // top-up as on.
  await service.fail("settings.get", { kind: "code", code: 500 });
  await topUp.turn(true);
  expect(settingsSlice.last?.hasCreditsTopup).toBe(true);
  await topUp.turn(false);
  // The switch must not be off while credits are bought.
  await service.fail("Payment.enableCreditsTopup", { kind: "drop" });
  await topUp.turn(true);
  expect(settingsSlice.last?.hasCreditsTopup).toBe(true);
  // Still the single toast from the refusal at the start: neither the unreadable settings nor the
  // dropped answer is told as a failure.
  expect(member.toasts).toHaveLength(1);
});
