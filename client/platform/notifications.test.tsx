/*
 * Runs the notifications module against a mocked package and mocked downloads, and checks what it
 * hands to the package and which presses it reports. A press is made by calling the handler that
 * the module registered last for background events. The mocks and the module's memory of the last
 * opened notification live on from test to test, so the order of the tests matters, and new
 * presses need new ids.
 */
import { File } from "expo-file-system";
import notifee, {
  AndroidStyle,
  type Event,
  EventType,
  type InitialNotification,
} from "react-native-notify-kit";
import {
  onNotificationOpened,
  removeAllNotifications,
  showNotification,
  startNotification,
} from "./notifications";

// The enums stay real, since the module compares events with their values; only the functions that
// would reach the phone are replaced.
jest.mock("react-native-notify-kit", () => ({
  __esModule: true,
  ...jest.requireActual("react-native-notify-kit/dist/types/Notification.js"),
  ...jest.requireActual("react-native-notify-kit/dist/types/NotificationAndroid.js"),
  default: {
    cancelAllNotifications: jest.fn(async () => {}),
    displayNotification: jest.fn(async () => {}),
    getInitialNotification: jest.fn(),
    onBackgroundEvent: jest.fn(),
    onForegroundEvent: jest.fn(() => () => {}),
  },
}));
jest.mock("expo-file-system", () => ({
  Paths: {},
  File: Object.assign(
    class {
      exists = false;
    },
    { downloadFileAsync: jest.fn() },
  ),
}));

const service = jest.mocked(notifee);
const notification = {
  id: "id:match:42",
  channelId: "main-channel",
  data: {},
  sound: "default",
  icon: "https://pictures.example/face",
  picture: "https://pictures.example/photo",
  buttons: [{ actionId: "action-one", title: "Reply" }],
};

test("a notification shows its buttons, and leaves out a picture that can't be loaded", async () => {
  const warnings = jest.spyOn(console, "warn").mockImplementation(() => {});
  const remove = jest.fn();
  // Only the large picture fails, so the test can tell that the icon is still shown without it.
  jest.mocked(File.downloadFileAsync).mockImplementation(async (address) => {
    if (address === notification.picture) {
      throw new Error("no connection");
    }
    return { uri: "file:///face", delete: remove } as unknown as File;
  });
  await showNotification(notification);
  const { android } = service.displayNotification.mock.lastCall?.[0] ?? {};
  expect(android).toMatchObject({
    largeIcon: "file:///face",
    actions: [{ title: "Reply", pressAction: { id: "action-one" } }],
  });
  // A style is set only for a text or a loaded picture, and here there is neither.
  expect(android?.style).toBeUndefined();
  // Only the icon became a file, so there is one to delete after showing, and one warning for the
  // other.
  expect(remove).toHaveBeenCalledTimes(1);
  expect(warnings).toHaveBeenCalledTimes(1);
});

test("a text is shown whole and exactly as it was written", async () => {
  // Covers three cases: "<" becomes "&lt;", the line break becomes "<br>", and "&" stays as it is.
  const text = "1 <3 you\na<b & so on";
  await showNotification({ ...notification, title: "Ann <3", text, icon: "", picture: "" });
  const shown = "1 &lt;3 you<br>a&lt;b & so on";
  expect(service.displayNotification.mock.lastCall?.[0]).toMatchObject({
    title: "Ann &lt;3",
    body: shown,
    android: { style: { type: AndroidStyle.BIGTEXT, text: shown } },
  });
});

test("a notification isn't shown if all were removed while its picture was being loaded", async () => {
  // The removal happens during the download, after `showNotification` has noted the count of
  // removals, so the count is higher once the pictures arrive.
  jest.mocked(File.downloadFileAsync).mockImplementation(async () => {
    await removeAllNotifications();
    return { uri: "file:///face", delete: () => {} } as unknown as File;
  });
  // The mock still holds the calls of the tests above.
  service.displayNotification.mockClear();
  await showNotification(notification);
  expect(service.displayNotification).not.toHaveBeenCalled();
  // Otherwise the next test's `showNotification` would count as removed too, and would return
  // before it forgets the last opened id.
  jest.mocked(File.downloadFileAsync).mockReset();
});

test("a press that starts the app is reported once, and again if the notification comes back", async () => {
  const opened = jest.fn();
  onNotificationOpened(opened);
  const press = { notification, pressAction: { id: "action-one" } };
  const event: Event = { type: EventType.ACTION_PRESS, detail: press };
  const hear = service.onBackgroundEvent.mock.lastCall?.[0];
  await hear?.(event);
  service.getInitialNotification.mockResolvedValue(press);
  // The handler has already noted this id as opened, so the same press isn't reported again at the
  // start.
  expect(await startNotification()).toBeNull();
  // Showing the id again clears that memory, and the next press on it counts as new.
  await showNotification(notification);
  await hear?.(event);
  const told = { id: notification.id, data: {}, actionId: "action-one" };
  expect(opened.mock.calls).toEqual([[told], [told]]);
});

test("a press while nobody listens is reported at the next start, but not at later ones", async () => {
  const opened = jest.fn();
  // Ends the listening at once, which leaves an empty background handler: the press below isn't
  // noted as opened, so the start can still report it.
  onNotificationOpened(opened)();
  const press = {
    notification: { ...notification, id: "id:match:43" },
    pressAction: { id: "default" },
  };
  await service.onBackgroundEvent.mock.lastCall?.[0]({ type: EventType.PRESS, detail: press });
  expect(opened).not.toHaveBeenCalled();
  service.getInitialNotification.mockResolvedValue(press);
  expect(await startNotification()).toEqual({ id: "id:match:43", data: {}, actionId: null });
  // Without a `pressAction`: the phone starts an app
  // again that it had ended, maybe days after the press.
  const old = { notification: { ...notification, id: "id:match:44" } };
  // The id is a new one, so the null can only come from the missing `pressAction`, not from a
  // repeated press.
  service.getInitialNotification.mockResolvedValue(old as unknown as InitialNotification);
  expect(await startNotification()).toBeNull();
});
