import * as expo from "expo-notifications";
import { showNotification } from "./notifications";

jest.mock("expo-notifications", () => ({
  AndroidNotificationPriority: {},
  setNotificationHandler: jest.fn(),
  setNotificationCategoryAsync: jest.fn(async () => {}),
  scheduleNotificationAsync: jest.fn(async () => {}),
}));

test("names the buttons of a notification so that the system finds them", async () => {
  const buttons = [{ actionId: "action-one", title: "Now: reply" }];
  const notification = { id: "id:match:42", channelId: "main-channel", data: {}, sound: "default" };
  await showNotification({ ...notification, buttons });
  const [name, actions] = jest.mocked(expo.setNotificationCategoryAsync).mock.lastCall ?? [];
  expect(name).toMatch(/^\w+$/);
  expect(actions).toEqual([{ identifier: "action-one", buttonTitle: "Now: reply" }]);
  expect(expo.scheduleNotificationAsync).toHaveBeenCalledWith(
    expect.objectContaining({ content: expect.objectContaining({ categoryIdentifier: name }) }),
  );
});
