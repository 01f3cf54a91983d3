/*
 * Checks with a fake library that `mayReadCameraRoll` looks for an existing permission before it
 * asks for one.
 */
import { mayReadCameraRoll } from "./cameraRoll";

const mockRequest = jest.fn();
let mockHas = false;
jest.mock("expo-media-library", () => ({
  getPermissionsAsync: async () => ({ granted: mockHas }),
  requestPermissionsAsync: mockRequest,
}));

test("doesn't ask again once the member shares some photos: they would have to choose them anew", async () => {
  mockRequest.mockResolvedValueOnce({ granted: false }).mockResolvedValueOnce({ granted: true });
  expect([await mayReadCameraRoll(), await mayReadCameraRoll()]).toEqual([false, true]);
  mockHas = true;
  expect(await mayReadCameraRoll()).toBe(true);
  // The first two calls each asked, and the third found the permission, so the count stays at 2.
  expect(mockRequest).toHaveBeenCalledTimes(2);
});
