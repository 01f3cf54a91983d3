/*
 * Checks that details told earlier are filled in for the same user identifier, and dropped when it
 * changes.
 */
import { makeFolder, writeText } from "../../platform/files";
import { AppleDetailsCache } from "./AppleDetailsCache";

const nothing = { email: null, firstName: null, lastName: null };
const ann = { email: "ann@example.com", firstName: "Ann", lastName: null };

test("a name that Apple tells only once is filled in later, but only for the same person", async () => {
  // Left by an earlier version, which didn't note whose it was.
  await makeFolder("vanduPersistant");
  // No user is stored beside this name, so the first `complete` must delete it rather than give it
  // to Ann.
  await writeText("vanduPersistant/CACHE_APPLE_SIGN_IN_LASTNAME", '{"data":"Old","ttl":-1}');
  expect(await AppleDetailsCache.complete("ann", ann)).toEqual(ann);
  expect(await AppleDetailsCache.complete("ann", { ...nothing, lastName: "Lee" })).toEqual({
    ...ann,
    lastName: "Lee",
  });
  // Ben's call deletes Ann's details for good, so her return finds nothing either.
  expect(await AppleDetailsCache.complete("ben", nothing)).toEqual(nothing);
  expect(await AppleDetailsCache.complete("ann", nothing)).toEqual(nothing);
});
