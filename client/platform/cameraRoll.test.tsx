import { mayReadCameraRoll } from "./cameraRoll";

const mockRequest = jest.fn();
let mockHas = false;
jest.mock("expo-media-library", () => ({
  getPermissionsAsync: async () => ({ granted: mockHas }),
  requestPermissionsAsync: mockRequest,
}));

test("asks for photos only until there are some: each question would have the member choose them anew", async () => {
  mockRequest.mockResolvedValueOnce({ granted: false }).mockResolvedValueOnce({ granted: true });
  expect([await mayReadCameraRoll(), await mayReadCameraRoll()]).toEqual([false, true]);
  mockHas = true;
  expect(await mayReadCameraRoll()).toBe(true);
  expect(mockRequest).toHaveBeenCalledTimes(2);
});
