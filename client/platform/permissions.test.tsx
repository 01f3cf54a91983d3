/*
 * Checks how the answers of Android and of the location package become the app's own statuses, and
 * where a check and a request differ for the same answer.
 */
import { PermissionsAndroid, Platform } from "react-native";
import { checkPermission, requestPermission } from "./permissions";

/**
 * Jest moves the mock above the imports, and lets its factory use outer variables only if their
 * names begin with `mock`. The value is read at each call, so each case can set its own.
 */
let mockPosition: object;
jest.mock("expo-location", () => ({
  getForegroundPermissionsAsync: async () => mockPosition,
  requestForegroundPermissionsAsync: async () => mockPosition,
}));

const { GRANTED, DENIED, NEVER_ASK_AGAIN } = PermissionsAndroid.RESULTS;

test.each([
  [GRANTED, "granted"],
  [DENIED, "denied"],
  [NEVER_ASK_AGAIN, "blocked"],
])('the system\'s answer %s means "%s"', async (answer, status) => {
  const request = jest.spyOn(PermissionsAndroid, "request").mockResolvedValue(answer);
  expect(await requestPermission("CAMERA")).toBe(status);
  expect(request).toHaveBeenCalledWith("android.permission.CAMERA");
});

// Both functions get the same answer. In the last case only the request yields "blocked", as a
// check on Android turns that into "denied".
test.each([
  [{ granted: true, canAskAgain: true }, "granted", "granted"],
  [{ granted: false, canAskAgain: true }, "denied", "denied"],
  // A permission for one time ends like this: the app can ask for it again.
  [{ granted: false, canAskAgain: false }, "denied", "blocked"],
])("an approximate position is enough: %p", async (answer, checked, requested) => {
  mockPosition = answer;
  const name = "ACCESS_FINE_LOCATION";
  expect(await checkPermission(name)).toBe(checked);
  expect(await requestPermission(name)).toBe(requested);
});

test("the storage counts as granted on versions of Android that have no permission for it", async () => {
  // The system refuses both times, so "granted" can only come from the API level: 32 still asks
  // the system, 33 no longer does.
  jest.spyOn(PermissionsAndroid, "check").mockResolvedValue(false);
  jest.spyOn(PermissionsAndroid, "request").mockResolvedValue(NEVER_ASK_AGAIN);
  const ask = async (level: number) => {
    jest.spyOn(Platform, "Version", "get").mockReturnValue(level);
    const name = "WRITE_EXTERNAL_STORAGE";
    return [await checkPermission(name), await requestPermission(name)];
  };
  expect(await ask(32)).toEqual(["denied", "blocked"]);
  // Otherwise no member with a newer phone could choose a photo.
  expect(await ask(33)).toEqual(["granted", "granted"]);
});
