import { openAddress } from "../platform/addresses";
import { currentAppState } from "../platform/appState";
import {
  createChannel,
  type NotificationButton,
  type OpenedNotification,
  type OwnNotification,
  onNotificationDisplayed,
  onNotificationOpened,
  onNotificationReceived,
  removeNotification,
  showNotification,
  startNotification,
} from "../platform/notifications";
import type { PushMessage } from "../platform/push";

/** Tells the server what became of a push message of the given type. */
interface PushReports {
  viewed(type: string): Promise<unknown>;
  opened(type: string): Promise<unknown>;
}

const MAIN_CHANNEL = {
  id: "main-channel",
  name: "Main Channel",
  description: "Main app channel",
};

/** The buttons that a message can have, and the keys of its data with their texts and links. */
const ACTIONS = [
  { actionId: "action-one", title: "action_1_button_text", url: "action_1_button_url" },
  { actionId: "action-two", title: "action_2_button_text", url: "action_2_button_url" },
  { actionId: "action-three", title: "action_3_button_text", url: "action_3_button_url" },
];

interface PushData {
  readonly [key: string]: unknown;
}

/** Missing and empty are the same to whoever reads a message. */
function textOf(data: PushData, key: string): string | undefined {
  const value = data[key];
  return typeof value === "string" && value !== "" ? value : undefined;
}

function buttonsOf(data: PushData): NotificationButton[] {
  return ACTIONS.flatMap(({ actionId, title, url }) => {
    const text = textOf(data, title);
    return text && textOf(data, url) ? [{ actionId, title: text }] : [];
  });
}

/** Messages of one type and time are the same one: the later takes the place of the first. */
export function notificationOf({ data, sentTime }: PushMessage): OwnNotification {
  if (!data) {
    throw new Error("The push message has no data");
  }
  return {
    id: `id:${data.type}:${sentTime}`,
    channelId: MAIN_CHANNEL.id,
    data,
    title: textOf(data, "contentTitle"),
    text: textOf(data, "message"),
    icon: textOf(data, "icon"),
    picture: textOf(data, "media_url"),
    sound: textOf(data, "sound") ?? "default",
    buttons: buttonsOf(data),
  };
}

/**
 * Shows the app's push messages as notifications of the system and follows the member's tap on
 * them. Their contents are never logged: they quote what members write.
 */
export class PushNotificationService {
  private static instance: PushNotificationService | null = null;
  private subscriptions: (() => void)[] = [];
  private reports: PushReports | null = null;

  static getInstance(): PushNotificationService {
    PushNotificationService.instance ??= new PushNotificationService();
    return PushNotificationService.instance;
  }

  /** To be called once, by the entry: also a message that comes without any screen is reported. */
  reportTo(reports: PushReports): void {
    this.reports = reports;
  }

  /**
   * Runs whenever the app's root mounts, which it may do again in the same run of the script: what
   * the last run subscribed ends first, or a tap would open its link once for every mount.
   */
  initialize(): void {
    console.log("PushNotificationService::init");
    this.destroy();
    startNotification().then(
      (opened) => opened && this.onNotificationOpened(opened),
      (error) => console.error("No initial push notification to cancel.", error),
    );
    createChannel(MAIN_CHANNEL).catch((error) =>
      console.error("Could not create main push notification channel", error),
    );
    this.subscriptions = [
      onNotificationOpened((opened) => this.onNotificationOpened(opened)),
      onNotificationReceived(({ id }) =>
        console.log(`PushNotificationService::onNotification while ${currentAppState()}`, id),
      ),
      onNotificationDisplayed(({ id }) =>
        console.log("PushNotificationService::onNotificationDisplayed", id),
      ),
    ];
  }

  destroy(): void {
    for (const end of this.subscriptions) {
      end();
    }
    this.subscriptions = [];
  }

  async onMessageReceived(message: PushMessage): Promise<void> {
    const notification = notificationOf(message);
    console.log("PushNotificationService::onMessageReceived", notification.id);
    this.report("viewed", notification.data);
    try {
      await showNotification(notification);
    } catch (error) {
      console.error("Could not display notification", error);
    }
  }

  async onNotificationOpened({ id, data, actionId }: OpenedNotification): Promise<void> {
    console.log("PushNotificationService::onNotificationOpened", id, actionId);
    this.report("opened", data);
    try {
      await removeNotification(id);
    } catch (error) {
      console.error("Could not remove notification", error);
    }
    const button = ACTIONS.find((action) => action.actionId === actionId);
    const url = textOf(data, button?.url ?? "url");
    if (url) {
      // The error would quote the link, which may carry the keys of an account.
      openAddress(url).catch(() => console.error("Could not open the link of a notification"));
    }
  }

  /** Not waited for: a notification is shown and a link followed without the server, too. */
  private report(event: keyof PushReports, data: PushData): void {
    const type = textOf(data, "type");
    if (type) {
      this.reports?.[event](type).catch((error) =>
        console.error(`Could not report a push message as ${event}`, error),
      );
    }
  }
}
