import type * as Notifee from "react-native-notify-kit";
import type { Event, InitialNotification } from "react-native-notify-kit";
import { fetchPicture } from "./fetchPicture";
import { Listeners } from "./Listeners";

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
  /** The address of the small picture beside the text. */
  readonly icon?: string;
  /** The address of the picture that an opened notification shows. */
  readonly picture?: string;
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

/** The name for a press on the notification itself, not on one of its buttons. */
const BODY = "default";
/**
 * The host's drawable for the small icon on Android. If there is none,
 * Android takes the shape of the app's icon, which is often a mere square.
 */
const ICON = "notification";
/** A press opens the app's own window. */
const OPENS_APP = { launchActivity: "default" };

const displayedListeners = new Listeners<ReceivedListener>();

/**
 * The notification that was opened last. A press that starts
 * the app is reported twice, but must open its link only once.
 */
let lastOpened: string | null = null;

/**
 * Grows each time that all notifications are removed: one whose
 * pictures are still on their way must not appear after that.
 */
let removals = 0;

/** Loads the package when it is first needed, not at the start of the app. */
const service = (): typeof Notifee => require("react-native-notify-kit");

/** Android reads titles and texts as markup: "a<b" would end at the "a". */
const asMarkup = (text: string) => text.replaceAll("<", "&lt;").replaceAll("\n", "<br>");

/** A channel of the highest importance; iOS has no channels. */
export async function createChannel(channel: NotificationChannel): Promise<void> {
  const { AndroidImportance, default: notifee } = service();
  await notifee.createChannel({ ...channel, importance: AndroidImportance.HIGH, sound: "default" });
}

/** Shows a notification, without its pictures if they can't be loaded. */
export async function showNotification(notification: OwnNotification): Promise<void> {
  const { id, channelId, data, title, text, sound, buttons } = notification;
  const { AndroidImportance, AndroidStyle, default: notifee } = service();
  const removalsBefore = removals;
  const [icon, picture] = await Promise.all([
    fetchPicture(notification.icon),
    fetchPicture(notification.picture),
  ]);
  const body = text && asMarkup(text);
  try {
    if (removals > removalsBefore) {
      return;
    }
    await notifee.displayNotification({
      id,
      title: title && asMarkup(title),
      body,
      data: { ...data },
      android: {
        channelId,
        sound,
        importance: AndroidImportance.HIGH,
        smallIcon: ICON,
        autoCancel: true,
        pressAction: { id: BODY, ...OPENS_APP },
        actions: buttons.map((button) => ({
          title: button.title,
          pressAction: { id: button.actionId, ...OPENS_APP },
        })),
        ...(icon ? { largeIcon: icon.uri } : {}),
        // Without this, an expanded notification would still show only the first line of its text.
        ...(body ? { style: { type: AndroidStyle.BIGTEXT, text: body } } : {}),
        ...(picture ? { style: { type: AndroidStyle.BIGPICTURE, picture: picture.uri } } : {}),
      },
    });
  } finally {
    icon?.delete();
    picture?.delete();
  }
  if (lastOpened === id) {
    lastOpened = null;
  }
  displayedListeners.forEach((listener) => {
    listener({ id, data });
  });
}

export async function removeNotification(id: string): Promise<void> {
  await service().default.cancelNotification(id);
}

export async function removeAllNotifications(): Promise<void> {
  removals++;
  await service().default.cancelAllNotifications();
}

const received = ({ id, data }: InitialNotification["notification"]): ReceivedNotification => ({
  id: id ?? "",
  data: data ?? {},
});

/** Null if the press has been reported before. */
function open(press: Partial<InitialNotification>): OpenedNotification | null {
  const { notification, pressAction } = press;
  if (!notification || notification.id === lastOpened) {
    return null;
  }
  const opened = received(notification);
  lastOpened = opened.id;
  const { id = BODY } = pressAction ?? {};
  return { ...opened, actionId: id === BODY ? null : id };
}

/** The notification whose tap started the app, told once. */
export async function startNotification(): Promise<OpenedNotification | null> {
  const press = await service().default.getInitialNotification();
  // Without a `pressAction`, nobody has pressed anything: Android has started
  // an app again that it had ended, and repeats how it was started first.
  return press?.pressAction ? open(press) : null;
}

export function onNotificationReceived(listener: ReceivedListener): () => void {
  const { EventType, default: notifee } = service();
  return notifee.onForegroundEvent(({ type, detail: { notification } }) => {
    if (type === EventType.DELIVERED && notification) {
      listener(received(notification));
    }
  });
}

export function onNotificationOpened(
  listener: (notification: OpenedNotification) => void,
): () => void {
  const { EventType, default: notifee } = service();
  const hear = ({ type, detail }: Event) => {
    const isPress = type === EventType.PRESS || type === EventType.ACTION_PRESS;
    const opened = isPress ? open(detail) : null;
    if (opened) {
      listener(opened);
    }
  };
  // A press may arrive while the app is still on its way to the front.
  notifee.onBackgroundEvent(async (event) => hear(event));
  const end = notifee.onForegroundEvent(hear);
  return () => {
    end();
    notifee.onBackgroundEvent(async () => {});
  };
}

export const onNotificationDisplayed = (listener: ReceivedListener): (() => void) =>
  displayedListeners.add(listener);

/** The number on the app's icon; 0 takes it away. */
export async function setIconBadge(count: number): Promise<void> {
  const { setBadgeCountAsync } = await import("expo-notifications");
  await setBadgeCountAsync(count);
}
