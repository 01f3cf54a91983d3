import { SpotlightModule } from "./SpotlightModule";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";

serviceForTests();

test("a bought place in the spotlight is new when it is first seen", async () => {
  const before = await SpotlightModule.get();
  expect(before.users).toEqual([]);
  expect(await SpotlightModule.buy("test", false)).toMatchObject({ success: false, state: 4 });
  expect(await SpotlightModule.buy("test", true)).toMatchObject({ success: true, state: 3 });
  const me = await UserModule.getSelf();
  const after = await SpotlightModule.get();
  expect(after.usersNew?.map(({ user }) => user?.userid)).toEqual([me?.userid]);
  expect((await SpotlightModule.get()).usersNew).toEqual([]);
});
