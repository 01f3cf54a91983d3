/*
 * Checks that SpotlightModule.get reports a bought place as new just once: each read stores the
 * highest id it saw, and the next one counts only higher ids as new.
 */
import { SpotlightModule } from "./SpotlightModule";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";

serviceForTests();

test("a place in the spotlight counts as new only the first time that the list is read", async () => {
  const before = await SpotlightModule.get();
  expect(before.users).toEqual([]);
  // Without agreement to the price, nothing is bought.
  expect(await SpotlightModule.buy("test", false)).toMatchObject({ success: false, state: 4 });
  expect(await SpotlightModule.buy("test", true)).toMatchObject({ success: true, state: 3 });
  const me = await UserModule.getSelf();
  const after = await SpotlightModule.get();
  expect(after.usersNew?.map(({ user }) => user?.userid)).toEqual([me?.userid]);
  expect((await SpotlightModule.get()).usersNew).toEqual([]);
});
