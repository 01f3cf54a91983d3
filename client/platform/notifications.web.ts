/*
 * Offers the functions of the phone's module in a browser, where nearly all do nothing: removals
 * and the badge resolve at once, the start yields null, and listeners are dropped without ever
 * being called. Only showing a notification fails.
 */
import type {
  NotificationChannel,
  OpenedNotification,
  OwnNotification,
  ReceivedNotification,
} from "./notifications";

/** A browser gets no push messages, so there is never one to show, to open or to remove. */
export async function createChannel(_channel: NotificationChannel): Promise<void> {}

export async function showNotification(_notification: OwnNotification): Promise<void> {
  // The function is async, so callers get a rejected promise, not an exception at the call itself.
  throw new Error("The app shows no notifications in a browser");
}

export async function removeNotification(_id: string): Promise<void> {}

export async function removeAllNotifications(): Promise<void> {}

export async function startNotification(): Promise<OpenedNotification | null> {
  return null;
}

const nothingToEnd = () => {};

export function onNotificationReceived(_: (notification: ReceivedNotification) => void) {
  return nothingToEnd;
}

export function onNotificationOpened(_: (notification: OpenedNotification) => void) {
  return nothingToEnd;
}

export function onNotificationDisplayed(_: (notification: ReceivedNotification) => void) {
  return nothingToEnd;
}

export async function setIconBadge(_count: number): Promise<void> {}
