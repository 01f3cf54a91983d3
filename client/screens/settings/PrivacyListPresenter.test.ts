/*
 * Opens the list of blocked members on a test service and takes people off it. The first test
 * follows a refusal and then a success, the second lets two removals overlap. `open` waits for the
 * first load, so that each test starts with rows.
 */
import { serviceForTests } from "../../api/TestService";
import { SettingsController } from "../../controllers/SettingsController";
import { EventHandler } from "../../core/EventHandler";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { PrivacyListPresenter } from "./PrivacyListPresenter";

const service = serviceForTests("crowd");
beforeAll(() => TranslationHelper.start());

async function open() {
  const navigation = fakeNavigation();
  const blocked = new PrivacyListPresenter(navigation, {
    name: "the blocked members",
    load: SettingsController.getBlockedPeopleList,
    revoke: SettingsController.unblockPerson,
  });
  const leave = blocked.start();
  await waitForState(blocked, ({ isLoaded }) => isLoaded);
  return { navigation, blocked, leave };
}

test("a person who couldn't be unblocked comes back to their place, and the member is told", async () => {
  const { blocked, leave } = await open();
  const onToast = jest.fn();
  const end = EventHandler.addListener("POPUP_SHOW", onToast);
  const { rows } = blocked.state;
  const [first, second] = rows;
  await service.fail("user.unblock", { kind: "code", code: 500 });
  // Not awaited yet: the row must go before the server has answered, and that can be seen only
  // while the request is under way.
  const refused = blocked.revoke(first as never);
  expect(blocked.state.rows).toEqual(rows.slice(1));
  await refused;
  expect(blocked.state.rows).toEqual(rows);
  expect(onToast).toHaveBeenCalledTimes(1);
  end();
  await blocked.revoke(second as never);
  // Success makes the presenter load the list again. The first person must still be in it, because
  // the refusal left them blocked.
  const ids = blocked.state.rows.map(({ userid }) => userid);
  expect(ids).toHaveLength(rows.length - 1);
  expect(ids).toContain(first?.userid);
  leave();
});

test("the page closes once, when the last two have gone at the same time", async () => {
  const { navigation, blocked, leave } = await open();
  const [first, second, ...others] = blocked.state.rows;
  // Goes past the presenter and leaves two blocked people on the server, so that the two calls of
  // `revoke` below empty the list.
  await Promise.all(others.map(({ userid }) => SettingsController.unblockPerson(userid ?? 0)));
  // Acts like a real page, which loses the focus and stops when it closes. The presenter asks
  // `isFocused` before it goes back, so the later `revoke` must find the page gone.
  navigation.goBack.mockImplementation(() => {
    navigation.cover();
    leave();
  });
  // One finished `revoke` is enough to go on. The pause gives the other one time for a second
  // `goBack`, which would fail the test.
  await Promise.race([blocked.revoke(first as never), blocked.revoke(second as never)]);
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
