/*
 * Follows boosts from the purchase to their end, moving the clock of the test service forward
 * instead of waiting. The first test watches the credits and the flags in `boostSlice`. The second
 * watches the stored list of people, which `poll` extends and `get` deletes once no boost is
 * running.
 */
import { BoostUser } from "../model/boosts";
import { BoostModule } from "./BoostModule";
import { BoostCache } from "./cache/BoostCache";
import { SettingsModule } from "./SettingsModule";
import { boostSlice } from "./store/slices";
import { serviceForTests } from "./TestService";

const HOUR_SECONDS = 3600;

const service = serviceForTests();

test("a boost is bought once the member agrees to the price, and its end is noticed", async () => {
  const { credits } = (await SettingsModule.get()) ?? {};
  expect(await BoostModule.buy("test", false)).toMatchObject({ success: false, state: 12 });
  expect(await SettingsModule.get()).toMatchObject({ credits });
  expect(await BoostModule.buy("test", true)).toMatchObject({ success: true, state: 11 });
  expect((await SettingsModule.get())?.credits).toBeLessThan(credits ?? 0);

  // Fills the slice: `poll` updates it only if it has a value, and `wasBoost` turns true only
  // after a stored `isBoost`.
  await BoostModule.get();
  expect(boostSlice.value).toMatchObject({ isBoost: true, wasBoost: false });
  await service.control("/clock", { advance: 24 * HOUR_SECONDS });
  await BoostModule.poll();
  expect(boostSlice.value).toMatchObject({ isBoost: false, wasBoost: true });
});

test("up to sixty people who saw the member are kept until the boost ends", async () => {
  const people = (count: number) =>
    Array.from({ length: count }, (_, userId) => BoostUser.fromJson({ avatar: "", userId }));
  await BoostModule.buy("test", true);
  // Has to follow the purchase, which deletes this list. With 59 stored and at least two more
  // seen, the 61 or more are cut to 60.
  await BoostCache.seeingMeUsers.set(people(59));
  let seen = 0;
  while (seen < 2) {
    await service.control("/clock", { advance: 60 });
    seen += (await BoostModule.poll())?.seeingMeUsers?.length ?? 0;
  }
  expect(await BoostModule.getSeeingMeUsersFromCache()).toHaveLength(60);

  await service.control("/clock", { advance: 24 * HOUR_SECONDS });
  await BoostModule.get();
  expect(await BoostModule.getSeeingMeUsersFromCache()).toBeNull();
});
