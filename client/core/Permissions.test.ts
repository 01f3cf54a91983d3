/*
 * Puts mocks in place of the platform's functions and checks how the app's names reach them: which
 * system permission is looked up, and which status comes back. The mocked check answers "blocked",
 * so a "denied" in the table shows that the name had no counterpart and the system wasn't asked.
 */
import { checkPermission, requestPermission } from "../platform/permissions";
import { Permissions } from "./Permissions";

/**
 * Jest lifts `jest.mock` above the imports and lets a factory use an outer variable if its name
 * starts with `mock`. `isIos` reads it at each call, so every row can choose its system.
 */
const mockSystem = { isIos: false };
jest.mock("../platform/system", () => ({
  ...jest.requireActual("../platform/system"),
  isIos: () => mockSystem.isIos,
}));
jest.mock("../platform/permissions", () => ({
  checkPermission: jest.fn(async () => "blocked"),
  requestPermission: jest.fn(async () => "granted"),
  checkNotifications: jest.fn(async () => "unavailable"),
  requestNotifications: jest.fn(),
}));

beforeEach(() => {
  // Forgets the calls but keeps the mocked answers.
  jest.clearAllMocks();
  jest.spyOn(console, "warn").mockImplementation(() => {});
});

test.each([
  ["PERMISSION_PHOTOS", false, ["WRITE_EXTERNAL_STORAGE"], "blocked"],
  ["PERMISSION_PHOTOS", true, ["PHOTO_LIBRARY"], "blocked"],
  ["PERMISSION_STORAGE", true, [], "denied"],
  ["PERMISSION_SPEECH_RECOGNITION", false, [], "denied"],
  ["PERMISSION_BLUETOOTH", false, [], "denied"],
  ["PERMISSION_PUSHNOTIFICATIONS", false, [], "unavailable"],
] as const)("%s (iOS: %p) asks the system for %p: %s", async (name, isIos, asked, status) => {
  mockSystem.isIos = isIos;
  await expect(Permissions.check(Permissions[name])).resolves.toBe(status);
  expect(jest.mocked(checkPermission).mock.calls.flat()).toEqual(asked);
});

test("a request that fails counts as a no", async () => {
  jest.mocked(requestPermission).mockRejectedValueOnce(new Error("no such service"));
  await expect(Permissions.request(Permissions.PERMISSION_CAMERA)).resolves.toBe("denied");
});
