/*
 * Runs push messages and taps through the real service while the modules under `platform` are
 * replaced by fakes, so what reaches the system can be counted. A message goes in through the
 * background task or a fake push listener, a tap through the service itself. The service is a
 * single instance, and the two sets of listeners outlive each test: only the recorded calls are
 * cleared in between. A subscription left by one test is therefore still there in the next.
 */
import { openAddress } from "../platform/addresses";
import type { OpenedNotification } from "../platform/notifications";
import * as notifications from "../platform/notifications";
import { requestNotifications } from "../platform/permissions";
import type { PushListener } from "../platform/push";
import { FirebaseBackgroundTask } from "./FirebaseBackgroundTask";
import { FirebaseMessagingHelper } from "./FirebaseMessagingHelper";
import { notificationOf, PushNotificationService } from "./PushNotificationService";

/**
 * Jest lifts `jest.mock` above the other statements and lets a factory use outside variables only
 * if their names begin with "mock". The sets are read when a listener is added, by which time they
 * exist.
 */
const mockMessages = new Set<PushListener>();
const mockOpened = new Set<(opened: OpenedNotification) => void>();

jest.mock("../platform/push", () => ({
  onPushMessage: (listener: PushListener) => {
    mockMessages.add(listener);
    // Ending a subscription takes its listener out, so the size of the set is the number of live
    // subscriptions.
    return () => mockMessages.delete(listener);
  },
}));
jest.mock("../platform/notifications", () => ({
  createChannel: jest.fn(async () => {}),
  showNotification: jest.fn(async () => {}),
  removeNotification: jest.fn(async () => {}),
  removeAllNotifications: jest.fn(async () => {}),
  startNotification: jest.fn(async () => null),
  onNotificationReceived: () => () => {},
  onNotificationDisplayed: () => () => {},
  onNotificationOpened: (listener: (opened: OpenedNotification) => void) => {
    mockOpened.add(listener);
    return () => mockOpened.delete(listener);
  },
}));
jest.mock("../platform/permissions", () => ({
  checkNotifications: async () => "denied",
  requestNotifications: jest.fn(async () => "granted"),
}));
// Has to return a promise, because the service calls `catch` on the result.
jest.mock("../platform/addresses", () => ({ openAddress: jest.fn(async () => {}) }));

const mocked = jest.mocked(notifications);
/**
 * The same instance that the background task reports through, so `reportTo` below reaches it as
 * well.
 */
const service = PushNotificationService.getInstance();
const reports = { viewed: jest.fn(async () => {}), opened: jest.fn(async () => {}) };
let errors: jest.SpyInstance;

beforeEach(() => {
  // Forgets the calls but keeps the implementations, so the fakes still return promises.
  jest.clearAllMocks();
  jest.spyOn(console, "log").mockImplementation(() => {});
  errors = jest.spyOn(console, "error").mockImplementation(() => {});
  service.reportTo(reports);
});

describe("the notification of a message", () => {
  const button = (number: number, text: string, url: string) => ({
    [`action_${number}_button_text`]: text,
    [`action_${number}_button_url`]: url,
  });

  test.each([
    [
      "texts, pictures and sound",
      { contentTitle: "", message: "Hi", sound: "bell", icon: "https://a", media_url: "https://b" },
      { title: undefined, text: "Hi", sound: "bell", icon: "https://a", picture: "https://b" },
    ],
    ["the default sound", {}, { sound: "default" }],
    [
      "only complete buttons",
      { ...button(1, "", "vandu://a"), ...button(2, "B", ""), ...button(3, "C", "vandu://c") },
      { buttons: [{ actionId: "action-three", title: "C" }] },
    ],
  ])("has %s", (_, data, expected) => {
    // In the row with buttons the first lacks a text and the second a link, so both are dropped.
    // The third keeps its own id and doesn't move up to "action-one".
    const notification = notificationOf({ data: { type: "match", ...data }, sentTime: 42 });
    // Fields that a row doesn't name are ignored, but a list has to match in length: one button,
    // no more.
    expect(notification).toMatchObject({ id: "id:match:42", ...expected });
  });

  test("is shown even if the server can't be told", async () => {
    // The report isn't awaited and its rejection is caught apart, so the notification doesn't
    // depend on it.
    reports.viewed.mockRejectedValueOnce(new Error("offline"));
    await FirebaseBackgroundTask({ data: { type: "match" }, sentTime: 42 });
    expect(reports.viewed).toHaveBeenCalledWith("match");
    expect(mocked.showNotification).toHaveBeenCalledTimes(1);
  });

  test("isn't shown if the message has no data", async () => {
    // `notificationOf` throws before anything is reported or shown. The task has to log that error
    // and still resolve, or this await would fail.
    await FirebaseBackgroundTask({ sentTime: 42 });
    expect(mocked.showNotification).not.toHaveBeenCalled();
    expect(errors).toHaveBeenCalledWith("Could not deliver notification", expect.any(Error));
  });
});

describe("a tap", () => {
  // Carries two links, so the test shows that `actionId` picks the key: null falls back to `url`,
  // "action-two" leads to `action_2_button_url`.
  const data = { type: "match", url: "vandu://matches", action_2_button_url: "vandu://inbox" };

  test.each([
    ["on the notification opens its link", data, null, ["vandu://matches"]],
    ["on its second button opens that button's link", data, "action-two", ["vandu://inbox"]],
    ["without a link opens nothing, but is reported", { type: "match" }, null, []],
  ])("%s", async (_, of, actionId, links) => {
    // A notification that can't be removed must not keep its link from opening.
    mocked.removeNotification.mockRejectedValueOnce(new Error("gone"));
    await service.onNotificationOpened({ id: "id:match:42", data: of, actionId });
    expect(reports.opened).toHaveBeenCalledWith("match");
    expect(mocked.removeNotification).toHaveBeenCalledWith("id:match:42");
    // Flattened, the calls are a plain list of links, which also proves that no link was opened
    // twice.
    expect(jest.mocked(openAddress).mock.calls.flat()).toEqual(links);
  });
});

describe("when the app's root mounts again", () => {
  test("each message and each tap is still heard once", async () => {
    const first = jest.fn();
    const second = jest.fn().mockRejectedValue(new Error("no sound"));
    // Two mounts that overlap, then a third with another listener: only the last one may remain.
    await Promise.all([
      FirebaseMessagingHelper.initApplication(first),
      FirebaseMessagingHelper.initApplication(first),
    ]);
    await FirebaseMessagingHelper.initApplication(second);
    service.initialize();
    // The second run ends the subscriptions of the first. Without that, `mockOpened` would hold
    // two listeners and one tap would open its link twice.
    service.initialize();
    for (const deliver of mockMessages) {
      // `second` rejects, and a rejection that came through to this await would fail the test.
      await deliver({ data: {}, sentTime: 1 });
    }
    expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
    expect(mockOpened.size).toBe(1);
  });

  test("messages are heard even if the request for the permission fails", async () => {
    jest.mocked(requestNotifications).mockRejectedValueOnce(new Error("no service"));
    mocked.removeAllNotifications.mockRejectedValueOnce(new Error("no service"));
    // Would throw here if either failure got out of `initApplication`.
    await FirebaseMessagingHelper.initApplication(jest.fn());
    expect(mockMessages.size).toBe(1);
  });
});
