/*
 * Runs the settings menu against a test service and checks which rows it shows and where they
 * lead. Each test starts with open, which gives the service its settings, updates the app from it
 * and renders the screen with a fake navigation. The tests then press rows by their visible names
 * and look at the navigation calls, the paywalls and toasts that the test member has collected, or
 * the calls that the service received.
 */
import "../../reachService";
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { SettingsModule } from "../../../api/SettingsModule";
import { serviceForTests } from "../../../api/TestService";
import { findRoute } from "../../../app/navigation/routeState";
import { routeTree } from "../../../app/navigation/routeTree";
import { SettingsController } from "../../../controllers/SettingsController";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { NetworkError } from "../../../platform/networkError";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { MainSettingsScreen } from "./MainSettingsScreen";

const service = serviceForTests();
let member: TestMember;

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  member = new TestMember();
});
afterEach(() => member.leave());

/**
 * The service must have the settings before update runs, or the menu would be rendered without
 * them. Waiting for the Account row, which doesn't depend on any setting, makes sure that the menu
 * is there before a test presses something.
 */
async function open(settings: object = {}) {
  await service.control("/settings", { email: "member@demo.example", settings });
  await SettingsModule.update();
  const navigation = fakeNavigation();
  render(<MainSettingsScreen navigation={navigation} />);
  await screen.findByRole("button", { name: "Account" });
  return navigation;
}

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
/**
 * Uses queryByRole because getByRole would throw for a row that is missing, and missing rows are
 * part of what is tested.
 */
const isThere = (name: string) => screen.queryByRole("button", { name }) !== null;

const PREMIUM = "Vandu Premium";
const VIP = "Vandu Premium VIP";

// One case for each way the flags combine in the menu: VIP that renews itself hides premium, VIP
// beside premium shows both, and VIP with neither renewal nor premium shows premium alone.
test.each([
  [{ isdiamond: true, isdiamondVip: true, isVipRecurring: true }, [VIP]],
  [{ isdiamond: true, isdiamondVip: true }, [VIP, PREMIUM]],
  [{ isdiamondVip: true }, [PREMIUM]],
  [{ isdiamond: true }, [PREMIUM]],
])("with the settings %j, the menu has the rows %j", async (settings, rows) => {
  await open(settings);
  expect([VIP, PREMIUM].filter(isThere)).toEqual(rows);
});

test("a member without credits is offered some, and one who has some sees them", async () => {
  // All three credit fields have to be empty, as any one of them would make the row open its page.
  // The empty list of aliases also keeps the payment method out of the menu.
  const none = { credits: 0, hasCreditsTopup: false, canModifyTopup: false, activeAliases: [] };
  const navigation = await open(none);
  expect(isThere("Payment method")).toBe(false);
  press("Vandu Credits");
  await waitFor(() => expect(member.paywalls).toHaveLength(1));
  expect(navigation.navigate).not.toHaveBeenCalled();

  // The screen stays mounted while the credits change from 0 to 3, so the second press shows that
  // the handler reads the settings anew and doesn't keep those of the first rendering.
  await act(() =>
    service.control("/settings", { email: "member@demo.example", settings: { credits: 3 } }),
  );
  await act(() => SettingsModule.update());
  press("Vandu Credits");
  expect(navigation.navigate).toHaveBeenCalledWith("SettingsCredits");
});

test("the daily products have rows of their own, in a fixed order", async () => {
  // The order here is deliberately not what decides the order of the rows, and the three products
  // lead to just two rows.
  const recurringProducts = [26, 99, 38].map((productId) => ({ productId, isRecurring: true }));
  const navigation = await open({ recurringProducts });
  const names = screen.getAllByText(/^Daily/).map(({ props }) => props.children);
  expect(names).toEqual(["Daily Boost", "Daily First in Search"]);
  press("Daily Boost");
  expect(navigation.navigate).toHaveBeenCalledWith("SettingsProduct", { productKey: "boost" });
});

test("every row leads to a page that is there", async () => {
  // Chosen so that the optional rows appear too: the two flags together show both VIP and premium,
  // and the alias shows the payment method. With premium and 3 credits, those rows navigate
  // instead of opening a paywall.
  const navigation = await open({
    isdiamond: true,
    isdiamondVip: true,
    credits: 3,
    activeAliases: [{ aliasId: 1 }],
    recurringProducts: [{ productId: 26, isRecurring: true }],
  });
  // The negative lookahead leaves out the buttons whose names begin with Back, Rate or Sign out,
  // as they aren't rows that lead to a page of the settings.
  const rows = screen.getAllByRole("button", { name: /^(?!Back|Rate|Sign out)/ });
  for (const row of rows) {
    await act(() => fireEvent.press(row));
  }
  const targets = navigation.navigate.mock.calls.map(([target]) => target);
  // Without this check, a row that didn't navigate would go unnoticed, because the next line looks
  // only at the targets that were recorded.
  expect(targets).toHaveLength(rows.length);
  expect(targets.filter((target) => !findRoute(routeTree, target))).toEqual([]);
});

test("the member is told of a sign-out that fails, and can try again", async () => {
  await open();
  // Only the first call is rejected. The next one reaches the real logout, which is why the
  // service sees Auth.logout at the end.
  jest.spyOn(SettingsController, "logout").mockRejectedValueOnce(new NetworkError("offline"));
  press("Sign out");
  // The spinner takes the button's place as soon as it is pressed, before the rejection has been
  // handled.
  expect(isThere("Sign out")).toBe(false);
  fireEvent.press(await screen.findByRole("button", { name: "Sign out" }));
  expect(member.toasts).toHaveLength(1);
  await waitFor(async () => expect(await service.calls()).toContain("Auth.logout"));
});
