import { PermissionsAndroid, Platform } from "react-native";
import { checkPermission, requestPermission } from "./permissions";

const { GRANTED, DENIED, NEVER_ASK_AGAIN } = PermissionsAndroid.RESULTS;

test.each([
  [GRANTED, "granted"],
  [DENIED, "denied"],
  [NEVER_ASK_AGAIN, "blocked"],
])("reads the system's answer %s as %s", async (answer, status) => {
  const request = jest.spyOn(PermissionsAndroid, "request").mockResolvedValue(answer);
  expect(await requestPermission("CAMERA")).toBe(status);
  expect(request).toHaveBeenCalledWith("android.permission.CAMERA");
});

test("doesn't ask for the storage where the system has no such permission any more", async () => {
  jest.spyOn(PermissionsAndroid, "check").mockResolvedValue(false);
  jest.spyOn(PermissionsAndroid, "request").mockResolvedValue(NEVER_ASK_AGAIN);
  const ask = async (level: number) => {
    jest.spyOn(Platform, "Version", "get").mockReturnValue(level);
    const name = "WRITE_EXTERNAL_STORAGE";
    return [await checkPermission(name), await requestPermission(name)];
  };
  expect(await ask(32)).toEqual(["denied", "blocked"]);
  // A refusal here would keep every member of a new phone from choosing a photo.
  expect(await ask(33)).toEqual(["granted", "granted"]);
});
