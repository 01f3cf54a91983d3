import type * as Expo from "expo-notifications";
import { md5 } from "./md5";
import { isIos } from "./system";

export interface NotificationChannel {
  readonly id: string;
  readonly name: string;
  readonly description: string;
}

export interface NotificationButton {
  readonly actionId: string;
  readonly title: string;
}

export interface OwnNotification {
  /** Replaces the shown notification with the same id. */
  readonly id: string;
  readonly channelId: string;
  readonly data: Readonly<Record<string, string>>;
  readonly title?: string;
  readonly text?: string;
  readonly sound: string;
  readonly buttons: readonly NotificationButton[];
}

export interface OpenedNotification {
  readonly id: string;
  readonly data: Readonly<Record<string, unknown>>;
  /** The pressed button, or null for the notification itself. */
  readonly actionId: string | null;
}

export type ReceivedNotification = Omit<OpenedNotification, "actionId">;

type ReceivedListener = (notification: ReceivedNotification) => void;

const displayedListeners = new Set<ReceivedListener>();

let expo: typeof Expo | null = null;

/** Loads the package when it is first needed, not at the start of the app. */
function service(): typeof Expo {
  if (!expo) {
    const loaded: typeof Expo = require("expo-notifications");
    // Without this the system shows nothing while the app is in front.
    loaded.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: true,
        shouldSetBadge: false,
      }),
    });
    expo = loaded;
  }
  return expo;
}

const received = ({ request }: Expo.Notification): ReceivedNotification => ({
  id: request.identifier,
  data: request.content.data ?? {},
});

function opened({ notification, actionIdentifier }: Expo.NotificationResponse): OpenedNotification {
  const onButton = actionIdentifier !== service().DEFAULT_ACTION_IDENTIFIER;
  return { ...received(notification), actionId: onButton ? actionIdentifier : null };
}

/** A channel of the highest importance; iOS has no channels. */
export async function createChannel({ id, name, description }: NotificationChannel): Promise<void> {
  const { AndroidImportance, setNotificationChannelAsync } = service();
  await setNotificationChannelAsync(id, {
    name,
    description,
    importance: AndroidImportance.MAX,
  });
}

/**
 * The system knows buttons by sets that are named beforehand: equal buttons share one. A name with
 * ":" or "-" in it may not be found again, and the notification would come without its buttons.
 */
async function buttonSet(buttons: readonly NotificationButton[]): Promise<string | undefined> {
  if (buttons.length === 0) {
    return undefined;
  }
  const name = md5(JSON.stringify(buttons));
  await service().setNotificationCategoryAsync(
    name,
    buttons.map(({ actionId, title }) => ({ identifier: actionId, buttonTitle: title })),
  );
  return name;
}

export async function showNotification(notification: OwnNotification): Promise<void> {
  const { id, channelId, data, title, text, sound, buttons } = notification;
  const { AndroidNotificationPriority, scheduleNotificationAsync } = service();
  await scheduleNotificationAsync({
    identifier: id,
    content: {
      title,
      body: text,
      data: { ...data },
      sound,
      priority: AndroidNotificationPriority.MAX,
      autoDismiss: true,
      categoryIdentifier: await buttonSet(buttons),
    },
    trigger: isIos() ? null : { channelId },
  });
  for (const listener of displayedListeners) {
    listener({ id, data });
  }
}

export async function removeNotification(id: string): Promise<void> {
  await service().dismissNotificationAsync(id);
}

export async function removeAllNotifications(): Promise<void> {
  await service().dismissAllNotificationsAsync();
}

/** The notification whose tap started the app, told once. */
export async function startNotification(): Promise<OpenedNotification | null> {
  const { clearLastNotificationResponse, getLastNotificationResponse } = service();
  const response = getLastNotificationResponse();
  clearLastNotificationResponse();
  return response ? opened(response) : null;
}

export function onNotificationReceived(listener: ReceivedListener): () => void {
  const subscription = service().addNotificationReceivedListener((notification) =>
    listener(received(notification)),
  );
  return () => subscription.remove();
}

export function onNotificationOpened(
  listener: (notification: OpenedNotification) => void,
): () => void {
  const subscription = service().addNotificationResponseReceivedListener((response) => {
    // Or it would count as the one that started the app, the next time the app's root mounts.
    service().clearLastNotificationResponse();
    listener(opened(response));
  });
  return () => subscription.remove();
}

export function onNotificationDisplayed(listener: ReceivedListener): () => void {
  displayedListeners.add(listener);
  return () => {
    displayedListeners.delete(listener);
  };
}

/** The number on the app's icon; 0 takes it away. */
export async function setIconBadge(count: number): Promise<void> {
  await service().setBadgeCountAsync(count);
}
