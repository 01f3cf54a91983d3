/*
 * Runs the presenter of the privacy counts against a test service in which one read fails and
 * another is held back. Covering and uncovering the fake navigation plays the member's trip to a
 * list and back, after which both counts must be right.
 */
import { serviceForTests } from "../../api/TestService";
import { SettingsController } from "../../controllers/SettingsController";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { PermissionsPrivacyPresenter } from "./PermissionsPrivacyPresenter";

const service = serviceForTests("crowd");

test("the numbers are right when the member comes back, whatever was late or has failed", async () => {
  const navigation = fakeNavigation();
  await service.fail("User.getPrivateAccessList", { kind: "drop" });
  const late = await service.hold("User.getBlockedList");
  const privacy = new PermissionsPrivacyPresenter(navigation);
  const leave = privacy.start();
  await waitForState(privacy, ({ privateAccess }) => privateAccess.hasFailed);
  expect(privacy.state.privateAccess.people).toBeNull();
  await late.isKept();

  navigation.cover();
  const [person] = (await SettingsController.getBlockedPeopleList()) ?? [];
  await SettingsController.unblockPerson(person?.userid ?? 0);
  navigation.uncover();
  await waitForState(privacy, ({ blocked }) => blocked.people !== null);
  const { people } = privacy.state.blocked;
  // This answer belongs to the first showing. `visits` has moved on since, so the presenter must
  // drop it. The pause after it gives a wrong overwrite time to happen.
  await late.release();
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(privacy.state).toMatchObject({
    privateAccess: { people: expect.any(Number), hasFailed: false },
    blocked: { people },
  });
  leave();
});
